/*
 * Takes a full-screen ad from its load to its closing; the kinds differ in their settings, their
 * names and whether they reward. Show uses up the loaded ad and puts up a panel, whose OnOver
 * leads to Close, where the events of the end are raised.
 */
namespace QuillmoorGames;

abstract class DummyFullScreenAd(DummyMediationService service, string title, string format, string shownAs, Func<DummyMediationServiceConfig, DummyManner> manner)
    : DummyAd(service, title, format, manner), IAdFullScreen
{
    public event Action? FailedToShow, Rewarded;
    public event Action<bool>? Closed;

    /// <summary>What closing an ad reports that was watched to its end.</summary>
    protected virtual bool Reward => true;

    public override void Load()
    {
        // One ad is held at a time, so a second call neither restarts the wait nor raises an
        // event.
        if (IsLoaded || IsLoading) return;
        if (Marquee.Online) StartLoading();
        else RaiseFailedToLoad();
    }

    public override void Show(string? adTag = null)
    {
        if (IsShowing) return;
        // Used up even if the show fails below. This also lets the next Load through, which
        // returns early while an ad is loaded.
        IsLoaded = false;
        if (!Manner.Shows)
        {
            Logger.Error($"Dummy {shownAs} is failed to be shown");
            FailedToShow.Raise();
            RaiseLoadedStatusChanged();
            return;
        }
        Logger.Info($"Dummy {shownAs} Shown");
        IsShowing = true;
        RaiseShown(adTag);
        // Without a panel the ad counts as watched, and Closed is raised before Show returns.
        if (Config.Panel is not { } template)
        {
            Close(true);
            return;
        }
        var panel = template.Make();
        if (this is not DummyRewardedVideoAd) panel.PromiseNothing();
        panel.Object.Keep();                            // whatever scene comes meanwhile
        panel.OnOver += Close;
    }

    /// <summary>
    /// IsShowing is cleared first, so a handler can already show another ad. Rewarded comes before
    /// Closed. A rewarded video closed early gives only Closed(false); one watched to its end gives
    /// Rewarded and Closed(true), or only Closed(false) if the config withholds the reward.
    /// </summary>
    void Close(bool watched)
    {
        IsShowing = false;
        Logger.Info($"Dummy {shownAs} Closed");
        if (watched && Reward) Rewarded.Raise();
        Closed.Raise(watched && Reward);
        RaiseLoadedStatusChanged();
    }
}

sealed class DummyInterstitialAd(DummyMediationService service) : DummyFullScreenAd(service, "Interstitial", "INTER", "Interstitial",
    config => new(config.OfferInterstitial, config.LoadInterstitialSuccessfully, config.LoadInterstitialDelay, config.ShowInterstitialSuccessfully));

sealed class DummyRewardedVideoAd(DummyMediationService service) : DummyFullScreenAd(service, "Rewarded Video", "REWARDED", "Rewarded Video",
    config => new(config.OfferRewardedVideo, config.LoadRewardedVideoSuccessfully, config.LoadRewardedVideoDelay, config.ShowRewardedVideoSuccessfully))
{
    protected override bool Reward => Config.GiveRewardAfterRewardedVideo;
}

sealed class DummyAppOpenAd(DummyMediationService service) : DummyFullScreenAd(service, "App Open", "APPOPEN", "AppOpen",
    config => new(config.OfferAppOpen, config.LoadAppOpenSuccessfully, config.LoadAppOpenDelay, config.ShowAppOpenSuccessfully));
