namespace QuillmoorGames;

/// <summary>What a mediation service needs to know; the identifiers are those of its ad units.</summary>
public interface IMediationServiceConfig : IBannerAdConfig, IInterstitialAdConfig, IRewardedVideoAdConfig
{
    string? ApplicationID { get; }
    bool IsChildApp { get; }
}

public interface IAdConfig;
public interface IBannerAdConfig : IAdConfig { string? BannerID { get; } }
public interface IInterstitialAdConfig : IAdConfig { string? InterstitialID { get; } }
public interface IRewardedVideoAdConfig : IAdConfig { string? RewardedVideoID { get; } }
public interface IAppOpenAdConfig : IAdConfig { string? AppOpenID { get; } }
public interface IMrecAdConfig : IAdConfig { string? MrecID { get; } }
