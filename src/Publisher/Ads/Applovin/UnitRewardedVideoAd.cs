namespace QuillmoorGames.MarqueeModule.Services.Applovin;

/// <summary>Also knows whether the player has earned the reward.</summary>
sealed class UnitRewardedVideoAd(string adUnitId) : UnitFullScreenAd(FullScreenKind.RewardedVideo), IApplovinAd
{
    bool watched;

    public override string AdUnitId { get; } = adUnitId.Trim();

    public override void Initialize()
    {
        Logger.Info($"[UNITREWARDEDAD] Attempt to initialize ad: {AdUnitId}");
        if (Initialized) return;
        Logger.Info($"[UNITREWARDEDAD] Initializing ad: {AdUnitId}");
        base.Initialize();
        MaxSdkCallbacks.Rewarded.OnAdReceivedRewardEvent += (unit, reward, _) => Later(unit, () =>
        {
            Logger.Debug(Line("ReceivedReward"));
            Logger.Debug($"{reward}");
            watched = true;
            OnRewarded();
        });
    }

    public override void Show(string? adTag = null)
    {
        watched = false;
        base.Show(adTag);
    }

    protected override void Close()
    {
        var earned = watched;
        watched = false;
        OnClosed(earned);
    }

    public override string ToString() => nameof(UnitRewardedVideoAd);
}
