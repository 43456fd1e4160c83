/*
 * Tells analytics about visits to the daily reward window, claims, skipped days and resources
 * gained. Opening and closing the window report visits, while Pay and SkipDay report the rest.
 * Custom events go through Report, which sends only if its switch is on and _bwkAnalytics is set.
 */
namespace Brindle.Meta;

// What analytics hears of it.
public sealed partial class DailyReward
{
    public BWK_Analytics? _bwkAnalytics;
    public bool SendVisitDailyReward, SendRewardTaken, SendSkipButtonEvent, SendResourceAnalyticsEvent;
    public string DailyVisitEventName = "DailyReward", DailyVisitUniqueEventName = "DailyRewardUnique", DailyVisitOpenedEventName = "Opened", DailyVisitClosedEventName = "Closed";
    public string DailyPrizeTakenEventName = "PrizeTaken", DailyPrizeTakenWithRVEventName = "PrizeTakenWithRV", DailyPrizeSkipRVEventName = "SkipDay";

    void Report(bool wanted, params ReadOnlySpan<string> names)
    {
        if (wanted && _bwkAnalytics != null) _bwkAnalytics.CustomEvent(string.Join(_bwkAnalytics.EventNameDivider, names));
    }

    void ReportVisit(string name)
    {
        // Saved per system and event name, so each unique event goes out once at most. The mark is
        // set after the check, and only while visits are reported.
        var once = $"{_RewardSystemName}:Unique{name}";
        Report(SendVisitDailyReward, DailyVisitEventName, name);
        Report(SendVisitDailyReward && !Preferences.Has(once), DailyVisitUniqueEventName, name);
        if (SendVisitDailyReward) Preferences.SetInt(once, 1);
    }

    void ReportClaim(int day, bool multiplied)
    {
        // A multiplied claim sends both events, so PrizeTaken counts it too.
        Report(SendRewardTaken, DailyVisitEventName, $"{day}", DailyPrizeTakenEventName);
        Report(SendRewardTaken && multiplied, DailyVisitEventName, $"{day}", DailyPrizeTakenWithRVEventName);
    }

    void ReportSkip() => Report(SendSkipButtonEvent, DailyVisitEventName, DailyPrizeSkipRVEventName);

    void ReportResource(DailyRewardData reward)
    {
        if (SendResourceAnalyticsEvent) _bwkAnalytics?.ResourceEvent(BWK_Analytics.ResourceFlowType.Source, reward.RewardName, reward.Reward, DailyVisitEventName, reward.RewardName);
    }
}
