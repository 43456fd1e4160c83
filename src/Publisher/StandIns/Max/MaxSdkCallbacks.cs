using static QuillmoorGames.MaxSdkBase;
namespace QuillmoorGames;

/// <summary>Where MAX tells what happens to its ads, all units of a kind in one place.</summary>
static class MaxSdkCallbacks
{
    public static EventList<SdkConfiguration> OnSdkInitializedEvent = new();

    public static readonly MaxAdCallbacks Banner = new(), MRec = new(), Interstitial = new(), Rewarded = new(), AppOpen = new();
}

/// <summary>The first value is the ad unit. Not every kind has all of them.</summary>
sealed class MaxAdCallbacks
{
    public EventList<string, AdInfo> OnAdLoadedEvent = new(), OnAdDisplayedEvent = new(), OnAdClickedEvent = new(), OnAdHiddenEvent = new(), OnAdRevenuePaidEvent = new(),
        OnAdExpandedEvent = new(), OnAdCollapsedEvent = new();
    public EventList<string, ErrorInfo> OnAdLoadFailedEvent = new();
    public EventList<string, ErrorInfo, AdInfo> OnAdDisplayFailedEvent = new();
    public EventList<string, Reward, AdInfo> OnAdReceivedRewardEvent = new();
}
