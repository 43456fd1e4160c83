namespace QuillmoorGames;

/// <summary>The strip at the edge of the screen.</summary>
public sealed class BannerAd() : PartialScreenAd("Banner")
{
    bool hidden, madeRoom;                              // until it is shown again; for a full-screen ad

    protected override IAdPartialScreen? Ad => Marquee.Service?.Banner;
    protected override RevenueEvents Events => Config.BannerEvents;

    protected override void OnLoaded()
    {
        base.OnLoaded();
        if (ShowsItself) Show();
    }

    /// <summary>Whether its next ad is shown without being asked for.</summary>
    internal bool ShowsItself => Config.AutoShowBannerAfterLoad && !hidden;

    public override void Show(string? adTag = null)
    {
        hidden = madeRoom = false;
        base.Show(adTag);
    }

    public override void Hide()
    {
        (hidden, madeRoom) = (true, false);
        base.Hide();
    }

    protected override void CountImpression() => Marquee.BannerImpressionCount++;

    /// <summary>For a full-screen ad.</summary>
    internal void MakeRoom()
    {
        if (!IsShowing) return;
        Hide();
        madeRoom = true;
    }

    /// <summary>If it made room; but not yet if that ad led to the next one.</summary>
    internal void ComeBack()
    {
        if (madeRoom && !Marquee.FullScreenAds.Any(ad => ad.HasScreen)) Show();
    }
}
