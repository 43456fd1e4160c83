namespace QuillmoorGames;

/// <summary>Gets ads from outside. The module has one, which registers itself with <see cref="Marquee.RegisterService"/>.</summary>
public interface IMediationService<out TMediationConfig> : IAsyncInitialize, IDataUser, IBannerAdHandler, IInterstitialAdHandler, IRewardedVideoAdHandler
    where TMediationConfig : IMediationServiceConfig
{
    bool Ready { get; }

    /// <summary>Without a network the module doesn't even start, unless this says that it can.</summary>
    bool InternetRequired => true;
    string SDKVersion { get; }
    TMediationConfig ServiceConfig { get; }
    void Initialize();

    /// <summary>The service's own debug screen.</summary>
    void OpenDebugMenu();
}

// Which kinds of ads a service offers. The last two are optional.

public interface IAdHandler;
public interface IBannerAdHandler : IAdHandler { IAdPartialScreen Banner { get; } }
public interface IInterstitialAdHandler : IAdHandler { IAdFullScreen Interstitial { get; } }
public interface IRewardedVideoAdHandler : IAdHandler { IAdFullScreen RewardedVideo { get; } }
public interface IAppOpenAdHandler : IAdHandler { IAdFullScreen AppOpen { get; } }
public interface IMrecAdHandler : IAdHandler { IAdPartialScreen Mrec { get; } }
