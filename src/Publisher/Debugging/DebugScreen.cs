/*
 * Compares the panel's options each frame with those drawn last, and rebuilds the page buttons and
 * the open page's rows when they differ or a page button is pressed.
 */
namespace QuillmoorGames;

/// <summary>Shows the debug panel's rows, one page at a time. They follow when rows come and go.</summary>
public sealed class DebugScreen : Component
{
    public SceneObject Pages, Rows;
    public Template<DebugRow> Button, Value;

    List<DebugOption> shown = [];
    string? page;

    protected override void OnFrame()
    {
        List<DebugOption> options = [.. DebugPanel.Instance.Options];
        // Compares the option objects, not their values: a changed value rebuilds nothing, since
        // DebugRow refreshes its own text.
        if (options.SequenceEqual(shown)) return;
        shown = options;
        Open(page ?? options.FirstOrDefault()?.Category);
    }

    public void Close() => DebugPanel.Instance.Close();

    void Open(string? name)
    {
        page = name;
        Fill(Pages, shown.Select(option => option.Category).Distinct().Select(other => new DebugButton(other, () => Open(other), other, 0)));
        // Has to come after Fill, because DebugRow.Show makes each new page button pressable, the
        // open page's too.
        foreach (var row in Pages.Children.Select(child => child.Get<DebugRow>()!)) row.Button.Interactable = row.Name.Value != page;
        Fill(Rows, shown.Where(option => option.Category == page));
    }

    void Fill(SceneObject list, IEnumerable<DebugOption> options)
    {
        foreach (var old in list.Children.ToArray()) old.DestroyNow();
        foreach (var option in options) (option is DebugButton ? Button : Value).Make(parent: list).Show(option);
    }
}
