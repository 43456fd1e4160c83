using System.Globalization;
namespace QuillmoorGames;

/// <summary>The events that the impressions of one format lead to. The first are dollars of eCPM, the second cents earned in all.</summary>
public sealed record RevenueEvents(List<int> EcpmThresholds, List<int> CumulativeThresholds, List<string> Custom);

public static partial class MarqueeUtility
{
    sealed record Payment(string Format, string Source, double Revenue, DateTime At);

    const string Currency = "USD";

    static readonly PerRun<Dictionary<string, Payment>> lastRevenueDatas = new(() => []);       // by ad unit

    public static void ProcessAndSendRevenueData(AdDTO ad, AdRevenueDTO revenue, RevenueEvents events)
    {
        ValidateRevenueData(ad, revenue);
        ProcessAndSendEcpmEvents(revenue, events.EcpmThresholds);
        SendRevenueData(ad, revenue);
        ProcessAndSendCumulativeRevenueEvents(revenue, events.CumulativeThresholds);
        foreach (var name in events.Custom)
            Firebase?.SendCustom(name, Facts(ad, ("value", revenue.Revenue), ("currency", Currency), ("ad_network_placement", ad.NetworkPlacement)));
    }

    /// <summary>A payment that was told twice counts all the same, but is reported.</summary>
    static void ValidateRevenueData(AdDTO ad, AdRevenueDTO revenue)
    {
        var payment = new Payment(ad.Format, ad.Source, revenue.Revenue, DateTimeUtility.UtcNow);
        if (lastRevenueDatas.Value.TryGetValue(ad.Id, out var last) && payment with { At = last.At } == last)
            SendAdErrorData(ad, new() { OpType = AdOpError.RevenueDuplicate, Reason = string.Create(CultureInfo.InvariantCulture, $"{payment.At - last.At}|{payment.Revenue}") });
        lastRevenueDatas.Value[ad.Id] = payment;
    }

    /// <summary>The highest threshold that the impression reached, or all up to it.</summary>
    static void ProcessAndSendEcpmEvents(AdRevenueDTO revenue, List<int> thresholds)
    {
        if (revenue.EcpmInDollar >= Config.MaxEcpmThreshold)
        {
            Logger.Warn($"ecpmInDollar ({revenue.EcpmInDollar}) is higher than maxEcpmThreshold ({Config.MaxEcpmThreshold}). Not sending this event.");
            return;
        }
        foreach (var threshold in thresholds.Where(threshold => threshold <= revenue.EcpmInDollar).OrderDescending().Take(Config.CumulativeEcpmEvents ? int.MaxValue : 1))
        {
            var name = TallyhoUtility.GetECPMEventName(threshold);
            If(Config.SendEcpmEventsToAdjust, "ECPM events to Adjust", () => Adjust?.SendECPMEvent(name, revenue.Revenue, Currency));
            If(Config.SendEcpmEventsToFirebase, "ECPM events to Firebase", () => Firebase?.SendCustom(name, new()
            {
                ["currency"] = Currency,
                ["value"] = revenue.Revenue,
                ["ecpm"] = $"{(int)revenue.Ecpm}",
                ["ecpm_cumulative"] = revenue.Revenue,
            }));
            If(Config.SendEcpmEventsToGameAnalytics, "ECPM events to GameAnalytics", () => GameAnalytics?.SendCustom(name, new() { ["revenue"] = revenue.Revenue }));
        }
    }

    static void SendRevenueData(AdDTO ad, AdRevenueDTO revenue)
    {
        If(Config.SendAdRevenueEventsToAdjust, "ad revenue events to Adjust",
            () => Adjust?.SendAdRevenue(revenue.Revenue, ad.Source, ad.Id, ad.Tag, ad.MediationSource, Currency));
        If(Config.SendAdRevenueEventsToFirebase, "ad revenue events to Firebase",
            () => Firebase?.SendAdImpression(revenue.Revenue, ad.Source, ad.Id, ad.Format, ad.MediationSource, Currency, new() { ["ad_network_placement"] = ad.NetworkPlacement }));
        If(Config.SendAdRevenueEventsToGameAnalytics, "ad revenue events to GameAnalytics",
            () => GameAnalytics?.SendImpressionEvent(ad.Id, ad.Format, ad.Source, ad.Tag, ad.CreativeId, revenue.Revenue, ad.Country, ad.MediationSource, Marquee.Service!.SDKVersion, ad.RawData));
    }

    /// <summary>Each threshold is told once, when all that was earned since the game was installed passes it.</summary>
    static void ProcessAndSendCumulativeRevenueEvents(AdRevenueDTO revenue, List<int> thresholds)
    {
        var before = Marquee.CumulativeRevenue;
        var total = Marquee.CumulativeRevenue = before + revenue.Revenue;
        foreach (var cents in thresholds.Where(cents => before < cents / 100.0 && cents / 100.0 <= total))
        {
            var name = TallyhoUtility.GetCumulativeRevenueEventName(cents);
            If(Config.SendCumulativeRevenueEventsToFirebase, "Cumulative Revenue Events to Firebase", () => Firebase?.SendCustom(name, new() { ["currency"] = Currency, ["value"] = total }));
            If(Config.SendCumulativeRevenueEventsToAdjust, "Cumulative Revenue Events to Adjust", () =>
            {
                Adjust?.SendECPMEvent(name, total, Currency);
                Adjust?.SendCustom(TallyhoUtility.GetCumulativeRevenueCountEventName(cents));
            });
            If(Config.SendCumulativeRevenueEventsToGameAnalytics, "Cumulative Revenue Events to GameAnalytics", () => GameAnalytics?.SendCustom(name, new() { ["revenue"] = total }));
        }
    }

    /// <summary>After each full-screen ad that was paid for.</summary>
    internal static void ProcessAndSendImpressionCountEvents()
    {
        var count = Marquee.InterstitialImpressionCount + Marquee.RewardedImpressionCount;
        if (!Config.AdImpressionCountEventThresholds.Contains(count)) return;
        var name = TallyhoUtility.GetAdImpressionCountEventName(count);
        Firebase?.SendCustom(name);
        Adjust?.SendCustom(name);
    }

    static void If(bool wanted, string what, Action send)
    {
        if (wanted) send();
        else Logger.Info($"Sending {what} is disabled.");
    }
}
