namespace QuillmoorGames.MarqueeModule.Services.Applovin;

/// <summary>
/// The banner that the module is given. Where the settings name a fast unit, that comes first, and the other kinds of ads wait for it
/// with their loads. As soon as it is seen, or its time is over, all units take turns.
/// </summary>
sealed class BusinessBannerAd : ApplovinPartialScreenAd
{
    const string FastBannerTimeoutContext = "FastBannerTimeout";

    readonly UnitBannerAd fastBanner = UnitBannerAd.New(Config.FastBannerId), defaultBanner = UnitBannerAd.New(Config.BannerID);
    readonly MultipleBannerAd multiBanner;
    readonly bool beginsFast = Config.UseFastBanner;
    ApplovinPartialScreenAd current;
    string? adTag;
    bool waiting;                                       // for the fast banner to be seen

    public BusinessBannerAd()
    {
        multiBanner = new(Config.BannerAdUnitIds, fastBanner, defaultBanner);
        current = beginsFast ? fastBanner : defaultBanner;
        Trace($"Set {(beginsFast ? "FAST" : "DEFAULT")} BANNER as current banner");
    }

    protected override string Tag => "[BANNERBUSINESS] ";

    public override bool Enabled => current.Enabled;
    public override bool IsLoaded => current.IsLoaded;
    public override bool IsLoading => current.IsLoading;
    public override bool IsShowing => current.IsShowing;
    public override bool IsDestroyed => current.IsDestroyed;
    public override AdDTO? Data => current.Data;
    public override AdRevenueDTO? RevenueData => current.RevenueData;
    public override AdErrorDTO? ErrorData => current.ErrorData;

    /// <summary>The kinds that wait, as far as they can.</summary>
    static IEnumerable<IApplovinAd> OtherAds => new IAd[] { Service.Interstitial, Service.RewardedVideo, Service.AppOpen, Service.Mrec }.OfType<IApplovinAd>();

    string Which => $"(fast: {current == fastBanner}, multi: {current == multiBanner}, default: {current == defaultBanner})";

    public override void Initialize()
    {
        Trace("Initialize all banners");
        current.Initialize();
        Follow(current);
        Trace("Registered events to current banner");
    }

    public override void Load()
    {
        if (IsBlocked() || IsLoading || IsLoaded) return;
        if (!beginsFast || current != fastBanner)
        {
            Trace("Load request made! Current banner is not fast banner");
            current.Load();
            return;
        }
        Trace("Load request made! Current banner is fast banner. Blocking loading of other ad types");
        if (!waiting) fastBanner.Shown += OnFastBannerShown;
        waiting = true;
        fastBanner.Load();
        foreach (var ad in OtherAds) ad.BlockLoad();
        if (Config.FastBannerTimeout <= 0) return;
        TimeoutManager.Instance.CreateContext(FastBannerTimeoutContext, Config.FastBannerTimeout);
        TimeoutManager.Instance.StartListeningForTimeout(FastBannerTimeoutContext, OnFastBannerTimeout);
    }

    public override void Show(string? adTag = null)
    {
        Trace($"Request to show current banner with tag {adTag}");
        this.adTag = adTag;
        current.Show(adTag);
    }

    public override void Hide()
    {
        Trace("Request to hide current banner");
        current.Hide();
    }

    public override void Destroy()
    {
        ApplovinPartialScreenAd[] all = [fastBanner, defaultBanner, multiBanner];
        foreach (var ad in all) ad.Destroy();
        foreach (var ad in all) Leave(ad);
    }

    // ---- After the fast banner

    void OnFastBannerShown(AdDTO data) => ContinueAfterFastBanner();

    void OnFastBannerTimeout()
    {
        Trace("Fast banner timeout! Continue normally");
        ContinueAfterFastBanner();
    }

    void ContinueAfterFastBanner()
    {
        waiting = false;
        fastBanner.Shown -= OnFastBannerShown;
        TimeoutManager.Instance.StopListeningForTimeout(FastBannerTimeoutContext, OnFastBannerTimeout);
        foreach (var ad in OtherAds) ad.UnblockLoad();
        Trace("Fast banner loaded or timed out, unblocking other ad types");
        if (Config.UseFastBanner) SwitchToMultiBanner();
        else if (fastBanner != defaultBanner) PrepareDefaultBanner();
    }

    void SwitchToMultiBanner()
    {
        Leave(current);
        Trace($"Unregister current banner {Which}");
        current = multiBanner;
        Trace("Switch to mutli banner");
        Follow(multiBanner);
        Trace("Register multi banner");
        multiBanner.Initialize();
        Trace("Initialize multi banner");
        if (multiBanner.IsLoaded && Marquee.Config!.AutoShowBannerAfterLoad) multiBanner.Show(adTag);
        else multiBanner.Loaded += MultiBannerOnLoadedAfterFastBanner;
        multiBanner.Load();
        Trace("Multi banner load request.");
    }

    void MultiBannerOnLoadedAfterFastBanner()
    {
        multiBanner.Loaded -= MultiBannerOnLoadedAfterFastBanner;
        if (!fastBanner.IsShowing && !Marquee.Config!.AutoShowBannerAfterLoad) return;
        current.Show(adTag);
        Trace($"Show current banner {Which}");
    }

    /// <summary>The settings have changed meanwhile, so the default banner takes over for good as soon as it has loaded.</summary>
    void PrepareDefaultBanner()
    {
        Follow(defaultBanner);
        Trace("Register default banner");
        defaultBanner.Initialize();
        Trace("Initialize default banner");
        defaultBanner.Loaded += DefaultBannerOnLoadedAfterFastBanner;
        defaultBanner.Load();
        Trace("Default banner load request.");
    }

    void DefaultBannerOnLoadedAfterFastBanner()
    {
        defaultBanner.Loaded -= DefaultBannerOnLoadedAfterFastBanner;
        Leave(current);
        Trace($"Unregister current banner {Which}");
        var wasShowing = current.IsShowing;
        if (wasShowing) current.Hide();
        fastBanner.Dispose();
        Trace($"Dispose current banner {Which}");
        current = defaultBanner;
        Trace("Switch to default banner");
        if (!wasShowing) return;
        current.Show();
        Trace($"Show current banner {Which}");
    }
}
