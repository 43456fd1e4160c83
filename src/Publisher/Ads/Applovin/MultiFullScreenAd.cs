namespace QuillmoorGames.MarqueeModule.Services.Applovin;

/// <summary>
/// Several ad units of a kind. The first one, which answers quickly, loads alone; the others follow when it has answered or its time is
/// over. The one that pays most is shown, but after some time another gets its turn.
/// </summary>
abstract class MultiFullScreenAd<TUnit>(string title, string timeout, IEnumerable<TUnit> units) : ApplovinFullScreenAd, IApplovinAd where TUnit : UnitFullScreenAd
{
    readonly TUnit[] units = [.. units.DistinctBy(unit => unit.AdUnitId)];      // two with the same id would hear and count everything twice
    readonly Dictionary<string, double> switchedAt = [];                        // real seconds
    string? lastSwitched;
    TUnit? selected;
    bool initialized;

    TUnit? First => units.FirstOrDefault();
    protected TUnit? Selected => selected ?? First;

    public override bool Enabled => units.Any(unit => unit.Enabled);
    public override bool IsLoaded => units.Any(unit => unit.IsLoaded);
    public override bool IsLoading => units.Any(unit => unit.IsLoading);
    public override bool IsShowing => units.Any(unit => unit.IsShowing);
    public override AdDTO? Data => Selected?.Data;
    public override AdRevenueDTO? RevenueData => Selected?.RevenueData;
    public override AdErrorDTO? ErrorData => Selected?.ErrorData;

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
        first.Loaded += ContinueAfterFirstAd;
        first.FailedToLoad += ContinueAfterFirstAd;
        Trace($"Load request to {first.AdUnitId} as first ad!");
        first.Load();
        if (FirstTimeout <= 0) return;
        TimeoutManager.Instance.CreateContext(timeout, FirstTimeout);
        TimeoutManager.Instance.StartListeningForTimeout(timeout, FirstAdTimeout);
    }

    void FirstAdTimeout()
    {
        Trace($"First {title.ToLowerInvariant()} timeout. Continue...");
        ContinueAfterFirstAd();
    }

    void ContinueAfterFirstAd()
    {
        Trace("Continue after first ad...");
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
        if (LoadsAfterClose) Load();
        base.OnClosed(watched);
    }

    // ---- Which one is shown

    /// <summary>One that is loaded goes before all that aren't, whatever those would pay.</summary>
    void SelectAdByRevenue()
    {
        Trace(Selected is { } current ? $"Current {title} ad unit is {current.AdUnitId}, ecpm: {current.Revenue}" : $"No current {title}!");
        foreach (var unit in units) Trace($"{title} {unit.AdUnitId}, ecpm: {unit.Revenue}");
        var scores = units.ToDictionary(unit => unit, Score);
        if (units.OrderByDescending(unit => unit.IsLoaded).ThenByDescending(unit => scores[unit]).FirstOrDefault() is not { } best)
        {
            Trace("Empty selection, skip");
            return;
        }
        if (best.AdUnitId != lastSwitched)
        {
            lastSwitched = best.AdUnitId;
            switchedAt[lastSwitched] = Time.Real;
            Trace($"{lastSwitched} switched to at: {Time.Local}");
        }
        selected = best;
        Trace($"Current {title.ToLowerInvariant()} switched to \"{best.AdUnitId}\"");
    }

    double Score(TUnit unit)
    {
        var elapsed = Time.Real - switchedAt.GetValueOrDefault(unit.AdUnitId, Time.Real);
        var tired = ForceSwitchInterval > 0 && unit.AdUnitId == lastSwitched && elapsed >= ForceSwitchInterval;
        var score = tired ? unit.Revenue - elapsed : unit.Revenue;
        Trace($"{unit.AdUnitId} - rev: {unit.Revenue} - time passed: {TimeSpan.FromSeconds(elapsed)} - score: {score}");
        return score;
    }
}

sealed class MultiInterstitialAd(IEnumerable<string> ids) :
    MultiFullScreenAd<UnitInterstitialAd>("Interstitial", "FirstInterstitialTimeoutContext", ids.Select(id => new UnitInterstitialAd(id)))
{
    protected override string Tag => "[MULTIINTERAD] ";
    protected override string Plural => "interstitials";
    protected override float FirstTimeout => Config.FirstInterstitialTimeout;
    protected override float ForceSwitchInterval => Config.InterstitialForceSwitchInterval;
    protected override bool LoadsAfterClose => Marquee.Config!.AutoLoadInterstitialAfterClose;
}

sealed class MultiRewardedVideoAd(IEnumerable<string> ids) :
    MultiFullScreenAd<UnitRewardedVideoAd>("Rewarded Video", "FirstRewardedVideoTimeoutContext", ids.Select(id => new UnitRewardedVideoAd(id)))
{
    protected override string Tag => "[MULTIREWARDEDAD] ";
    protected override string Plural => "rewarded ads";
    protected override float FirstTimeout => Config.FirstRewardedVideoTimeout;
    protected override float ForceSwitchInterval => Config.RewardedVideoForceSwitchInterval;
    protected override bool LoadsAfterClose => Marquee.Config!.AutoLoadRewardedVideoAfterClose;

    public override string? ToString() => Selected?.ToString();
}
