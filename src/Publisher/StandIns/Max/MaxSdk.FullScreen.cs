using static QuillmoorGames.MaxSdkBase;
namespace QuillmoorGames;

static partial class MaxSdk
{
    sealed class Screen
    {
        public readonly Dictionary<string, AdInfo> Ready = [];          // by their units
        public bool Taken;
    }

    static readonly PerRun<Screen> screen = new(() => new());

    public static void LoadInterstitial(string unit) => LoadFullScreen("LoadInterstitial", MaxSdkCallbacks.Interstitial, unit, "INTER");
    public static void LoadRewardedAd(string unit) => LoadFullScreen("LoadRewardedAd", MaxSdkCallbacks.Rewarded, unit, "REWARDED");
    public static void LoadAppOpenAd(string unit) => LoadFullScreen("LoadAppOpenAd", MaxSdkCallbacks.AppOpen, unit, "APPOPEN");

    public static bool IsInterstitialReady(string unit) => screen.Value.Ready.ContainsKey(unit);
    public static bool IsRewardedAdReady(string unit) => screen.Value.Ready.ContainsKey(unit);
    public static bool IsAppOpenAdReady(string unit) => screen.Value.Ready.ContainsKey(unit);

    public static void ShowInterstitial(string unit, string? placement, string customData) => Show("ShowInterstitial", MaxSdkCallbacks.Interstitial, unit, placement, customData);
    public static void ShowRewardedAd(string unit, string? placement, string customData) => Show("ShowRewardedAd", MaxSdkCallbacks.Rewarded, unit, placement, customData);
    public static void ShowAppOpenAd(string unit, string? placement, string customData) => Show("ShowAppOpenAd", MaxSdkCallbacks.AppOpen, unit, placement, customData);

    static void LoadFullScreen(string call, MaxAdCallbacks tell, string unit, string format)
    {
        SDK.Hear(call, unit);
        // Setting by index replaces, so a unit that is loaded or answered twice still holds one
        // ad, the latest.
        Load(tell, unit, format, ad => screen.Value.Ready[unit] = ad);
    }

    static void Show(string call, MaxAdCallbacks tell, string unit, string? placement, string customData)
    {
        SDK.Hear(call, unit, placement, customData);
        var now = screen.Value;
        // An ad refused because the screen is taken stays in Ready and can be shown later.
        var problem = !now.Ready.TryGetValue(unit, out var ad) ? "The ad isn't ready" : now.Taken ? "Another ad is on the screen" : null;
        if (problem == null)
        {
            now.Ready.Remove(unit);
            // By now the broken ad is used up, so the next try finds nothing ready until another
            // load.
            if (Config.Units.GetValueOrDefault(unit) is { FailsToShow: true }) problem = "The ad is broken";
        }
        // The failure event carries an AdInfo too, so a unit with nothing loaded gets an empty
        // one.
        ad = (ad ?? new(unit, "", "", "", "", "", 0, new(0))) with { Placement = placement ?? "" };
        if (problem != null)
        {
            tell.OnAdDisplayFailedEvent.Raise(unit, Problem(problem), ad);
            return;
        }
        now.Taken = true;
        tell.OnAdDisplayedEvent.Raise(unit, ad);
        tell.OnAdRevenuePaidEvent.Raise(unit, ad);
        if (Config.Panel?.Make() is not { } panel)
        {
            Close(watched: true);
            return;
        }
        if (tell != MaxSdkCallbacks.Rewarded) panel.PromiseNothing();
        panel.Object.Keep();                            // whatever scene comes meanwhile
        panel.OnOver += Close;

        void Close(bool watched)
        {
            // Freed before the events, so that a handler can show the next ad at once. The reward
            // goes out before the end, so whoever acts on the end already knows of it.
            now.Taken = false;
            if (watched) tell.OnAdReceivedRewardEvent.Raise(unit, new("", 1), ad);
            tell.OnAdHiddenEvent.Raise(unit, ad);
        }
    }
}
