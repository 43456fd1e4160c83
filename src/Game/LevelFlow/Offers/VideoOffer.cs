using QuillmoorGames;

namespace Brindle.Game;

static class VideoOffer
{
    /// <summary>Lets a panel's first button offer a video, and reports that it does.</summary>
    public static void OfferVideo(this UIAssigner panel, string adName, Action onSuccess)
    {
        var button = panel._Buttons[0];
        var ads = button.Object.GetAbove<BWK_AdIntegration>()!;
        ads.RWSuccessEvent += onSuccess;
        button.OnClick += () => ads.ShowRewardedVideo(adName);

        var analytics = button.Object.GetAbove<BWK_AnalyticsBridge>()!;
        analytics.SuggestedRewardedAdName = adName;
        analytics.AdAnalytics(adName, AdAction.Show, AdType.RewardedVideo);
    }
}
