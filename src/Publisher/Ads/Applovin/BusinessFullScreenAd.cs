namespace QuillmoorGames.MarqueeModule.Services.Applovin;

/// <summary>What the module is given: one unit, or several that compete where the settings name more than one.</summary>
abstract class BusinessFullScreenAd : ApplovinFullScreenAd, IApplovinAd
{
    readonly ApplovinFullScreenAd current;

    protected BusinessFullScreenAd(ApplovinFullScreenAd current)
    {
        this.current = current;
        Follow(current);
    }

    public override bool Enabled => current.Enabled;
    public override bool IsLoaded => current.IsLoaded;
    public override bool IsLoading => current.IsLoading;
    public override bool IsShowing => current.IsShowing;
    public override AdDTO? Data => current.Data;
    public override AdRevenueDTO? RevenueData => current.RevenueData;
    public override AdErrorDTO? ErrorData => current.ErrorData;

    /// <summary>What the log is told when it is initialized, when it loads and when it is shown.</summary>
    protected abstract (string Initialize, string Load, string Show) Words { get; }

    public override void Initialize()
    {
        Trace(Words.Initialize);
        current.Initialize();
    }

    public override void Load()
    {
        if (IsBlocked())
        {
            Trace("Load is blocked, will load once unblocked...");
            return;
        }
        Trace(Words.Load);
        current.Load();
    }

    public override void Show(string? adTag = null)
    {
        Trace(Words.Show);
        current.Show(adTag);
    }

    public override string? ToString() => current.ToString();
}

sealed class BusinessInterstitialAd() : BusinessFullScreenAd(Choose())
{
    protected override string Tag => "[INTERBUSINESS] ";
    protected override (string, string, string) Words => ("Initialize current", "Load current", "Show current");
    protected override (string, string, string) BlockWords => ("Block loading", "Unblock loading", "Load was requested while blocked, will load now...");

    static ApplovinFullScreenAd Choose()
    {
        Logger.Debug($"[INTERBUSINESS] Select {(Config.UseInterstitialRevenueOptimization ? "multi" : "default")} ad");
        return Config.UseInterstitialRevenueOptimization ? new MultiInterstitialAd(Config.InterstitialAdUnitIds) : new UnitInterstitialAd(Config.InterstitialID);
    }

    protected override void Note(string what = "")
    {
        if (what is nameof(OnFailedToLoad) or nameof(OnLoaded)) Trace(what);
    }
}

sealed class BusinessRewardedVideoAd() : BusinessFullScreenAd(
    Config.UseRewardedVideoRevenueOptimization ? new MultiRewardedVideoAd(Config.RewardedVideoAdUnitIds) : new UnitRewardedVideoAd(Config.RewardedVideoID))
{
    protected override string Tag => "[REWARDEDBUSINESS] ";
    protected override (string, string, string) Words => ($"Init request for ad {this}", $"Load request for ad {this}", $"Show request for ad {this}");
}
