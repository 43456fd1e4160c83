/*
 * Holds the banner units and presents them as one ad. Initialize prepares them, follows their
 * events and starts the routine that changes the selection; Load fills them all, but Show puts
 * only the selected one on screen. The tag of the last Show is kept for banners that come up later
 * by rotation.
 */
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

/// <summary>Several banner units that take turns: the one that pays most, and after some time the one that wasn't seen for longest.</summary>
sealed partial class MultipleBannerAd : ApplovinPartialScreenAd, IDisposable
{
    readonly UnitBannerAd[] banners;
    readonly Dictionary<string, double> lastShown = [];         // real seconds, by unit
    UnitBannerAd? selected;
    string? currentTag;

    public MultipleBannerAd(IEnumerable<string> ids, params UnitBannerAd[] given)
    {
        // New returns the same object for the same trimmed ID, so Distinct drops repeated IDs.
        banners = [.. ids.Select(UnitBannerAd.New).Distinct()];
        foreach (var banner in banners) lastShown[banner.BannerUnitId] = Time.Real;
        // A banner that is already on screen stays the current one, even if its ID isn't in the
        // list, so that the first switch can hide it.
        selected = given.FirstOrDefault(banner => banner.IsShowing) ?? banners.FirstOrDefault();
    }

    protected override string Tag => "[MULTIBANNERAD] ";
    protected override ApplovinAd? Chosen => selected;

    public override void Initialize()
    {
        Trace("Initialize");
        foreach (var banner in banners)
        {
            banner.Initialize();
            // Restarts the count, so time between construction and this call isn't taken for
            // waiting.
            lastShown[banner.BannerUnitId] = Time.Real;
            Follow(banner);
        }
        SelectBannerRoutine().Start();
    }

    public override void Load()
    {
        if (IsBlocked()) return;
        foreach (var banner in banners) banner.Load();
    }

    public override void Show(string? adTag = null)
    {
        Trace(selected == null ? "No banner selected" : $"Show selected banner: {selected.BannerUnitId}");
        currentTag = adTag;
        if (selected != null) Show(selected);
    }

    void Show(UnitBannerAd banner)
    {
        banner.Show(currentTag);
        lastShown[banner.BannerUnitId] = Time.Real;
    }

    public override void Hide()
    {
        // Units that aren't showing are passed over, so they don't report being hidden.
        foreach (var banner in banners)
            if (banner.IsShowing) banner.Hide();
    }

    public override void Destroy()
    {
        foreach (var banner in banners) banner.Destroy();
    }

    public void Dispose()
    {
        foreach (var banner in banners) banner.Dispose();
    }
}
