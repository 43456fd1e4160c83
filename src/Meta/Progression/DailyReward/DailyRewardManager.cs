namespace Brindle.Meta;

/// <summary>A day of the calendar.</summary>
public sealed class DailyRewardManager
{
    public List<DailyRewardData> DailyRewardData = [];
}
