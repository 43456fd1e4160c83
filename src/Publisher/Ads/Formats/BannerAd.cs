namespace QuillmoorGames;

/// <summary>The strip at the edge of the screen.</summary>
public sealed class BannerAd() : PartialScreenAd("Banner")
{
    protected override IAdPartialScreen? Ad => Marquee.Service?.Banner;
    protected override RevenueEvents Events => Config.BannerEvents;

    protected override void OnLoaded()
    {
        base.OnLoaded();
        if (Config.AutoShowBannerAfterLoad) Show();
    }

    protected override void CountImpression() => Marquee.BannerImpressionCount++;
}
