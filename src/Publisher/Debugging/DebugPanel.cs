namespace QuillmoorGames;

/// <summary>What developers see and change in the running game: rows on pages. <see cref="DebugScreen"/> shows them.</summary>
public static class DebugPanel
{
    static readonly PerRun<List<OptionContainer>> containers = new(() => [new()]);

    public static bool IsInitialized => App.Development;

    /// <summary>Rows that nobody hides.</summary>
    public static OptionContainer Always => containers.Value[0];

    /// <summary>All rows that are shown just now, page by page.</summary>
    public static IEnumerable<DebugOption> Options => containers.Value
        .SelectMany(container => container.Options).OrderBy(option => option.Category, StringComparer.Ordinal).ThenBy(option => option.SortPriority);

    public static void Add(OptionContainer container)
    {
        if (!containers.Value.Contains(container)) containers.Value.Add(container);
    }

    public static void Remove(OptionContainer container) => containers.Value.Remove(container);
}
