namespace QuillmoorGames;

/// <summary>Videos that the player chooses to watch for a reward.</summary>
public sealed class RewardedVideoAd() : FullScreenAd("Rewarded Video")
{
    Action? onWatched, onAborted;                       // of the show that hasn't ended yet

    protected override IAdFullScreen? Ad => Marquee.Service?.RewardedVideo;
    protected override RevenueEvents Events => Config.RewardedVideoEvents;
    protected override bool LoadsAfterClose => Config.AutoLoadRewardedVideoAfterClose;

    /// <summary>Whether the player got to see the one that was asked for last.</summary>
    public bool WasShown { get; private set; }

    /// <summary>Calls back exactly one of the two: when it was watched to its end, or when it was closed early or couldn't be shown.</summary>
    public void Show(Action? onSuccessCallback, Action? onFailCallback, string? adTag = null)
    {
        End(watched: false);                            // nobody waits in vain for one that another replaces
        (onWatched, onAborted, WasShown) = (onSuccessCallback, onFailCallback, IsShowing);
        if (Enabled && (HasScreen || TryShow(adTag))) return;
        End(watched: false);
    }

    public override void Show(string? adTag = null) => Show(null, null, adTag);

    /// <summary>A callback may show the next video, so the old ones are forgotten first.</summary>
    void End(bool watched)
    {
        var callback = watched ? onWatched : onAborted;
        (onWatched, onAborted) = (null, null);
        callback.Raise();
    }

    protected override void OnShown(AdDTO data)
    {
        WasShown = true;
        base.OnShown(data);
        Marquee.Banner.MakeRoom();
    }

    protected override void OnClosed(bool rewarded)
    {
        End(watched: rewarded);
        Marquee.Banner.ComeBack();
        base.OnClosed(rewarded);
        LoadNext("AutoLoadRewardedVideoAfterClose", "rewarded video");
    }

    protected override void OnFailedToShow()
    {
        End(watched: false);
        base.OnFailedToShow();
        LoadNext("AutoLoadRewardedVideoAfterClose", "rewarded video");
    }

    protected override void CountImpression()
    {
        Marquee.RewardedImpressionCount++;
        MarqueeUtility.ProcessAndSendImpressionCountEvents();
    }
}
