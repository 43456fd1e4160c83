namespace Brindle.Meta;

/// <summary>Of the calendar, for <see cref="DailyReward"/>.</summary>
public sealed class DailyRewardUiManager : TemplateParts;
