namespace QuillmoorGames;

/// <summary>Rows that the debug panel shows or hides together.</summary>
public sealed class OptionContainer
{
    readonly List<DebugOption> options = [];

    public IReadOnlyList<DebugOption> Options => options;

    public void Add(DebugOption option) => options.Add(option);

    /// <summary>Keeps only so many, counted from the first.</summary>
    public void Cut(int count) => options.RemoveRange(count, options.Count - count);
}
