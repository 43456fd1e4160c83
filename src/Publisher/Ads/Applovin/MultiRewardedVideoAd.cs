/*
 * Sets up the shared multi-unit logic for rewarded videos, with its own timeout name and settings.
 */
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

sealed class MultiRewardedVideoAd(IEnumerable<string> ids) :
    MultiFullScreenAd<UnitRewardedVideoAd>("Rewarded Video", "FirstRewardedVideoTimeoutContext", ids.Select(id => new UnitRewardedVideoAd(id)))
{
    protected override string Tag => "[MULTIREWARDEDAD] ";
    protected override string Plural => "rewarded ads";
    protected override float FirstTimeout => Config.FirstRewardedVideoTimeout;
    protected override float ForceSwitchInterval => Config.RewardedVideoForceSwitchInterval;
    protected override bool LoadsAfterClose => Marquee.Config!.AutoLoadRewardedVideoAfterClose;

    /// <summary>
    /// Before any selection this describes the first unit, and it is null without units.
    /// BusinessRewardedVideoAd puts it in its log lines.
    /// </summary>
    public override string? ToString() => Selected?.ToString();
}
