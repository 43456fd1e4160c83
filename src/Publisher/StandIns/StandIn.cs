namespace QuillmoorGames;

/// <summary>
/// What all classes in this folder share. Each stands for the SDK of an outside service, with just the calls that the game makes: it
/// keeps and logs what it is told, answers as <see cref="StandInConfig"/> says, and sends nothing anywhere.
/// </summary>
public sealed class StandIn(OutsideService service)
{
    const int Most = 1000;

    readonly Queue<string> told = [];
    readonly ILog logger = LogManager.GetLogger($"{service} SDK");

    /// <summary>The latest calls, such as: LogEvent(level_start, level_name=level_3)</summary>
    public IReadOnlyCollection<string> Told => told;

    public void Hear(string call, params ReadOnlySpan<object?> values)
    {
        var text = $"{call}({string.Join(", ", values)})";
        told.Enqueue(text);
        if (told.Count > Most) told.Dequeue();
        logger.Debug(text);
    }

    /// <summary>Calls back with what went wrong, or null: at once, late, several times or never.</summary>
    public void Answer(Action<string?> callback) => Answer(callback, QMUtility.LoadConfig<StandInConfig>()?.Answers.GetValueOrDefault(service) ?? new());

    public void Answer(Action<string?> callback, StandInAnswer manner)
    {
        for (var i = 0; i < manner.Times; i++)
            if (manner.Delay > 0) Later(manner, callback).Start();
            else callback(manner.Problem);
    }

    static IEnumerator<Wait> Later(StandInAnswer manner, Action<string?> callback)
    {
        yield return Wait.RealSeconds(manner.Delay);
        callback(manner.Problem);
    }
}
