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
        if (ShowsItself) Show();
    }

    /// <summary>By the game or for a full-screen ad, until it is shown again.</summary>
    internal bool IsHidden { get; private set; }

    /// <summary>Whether its next ad is shown without being asked for.</summary>
    internal bool ShowsItself => Config.AutoShowBannerAfterLoad && !IsHidden;

    public override void Show(string? adTag = null)
    {
        IsHidden = madeRoom = false;
        base.Show(adTag);
    }

    public override void Hide()
    {
        (IsHidden, madeRoom) = (true, false);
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
