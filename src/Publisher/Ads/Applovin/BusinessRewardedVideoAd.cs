/*
 * Chooses once, at construction, between one rewarded unit and several; its log lines name the ad
 * through ToString, which the base hands on to the chosen one.
 */
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

sealed class BusinessRewardedVideoAd() : BusinessFullScreenAd(
    Config.UseRewardedVideoRevenueOptimization ? new MultiRewardedVideoAd(Config.RewardedVideoAdUnitIds) : new UnitRewardedVideoAd(Config.RewardedVideoID))
{
    protected override string Tag => "[REWARDEDBUSINESS] ";
    protected override (string, string, string) Words => ($"Init request for ad {this}", $"Load request for ad {this}", $"Show request for ad {this}");
}
