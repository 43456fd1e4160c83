namespace QuillmoorGames;

abstract class DummyFullScreenAd(DummyMediationService service, string title, string format, string shownAs) : DummyAd(service, title, format), IAdFullScreen
{
    public event Action? FailedToShow, Rewarded;
    public event Action<bool>? Closed;

    /// <summary>What closing an ad reports that was watched to its end.</summary>
    protected virtual bool Reward => true;

    public override void Load()
    {
        if (IsLoaded || IsLoading) return;
        if (Marquee.Online) StartLoading();
        else RaiseFailedToLoad();
    }

    public override void Show(string? adTag = null)
    {
        if (IsShowing) return;
        IsLoaded = false;
        if (!ShowsSuccessfully)
        {
            Logger.Error($"Dummy {shownAs} is failed to be shown");
            FailedToShow.Raise();
            RaiseLoadedStatusChanged();
            return;
        }
        Logger.Info($"Dummy {shownAs} Shown");
        IsShowing = true;
        RaiseShown(adTag);
        if (Config.Panel is not { } template)
        {
            Close(true);
            return;
        }
        var panel = template.Make();
        panel.Object.Keep();                            // whatever scene comes meanwhile
        panel.OnOver += Close;
    }

    void Close(bool watched)
    {
        IsShowing = false;
        Logger.Info($"Dummy {shownAs} Closed");
        if (watched && Reward) Rewarded.Raise();
        Closed.Raise(watched && Reward);
        RaiseLoadedStatusChanged();
    }
}

sealed class DummyInterstitialAd(DummyMediationService service) : DummyFullScreenAd(service, "Interstitial", "INTER", "Interstitial")
{
    public override bool Enabled => Config.OfferInterstitial;
    protected override (bool, int) Loading => (Config.LoadInterstitialSuccessfully, Config.LoadInterstitialDelay);
    protected override bool ShowsSuccessfully => Config.ShowInterstitialSuccessfully;
}

sealed class DummyRewardedVideoAd(DummyMediationService service) : DummyFullScreenAd(service, "Rewarded Video", "REWARDED", "Rewarded Video")
{
    public override bool Enabled => Config.OfferRewardedVideo;
    protected override (bool, int) Loading => (Config.LoadRewardedVideoSuccessfully, Config.LoadRewardedVideoDelay);
    protected override bool ShowsSuccessfully => Config.ShowRewardedVideoSuccessfully;
    protected override bool Reward => Config.GiveRewardAfterRewardedVideo;
}

sealed class DummyAppOpenAd(DummyMediationService service) : DummyFullScreenAd(service, "App Open", "APPOPEN", "AppOpen")
{
    public override bool Enabled => Config.OfferAppOpen;
    protected override (bool, int) Loading => (Config.LoadAppOpenSuccessfully, Config.LoadAppOpenDelay);
    protected override bool ShowsSuccessfully => Config.ShowAppOpenSuccessfully;
}
