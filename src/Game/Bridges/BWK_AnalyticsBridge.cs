namespace Brindle.Game;

/// <summary>The game's only way to analytics: turns each moment into events of the services that count it.</summary>
public sealed class BWK_AnalyticsBridge : Component
{
    /// <summary>Reports the ad below as shown whenever this is switched on.</summary>
    public bool SuggestRWAdOnEnable;
    public string SuggestedRewardedAdName = "Ad Name";
    public string EventNameDivider = ":";
}
