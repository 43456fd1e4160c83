namespace QuillmoorGames;

/// <summary>Shows the debug panel's rows, one page at a time. They follow when rows come and go.</summary>
public sealed class DebugScreen : Component
{
    public SceneObject Pages, Rows;
    public Template<DebugRow> Page, Row;

    List<DebugOption> shown = [];
    string? page;
    bool captured;

    protected override void OnEnabled() => (captured, Input.Captured) = (Input.Captured, false);
    protected override void OnDisabled() => Input.Captured = captured;

    public void Close() => DebugPanel.Instance.Close();

    protected override void OnFrame()
    {
        List<DebugOption> options = [.. DebugPanel.Instance.Options];
        if (options.SequenceEqual(shown)) return;
        shown = options;
        page ??= options.FirstOrDefault()?.Category;
        Fill(Pages, Page, options.Select(option => option.Category).Distinct().Select(name => new DebugButton(name, () => Open(name), name, 0)));
        Open(page);
    }

    void Open(string? name)
    {
        page = name;
        Fill(Rows, Row, shown.Where(option => option.Category == page));
    }

    static void Fill(SceneObject list, Template<DebugRow> template, IEnumerable<DebugOption> options)
    {
        foreach (var old in list.Children) old.Destroy();
        foreach (var option in options) template.Make(parent: list).Show(option);
    }
}
