/*
 * Decides for each request for a rewarded video which of two ads to show, and makes sure the
 * caller hears how it ended. Initialize subscribes to both formats, and from then on Follow keeps
 * the eCPM of their loaded ads by UID. ShowFullscreenAd compares the best of each: a video gets
 * the callbacks directly, while for an interstitial they wait in the state until it closes or
 * fails to show. Initialize has to run before ads load, since eCPMs announced earlier are not
 * known here.
 */
using System.Globalization;
namespace QuillmoorGames;

/// <summary>
/// Answers the wish for a rewarded video with whatever is worth more just now: the video, or an interstitial that pays the same
/// reward. After some interstitials it is a video's turn.
/// </summary>
[AddToLoggerConfig("Marquee-FullscreenAdWrapper")]
public static class MarqueeFullscreenAdWrapper
{
    sealed class State
    {
        public bool Initialized;
        /// <summary>
        /// Raised by each request that goes to an interstitial, set back to 0 by each that goes to
        /// a video.
        /// </summary>
        public int InterstitialForRewardedCount;
        public readonly Dictionary<string, double> Interstitials = [], RewardedVideos = [];     // eCPM of what is loaded and not shown yet
        public Action? Success, Failure;                                                        // of the interstitial that stands in for a video
    }

    static readonly PerRun<State> state = new(() => new());

    static ILog Logger => LogManager.GetLogger(typeof(MarqueeFullscreenAdWrapper));

    internal static void Initialize()
    {
        // Returning here leaves Initialized false, which sends the requests to the rewarded video.
        if (!Marquee.Config!.FullscreenAdWrapperEnabled)
        {
            Logger.Info("Not initializing MarqueeFullscreenAdWrapper because it is disabled in the config. Requests will fallback to rewarded video...");
            return;
        }
        state.Value.Initialized = true;
        Follow(Marquee.Interstitial, "Interstitial", state.Value.Interstitials);
        Follow(Marquee.RewardedVideo, "Rewarded Video", state.Value.RewardedVideos);
        // An interstitial has no reward of its own, so its closing counts as earning it.
        Marquee.Interstitial.Closed += _ => End(state.Value.Success);
        Marquee.Interstitial.FailedToShow += () => End(state.Value.Failure);
    }

    static void Follow(IAd format, string name, Dictionary<string, double> loaded)
    {
        format.AdDataObtained += ad =>
        {
            Logger.Debug(string.Create(CultureInfo.InvariantCulture, $"""
                Ad Data - {ad.UID}:
                  Creative ID: {ad.CreativeId}
                  Ecpm: {ad.Ecpm}
                  Start Loading Time: {ad.StartLoadingTime}
                  End Loading Time: {ad.EndLoadingTime}
                  Ad Format: {ad.Format}

                """));
            // Data that comes again for the same UID replaces the old value.
            loaded[ad.UID] = ad.Ecpm;
        };
        format.Shown += ad =>
        {
            Logger.Debug($"{name} {ad.UID} was shown by Marquee. Removing from dictionary.");
            loaded.Remove(ad.UID);
        };
    }

    /// <summary>Calls back one of the two: the player has earned the reward, or not.</summary>
    public static void ShowFullscreenAd(Action? success, Action? failure, string? adTag = null)
    {
        var now = state.Value;
        if (!now.Initialized) Logger.Error("Attempted to use ApplovinFullscreenAd ad when not initialized. Falling back to rewarded video.");
        var (interstitial, video) = (Best(now.Interstitials), Best(now.RewardedVideos));
        // Initialized is tested first, so PicksVideo is not asked when nothing has been followed.
        if (!now.Initialized || PicksVideo(interstitial, video))
        {
            now.InterstitialForRewardedCount = 0;
            Marquee.RewardedVideo.Show(success, failure, adTag);
            return;
        }
        now.InterstitialForRewardedCount++;
        Tallyho.Service<IFirebaseAnalyticsService>()?.SendCustom("ad_format_repurpose", new()
        {
            ["request_format"] = "rewarded_video",
            ["displayed_format"] = "interstitial",
            ["ecpm_interstitial"] = interstitial,
            ["ecpm_rewardedVideo"] = video,
            ["rewarded_video_loaded"] = $"{Marquee.RewardedVideo.IsLoaded}",
        });
        // Has to come before the new pair is stored, because End empties both slots.
        End(now.Failure);                               // nobody waits in vain for one that another replaces
        (now.Success, now.Failure) = (success, failure);
        // If the interstitial is disabled or already on screen, the caller is told of the failure
        // at once.
        if (Marquee.Interstitial is { Enabled: true, IsShowing: false }) Marquee.Interstitial.Show(adTag);
        else End(failure);
    }

    /// <summary>
    /// With both loaded, a video of 12 against an interstitial of 15 loses until the count reaches
    /// the limit; equal values go to the video. A video that isn't loaded is not picked, whatever
    /// its eCPM. If neither is loaded, the answer is the interstitial.
    /// </summary>
    static bool PicksVideo(double interstitial, double video)
    {
        var (videoLoaded, interstitialLoaded, higher) = (Marquee.RewardedVideo.IsLoaded, Marquee.Interstitial.IsLoaded, video >= interstitial);
        var exceeded = state.Value.InterstitialForRewardedCount >= Marquee.Config!.FullscreenAdWrapperIntersBeforeForcedRewarded;
        var decision = videoLoaded && (higher || exceeded) ? "Rewarded because it has higher revenue or Interstitial for Rewarded count exceeded"
            : videoLoaded && !interstitialLoaded ? "Rewarded because Interstitial is not loaded"
            : "Interstitial";
        Logger.Debug($"""
            Request Context:
              Rewarded Video Loaded: {videoLoaded}
              Interstitial Loaded: {interstitialLoaded}
              Rewarded Revenue Higher: {higher}
              Interstitial For Rewarded Count Exceeded: {exceeded}
              Decision: Pick {decision}.

            """);
        // The text is the decision itself, so it must stay the same here and in the last branch
        // above.
        return decision != "Interstitial";
    }

    /// <summary>
    /// The appended 0 stands for no ad, as Max throws on an empty sequence.
    /// </summary>
    static double Best(Dictionary<string, double> loaded) => loaded.Values.Append(0).Max();

    /// <summary>
    /// The slots are emptied before the callback runs, so a callback that asks for the next ad can
    /// store a new pair without losing it.
    /// </summary>
    static void End(Action? callback)
    {
        (state.Value.Success, state.Value.Failure) = (null, null);
        callback.Raise();
    }
}
