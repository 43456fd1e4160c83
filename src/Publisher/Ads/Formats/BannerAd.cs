namespace QuillmoorGames;

/// <summary>The strip at the edge of the screen.</summary>
public sealed class BannerAd() : PartialScreenAd("Banner")
{
    bool madeRoom;

    protected override IAdPartialScreen? Ad => Marquee.Service?.Banner;
    protected override RevenueEvents Events => Config.BannerEvents;

    protected override void OnLoaded()
    {
        base.OnLoaded();
        if (Config.AutoShowBannerAfterLoad) Show();
    }

    protected override void CountImpression() => Marquee.BannerImpressionCount++;

    /// <summary>For a full-screen ad.</summary>
    internal void MakeRoom()
    {
        if (!IsShowing) return;
        madeRoom = true;
        Hide();
    }

    /// <summary>If it made room; but not yet if that ad led to the next one.</summary>
    internal void ComeBack()
    {
        if (!madeRoom || Marquee.FullScreenAds.Any(ad => ad.HasScreen)) return;
        madeRoom = false;
        Show();
    }
}
