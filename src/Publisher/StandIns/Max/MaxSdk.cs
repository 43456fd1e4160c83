using static QuillmoorGames.MaxSdkBase;
namespace QuillmoorGames;

/// <summary>
/// Stands for AppLovin MAX, which gets ads from many networks. Here each unit has the ads that <see cref="MaxSdkConfig"/> gives it, and
/// they are pictures of our own. Full-screen ads are in MaxSdk.FullScreen.cs, the others in MaxSdk.Views.cs.
/// </summary>
static partial class MaxSdk
{
    static readonly PerRun<StandIn> sdk = new(() => new(OutsideService.MAX));
    static readonly PerRun<Start> start = new(() => new());

    sealed class Start { public SdkConfiguration Configuration = new(false, ConsentDialogState.Unknown, ""); }

    public static StandIn SDK => sdk.Value;

    /// <inheritdoc cref="Firebase.SendsData"/>
    public static bool SendsData => false;
    public static string Version => "1.0.0";

    static MaxSdkConfig Config => QMUtility.LoadConfig<MaxSdkConfig>() ?? new();

    public static void InitializeSdk()
    {
        SDK.Hear("InitializeSdk");
        SDK.Answer(error =>
        {
            start.Value.Configuration = new(error == null, ConsentDialogState.DoesNotApply, Config.CountryCode);
            MaxSdkCallbacks.OnSdkInitializedEvent.Raise(GetSdkConfiguration());
        });
    }

    public static bool IsInitialized() => GetSdkConfiguration().IsSuccessfullyInitialized;
    public static SdkConfiguration GetSdkConfiguration() => start.Value.Configuration;

    public static void SetSdkKey(string key) => SDK.Hear("SetSdkKey", key.Length);         // the key itself is nobody else's business
    public static void SetUserId(string id) => SDK.Hear("SetUserId", id);
    public static void SetVerboseLogging(bool verbose) => SDK.Hear("SetVerboseLogging", verbose);
    public static void SetHasUserConsent(bool consent) => SDK.Hear("SetHasUserConsent", consent);
    public static void SetMuted(bool muted) => SDK.Hear("SetMuted", muted);
    public static void SetCreativeDebuggerEnabled(bool enabled) => SDK.Hear("SetCreativeDebuggerEnabled", enabled);
    public static void ShowMediationDebugger() => SDK.Hear("ShowMediationDebugger");

    // ---- What all ads have in common

    /// <summary>Gets an ad, or fails to, in the unit's own manner. Without a network there is none.</summary>
    static void Load(MaxAdCallbacks tell, string unit, string format, Action<AdInfo> keep, Action? then = null)
    {
        var settings = Config.Units.GetValueOrDefault(unit) ?? new();
        SDK.Answer(error =>
        {
            if (InternetConnectionManager.NetworkReachability == Reachability.None) error = "-1009";
            if (error != null)
            {
                tell.OnAdLoadFailedEvent.Raise(unit, Problem(error));
                return;
            }
            var ad = new AdInfo(unit, format, settings.Network, "", "", $"{unit}-1", settings.Revenue, new((long)(settings.Delay * 1000)));
            keep(ad);
            tell.OnAdLoadedEvent.Raise(unit, ad);
            then?.Invoke();
        }, settings);
    }

    static ErrorInfo Problem(string error) => new(int.TryParse(error, out var code) ? code : -1, error);
}
