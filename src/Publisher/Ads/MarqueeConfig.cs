namespace QuillmoorGames;

/// <summary>The caps are seconds that have to pass between two ads; 0 is none.</summary>
[RemoteSetting("adsEnabled", Field = nameof(Enabled))]
public sealed partial class MarqueeConfig : ModuleConfig
{
    public override bool InternetRequired => Marquee.Service is not { InternetRequired: false };

    // Banner

    [RemoteSetting("autoLoadBannerAfterInit")] public bool AutoLoadBannerAfterInit = true;
    [RemoteSetting("autoShowBannerAfterLoad")] public bool AutoShowBannerAfterLoad = true;

    // Interstitial

    [RemoteSetting("autoLoadInterstitialAfterInit")] public bool AutoLoadInterstitialAfterInit = true;
    [RemoteSetting("autoLoadInterstitialAfterClose")] public bool AutoLoadInterstitialAfterClose = true;

    /// <summary>Of the first one in a player's first session.</summary>
    [RemoteSetting("firstInterstitialShowCap")] public int FirstInterstitialShowCap;

    /// <summary>After a rewarded video.</summary>
    [RemoteSetting("rewardedVideoInterstitialCap")] public int RewardedVideoInterstitialCap;
    [RemoteSetting("interstitialShowCap")] public int InterstitialShowCap;

    // Rewarded video

    [RemoteSetting("autoLoadRewardedVideoAfterInit")] public bool AutoLoadRewardedVideoAfterInit = true;
    [RemoteSetting("autoLoadRewardedVideoAfterClose")] public bool AutoLoadRewardedVideoAfterClose = true;

    // App open

    [RemoteSetting("autoLoadAppOpenAfterInit")] public bool AutoLoadAppOpenAfterInit;
    [RemoteSetting("autoLoadAppOpenAfterClose")] public bool AutoLoadAppOpenAfterClose = true;
    [RemoteSetting("firstAppOpenShowCap")] public int FirstAppOpenShowCap;
    [RemoteSetting("appOpenShowCap")] public int AppOpenShowCap;

    // Medium rectangle

    /// <summary>Only for developers to see: none is loaded at the start.</summary>
    [RemoteSetting("autoLoadMrecAfterInit")] public bool AutoLoadMrecAfterInit = true;

    // Testers' devices, by their advertising identifiers

    [RemoteSetting("adsTestDevices", ParserType = RemoteSettingAttribute.Parser.JSON)] public string[] TestDeviceIds = [];
    [RemoteSetting("openMediationDebuggerOnTestDevices")] public bool OpenMediationDebuggerOnTestDevices;
}
