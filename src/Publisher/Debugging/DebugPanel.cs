namespace QuillmoorGames;

/// <summary>What developers see and change in the running game: rows on pages, which F1 opens.</summary>
public sealed class DebugPanel : SingletonBehaviour<DebugPanel>
{
    const string Screen = "debug/panel", Utilities = "Game Utilities";

    static readonly PerRun<OptionContainer> always = new(() => new());

    readonly List<OptionContainer> containers = [always.Value];
    SceneObject? screen;

    /// <summary>Whether there is one. Players don't have it.</summary>
    public static bool IsInitialized => App.Development;

    /// <summary>Rows that nobody hides.</summary>
    public OptionContainer Always => always.Value;

    /// <summary>All rows that are shown just now, page by page.</summary>
    public IEnumerable<DebugOption> Options => containers
        .SelectMany(container => container.Options).OrderBy(option => option.Category, StringComparer.Ordinal).ThenBy(option => option.SortPriority);

    [StartUp(Phase.BeforeFirstScene)]
    static void Inject()
    {
        if (IsInitialized) _ = Instance;
    }

    /// <summary>A button on one of its pages. It waits for the panel: a tester's device may be known only later.</summary>
    public static void Offer(string page, string name, Action action) => always.Value.Add(new DebugButton(name, action, page, 0));

    public void Add(OptionContainer container)
    {
        if (!containers.Contains(container)) containers.Add(container);
    }

    public void Remove(OptionContainer container) => containers.Remove(container);

    /// <summary>What a tester is asked for: which build this is, and which device.</summary>
    protected override void OnCreated()
    {
        if (App.Commit != "") Always.Add(new DebugValue<string>("Commit", () => App.Commit, null, Utilities, 0));
        AdIdUtility.FetchAndDo(id => Always.Add(new DebugValue<string>("AdvertisingId", () => id ?? "", null, Utilities, 1)));
    }

    protected override void OnFrame()
    {
        if (!Input.Pressed(Key.F1)) return;
        if (screen != null) Close();
        else Open();
    }

    public void Open()
    {
        screen = Template.Find(Screen)?.Make();
        screen?.Keep();
    }

    public void Close() => screen?.Destroy();
}
