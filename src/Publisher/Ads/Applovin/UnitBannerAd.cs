/*
 * Runs one banner view in the SDK. New hands out the shared object for an ID, Initialize hooks up
 * the events once, and the inherited Load and Show call Create and ShowView here. Create measures
 * the screen, and OnAdLoaded learns which network filled the view; AdjustBannerSizeForNetwork
 * needs both to set the width, and it also does the actual showing. Load therefore has to come
 * before Show.
 */
using static QuillmoorGames.MaxSdkBase;
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

/// <summary>One banner unit. Each has one view, so there is one object for each, whoever asks for it.</summary>
sealed class UnitBannerAd : UnitPartialScreenAd, IDisposable
{
    const string Mark = "[UNITBANNERAD] ";

    static readonly PerRun<Dictionary<string, UnitBannerAd>> ads = new(() => []);

    /// <summary>
    /// Empty until the first load succeeds, which means full width.
    /// </summary>
    string networkName = "";
    float screenWidth;                                  // in the SDK's units
    bool initialized, disposed;

    UnitBannerAd(string id) : base("BANNER", MaxSdkCallbacks.Banner) => BannerUnitId = id;

    /// <summary>
    /// Trims before the lookup, so " abc" and "abc" share one object and one view. A disposed
    /// banner stays in the dictionary and is returned again.
    /// </summary>
    public static UnitBannerAd New(string id)
    {
        id = id.Trim();
        return ads.Value.TryGetValue(id, out var ad) ? ad : ads.Value[id] = new(id);
    }

    public string BannerUnitId { get; }
    public override string UnitId => BannerUnitId;

    /// <summary>Dollars for one impression, as the last load that succeeded promised.</summary>
    public double Revenue { get; private set; }

    public override void Initialize()
    {
        Logger.Info($"{Mark}Attempt to initialize banner: {BannerUnitId}");
        // Several owners may share this object, and the base adds its handlers at each call, so a
        // second pass would count every event twice.
        if (initialized) return;
        initialized = true;
        Logger.Info($"{Mark}Initializing banner: {BannerUnitId}");
        base.Initialize();
    }

    protected override void Create()
    {
        Logger.Info($"{Mark}Will create and load banner: {BannerUnitId}");
        var density = MaxSdkUtils.GetScreenDensity();
        var (screen, offset, position) = (Canvas.Size, Config.BannerVerticalOffset, Config.BannerPlacement);
        // Pixels become SDK units here: 1080 pixels at a density of 3 are 360 units.
        screenWidth = screen.X / density;
        if (offset == 0) MaxSdk.CreateBanner(BannerUnitId, position);
        else
        {
            // The y value is the banner's top edge. On a screen 2400 pixels high, with density 3
            // and an offset of 150, a top banner gets 50; a bottom one that is 50 units high gets
            // 750 - 50 = 700. The comparisons rely on the order of the enum: top positions first,
            // bottom ones last.
            MaxSdk.CreateBanner(BannerUnitId, 0, position switch
            {
                <= BannerPosition.TopRight => offset / density,
                >= BannerPosition.BottomLeft => (screen.Y - offset) / density - MaxSdkUtils.GetAdaptiveBannerHeight(screenWidth),
                _ => 0,
            });
            MaxSdk.SetBannerWidth(BannerUnitId, screenWidth);
        }
        if (!Config.AdaptiveBanner) MaxSdk.SetBannerExtraParameter(BannerUnitId, "adaptive_banner", "false");
        MaxSdk.SetBannerBackgroundColor(BannerUnitId, Config.BannerBackgroundColor);
        MaxSdk.SetBannerCustomData(BannerUnitId, UnitRecords.CustomData);
        Logger.Info($"{Mark}Created banner, loading: {BannerUnitId}");
    }

    protected override void ShowView(string? adTag)
    {
        Logger.Info($"{Mark}Attempt to show banner: {BannerUnitId}");
        // Set before the view is shown; without a tag the placement is left as it was.
        if (!string.IsNullOrEmpty(adTag)) MaxSdk.SetBannerPlacement(BannerUnitId, adTag);
        AdjustBannerSizeForNetwork();
    }

    protected override void HideView()
    {
        Logger.Info($"{Mark}Hide banner: {BannerUnitId}");
        MaxSdk.HideBanner(BannerUnitId);
    }

    protected override void DestroyView()
    {
        Logger.Info($"{Mark}Destroy banner: {BannerUnitId}");
        MaxSdk.DestroyBanner(BannerUnitId);
    }

    /// <summary>Gives it up for the rest of the run.</summary>
    public void Dispose()
    {
        // Both calls report to listeners as usual. The flag after them makes Hears turn away
        // whatever the SDK still sends.
        Hide();
        Destroy();
        disposed = true;
    }

    protected override bool Hears(string unit) => !disposed && base.Hears(unit);

    protected override void OnAdLoaded(AdInfo ad)
    {
        // Comes first because the resize below reads it. The SDK refills a view on screen by
        // itself, and the new ad may come from a network with another width.
        networkName = ad.NetworkName;
        if (IsShowing) AdjustBannerSizeForNetwork();
        // Set before the base call, so that listeners to the load already see the new value.
        Revenue = ad.Revenue;
        base.OnAdLoaded(ad);
    }

    /// <summary>One network wants its banners narrower than the screen.</summary>
    void AdjustBannerSizeForNetwork()
    {
        Logger.Info($"{Mark}showed banner network name : {networkName}");
        MaxSdk.HideBanner(BannerUnitId);
        var narrow = networkName.Equals("google admob", StringComparison.OrdinalIgnoreCase);
        // A screen of 360 units gives 342, and one of 320 gives 320 rather than 304. From 780
        // units on the floor is 780, so 800 gives 780 and 1000 gives 950.
        MaxSdk.SetBannerWidth(BannerUnitId, narrow ? Math.Max(.95f * screenWidth, screenWidth >= 780 ? 780 : 320) : screenWidth);
        MaxSdk.ShowBanner(BannerUnitId);
        PrintBannerLayout().Start();
    }

    /// <summary>
    /// Only for the log: it waits a tenth of a second after the show and then asks for the layout.
    /// </summary>
    IEnumerator<Wait> PrintBannerLayout()
    {
        yield return Wait.RealSeconds(.1);
        var (x, y, width, height) = MaxSdk.GetBannerLayout(BannerUnitId);
        Logger.Debug($"{Mark}Banner layout:   x: {x}  y: {y}  width: {width}  height: {height}");
    }

    protected override void LogInvalid() => Logger.Info($"{Mark}Banner ID is invalid ({BannerUnitId})");
    protected override void LogEvent(string what) => Logger.Info($"{Mark}OnBannerAd{what}: {BannerUnitId}");
}
