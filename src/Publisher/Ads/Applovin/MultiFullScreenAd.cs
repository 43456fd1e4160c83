/*
 * Makes several units of one kind act as one ad. Initialize prepares them all but loads the first
 * alone; its answer or the timeout, whichever comes first, leads to ContinueAfterFirstAd, which
 * loads the rest through Load. Show then selects a unit afresh and passes the request to it. The
 * selection and its times are shared with the other part of the class.
 */
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

/// <summary>
/// Several ad units of a kind. The first one, which answers quickly, loads alone; the others follow when it has answered or its time is
/// over. Which one is shown is decided in MultiFullScreenAd.Choice.cs.
/// </summary>
abstract partial class MultiFullScreenAd<TUnit>(string title, string timeout, IEnumerable<TUnit> units) : ApplovinFullScreenAd, IApplovinAd where TUnit : UnitFullScreenAd
{
    readonly TUnit[] units = [.. units.DistinctBy(unit => unit.AdUnitId)];      // two with the same id would hear and count everything twice
    readonly Dictionary<string, double> switchedAt = [];                        // real seconds
    string? lastSwitched;
    /// <summary>
    /// Null until a Show has selected one; until then Selected falls back to the first unit.
    /// </summary>
    TUnit? selected;
    bool initialized;

    TUnit? First => units.FirstOrDefault();
    protected TUnit? Selected => selected ?? First;

    public override bool Enabled => units.Any(unit => unit.Enabled);
    /// <summary>
    /// One loaded unit is enough, because Show puts loaded units before the others.
    /// </summary>
    public override bool IsLoaded => units.Any(unit => unit.IsLoaded);
    public override bool IsLoading => units.Any(unit => unit.IsLoading);
    public override bool IsShowing => units.Any(unit => unit.IsShowing);
    protected override ApplovinAd? Chosen => Selected;

    /// <summary>What the log calls them.</summary>
    protected abstract string Plural { get; }

    /// <summary>Seconds; 0 is never.</summary>
    protected abstract float FirstTimeout { get; }
    protected abstract float ForceSwitchInterval { get; }
    protected abstract bool LoadsAfterClose { get; }

    protected override (string, string, string) BlockWords => ("Block loading", "Unblock loading", "Load was requested while blocked, loading now...");

    protected override void Note(string what = "") => Trace(what);

    public override void Initialize()
    {
        // A second pass would follow the units twice and start the first load again.
        if (initialized)
        {
            Trace("Attempt to initialize already initialized ad instance");
            return;
        }
        initialized = true;
        Trace($"Initialize {Plural}");
        foreach (var unit in units)
        {
            unit.Initialize();
            Follow(unit);
        }
        if (First is not { } first) return;
        // Subscribed before the load is requested, so that no answer can be missed.
        first.Loaded += ContinueAfterFirstAd;
        first.FailedToLoad += ContinueAfterFirstAd;
        Trace($"Load request to {first.AdUnitId} as first ad!");
        first.Load();
        // Without a timeout, the other units wait until the first has loaded or failed.
        if (FirstTimeout <= 0) return;
        TimeoutManager.Instance.CreateContext(timeout, FirstTimeout);
        TimeoutManager.Instance.StartListeningForTimeout(timeout, FirstAdTimeout);
    }

    void FirstAdTimeout()
    {
        Trace($"First {title.ToLowerInvariant()} timeout. Continue...");
        ContinueAfterFirstAd();
    }

    /// <summary>
    /// Removes all three triggers, so later loads of the first unit don't come back here. The Load
    /// below covers the first unit too: it skips itself if it is loaded or still loading, and tries
    /// again if it failed.
    /// </summary>
    void ContinueAfterFirstAd()
    {
        Trace("Continue after first ad...");
        // Not null here, since the triggers are set only when there is a first unit.
        First!.Loaded -= ContinueAfterFirstAd;
        First.FailedToLoad -= ContinueAfterFirstAd;
        TimeoutManager.Instance.StopListeningForTimeout(timeout, FirstAdTimeout);
        Load();
    }

    public override void Load()
    {
        if (IsBlocked())
        {
            Trace("Loading is blocked, will load once unblocked");
            return;
        }
        foreach (var unit in units)
        {
            Trace($"Load request made to {unit.AdUnitId}");
            unit.Load();
        }
    }

    public override void Show(string? adTag = null)
    {
        SelectAdByRevenue();
        if (Selected is not { } unit) return;
        Trace($"Show request made to {unit.AdUnitId}");
        unit.Show(adTag);
    }

    protected override void OnClosed(bool watched)
    {
        // Comes before the base call, so the next loads are already requested when listeners hear
        // of the close.
        if (LoadsAfterClose) Load();
        base.OnClosed(watched);
    }
}
