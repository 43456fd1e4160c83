/*
 * Joins two reports from the ad, the reward and its end, into one Close with a yes or no. The
 * reward callback sets watched, the end starts a routine that polls it, and Show resets both for
 * the next ad.
 */
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

/// <summary>Also knows whether the player has earned the reward.</summary>
sealed class UnitRewardedVideoAd(string adUnitId) : UnitFullScreenAd(FullScreenKind.RewardedVideo), IApplovinAd
{
    const double Grace = .5;                            // real seconds after its end in which the reward may still be reported

    bool watched;
    Routine? closing;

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
        closing?.Stop();                                // some ads end twice
        watched = false;
        base.Show(adTag);
    }

    protected override void Close() => closing = CloseWhenKnown().Start();

    IEnumerator<Wait> CloseWhenKnown()
    {
        // Real time is polled once a frame: a reward reported 0.2 seconds after the end closes
        // with true on the next check, while silence for 0.5 seconds closes with false.
        for (var end = Time.Real + Grace; !watched && Time.Real < end;) yield return Wait.Frame;
        var earned = watched;
        watched = false;
        Close(earned);
    }

    public override string ToString() => nameof(UnitRewardedVideoAd);
}
