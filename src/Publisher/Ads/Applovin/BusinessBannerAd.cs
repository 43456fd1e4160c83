namespace QuillmoorGames.MarqueeModule.Services.Applovin;

/// <summary>
/// The banner that the module is given. Where the settings name a fast unit, that comes first, and the other kinds of ads wait for it
/// with their loads. As soon as it is seen, or its time is over, all units take turns.
/// </summary>
sealed partial class BusinessBannerAd : ApplovinPartialScreenAd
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
    protected override ApplovinAd? Chosen => current;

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
        if (!waiting)
        {
            fastBanner.Shown += OnFastBannerShown;
            fastBanner.Loaded += OnFastBannerLoaded;
        }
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

    /// <summary>It goes on hearing them: they may be loaded again, and earn something.</summary>
    public override void Destroy()
    {
        fastBanner.Destroy();
        defaultBanner.Destroy();
        multiBanner.Destroy();
    }
}
