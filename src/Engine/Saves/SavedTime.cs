namespace Brindle;

/// <summary>
/// Moments that outlive a run: when a lock opens, a day ends, a season began. Whoever reads one says by which clock and how long it lasts, so
/// that a clock that was wrong once costs one period at most. Who keeps what he has read reads it again in OnFocus: the player may have set the clock.
/// </summary>
public static class SavedTime
{
    public static void Write(string key, DateTime time) => Preferences.SetText(key, $"{time.ToBinary()}");

    /// <summary>When something ends that lasts so long. None if nothing that is a date was saved.</summary>
    public static DateTime? End(string key, TimeSpan lasts, DateTime now) => Read(key) is { } end ? Correct(key, end, latest: now + lasts) : null;

    /// <summary>When something began.</summary>
    public static DateTime? Start(string key, DateTime now) => Read(key) is { } start ? Correct(key, start, latest: now) : null;

    static DateTime? Read(string key)
    {
        if (!long.TryParse(Preferences.GetText(key), out var saved)) return null;
        try { return DateTime.FromBinary(saved); }
        catch (ArgumentException) { return null; }              // a number, but no date
    }

    /// <summary>Written down, since otherwise it would lie so far ahead again at each start.</summary>
    static DateTime Correct(string key, DateTime time, DateTime latest)
    {
        if (time <= latest) return time;
        Write(key, latest);
        return latest;
    }
}
