/*
 * Turns a paid impression into events for Adjust, Firebase and GameAnalytics.
 * ProcessAndSendRevenueData is the way in: it refuses impossible amounts, reports repeated ones,
 * then sends the eCPM events, the revenue itself, the cumulative events and the custom ones. Most
 * of them pass through Send, which checks the switch in the config and whether the service exists.
 * The last payment of each ad unit and the running total in Marquee are what is remembered between
 * calls. Impression counts are handled apart from payments.
 */
using System.Globalization;
namespace QuillmoorGames;

/// <summary>The events that the impressions of one format lead to. The first are dollars of eCPM, the second cents earned in all.</summary>
public sealed record RevenueEvents(List<int> EcpmThresholds, List<int> CumulativeThresholds, List<string> Custom);

public static partial class MarqueeUtility
{
    /// <summary>
    /// A record, so that two payments can be compared by value in ValidateRevenueData.
    /// </summary>
    sealed record Payment(string Format, string Source, double Revenue, DateTime At);

    const string Currency = "USD";

    static readonly PerRun<Dictionary<string, Payment>> lastRevenueDatas = new(() => []);       // by ad unit

    public static void ProcessAndSendRevenueData(AdDTO ad, AdRevenueDTO revenue, RevenueEvents events)
    {
        // NaN, infinity and negative amounts end here, before they can get into the running total,
        // which NaN would spoil for good. Zero passes.
        if (!double.IsFinite(revenue.Revenue) || revenue.Revenue < 0)
        {
            Logger.Error($"{ad.Source} says that {ad.Id} earned {revenue.Revenue}. That isn't counted.");
            return;
        }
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
        // The time is made equal first, so format, source and amount decide. If a unit earns 0.02
        // from the same source again after 30 seconds, the reason reads 00:00:30|0.02.
        if (lastRevenueDatas.Value.TryGetValue(ad.Id, out var last) && payment with { At = last.At } == last)
            SendAdErrorData(ad, new() { OpType = AdOpError.RevenueDuplicate, Reason = string.Create(CultureInfo.InvariantCulture, $"{payment.At - last.At}|{payment.Revenue}") });
        // Only the latest payment of a unit is kept: amounts of 0.02, 0.03 and 0.02 in turn are
        // not reported.
        lastRevenueDatas.Value[ad.Id] = payment;
    }

    /// <summary>The highest threshold that the impression reached, or all up to it.</summary>
    static void ProcessAndSendEcpmEvents(AdRevenueDTO revenue, List<int> thresholds)
    {
        Logger.Debug($"Revenue in dollars: {revenue.Revenue}");
        // The limit itself is already too much: with 2500, an eCPM of 2500 sends no eCPM event.
        // The caller still sends the revenue and adds it to the total.
        if (revenue.EcpmInDollar >= Config.MaxEcpmThreshold)
        {
            Logger.Warn($"ecpmInDollar ({revenue.EcpmInDollar}) is higher than maxEcpmThreshold ({Config.MaxEcpmThreshold}). Not sending this event.");
            return;
        }
        // From the highest down, whatever the order in the config. An eCPM of 600 with 100, 500
        // and 1000 misses 1000, then sends 500, and after it 100 if CumulativeEcpmEvents is on.
        foreach (var threshold in thresholds.OrderDescending())
        {
            var missed = revenue.EcpmInDollar < threshold;
            Logger.Debug($"ecpmInDollar: {revenue.EcpmInDollar} < ecpmEventThreshold: {threshold} = {missed}");
            if (missed)
            {
                Logger.Debug("skipping this threshold...");
                // Lower thresholds are still to come, so a miss doesn't end the loop.
                continue;
            }
            var name = TallyhoUtility.GetECPMEventName(threshold);
            CheckAndSendEcpmAdjustEvent(revenue, threshold, name);
            CheckAndSendEcpmFirebaseEvent(revenue, threshold, name);
            CheckAndSendEcpmGameAnalyticsEvent(revenue, threshold, name);
            // Because of the descending order, the first threshold reached is the highest, and the
            // one event is enough.
            if (!Config.CumulativeEcpmEvents) return;
        }
    }

    // ---- Also for the game: they send the event if the impression reached the threshold, in dollars of eCPM

    public static void CheckAndSendEcpmAdjustEvent(AdRevenueDTO revenue, int threshold, string eventName)
    {
        // Within the loop above this holds already; it matters to callers that bring their own
        // threshold.
        if (revenue.EcpmInDollar >= threshold)
            Send<IAdjustAnalyticsService>(Config.SendEcpmEventsToAdjust, "ECPM events to Adjust",
                service => service.SendECPMEvent(eventName, revenue.Revenue, Currency), $"ECPM Event to Adjust: {eventName}; {revenue.Revenue}");
    }

    /// <summary>
    /// The event's value is what the impression earned, not the threshold. The eCPM goes along as
    /// text without its fraction: 612.9 becomes 612.
    /// </summary>
    public static void CheckAndSendEcpmFirebaseEvent(AdRevenueDTO revenue, int threshold, string eventName)
    {
        if (revenue.EcpmInDollar >= threshold)
            Send<IFirebaseAnalyticsService>(Config.SendEcpmEventsToFirebase, "ECPM events to Firebase", service => service.SendCustom(eventName, new()
            {
                ["currency"] = Currency,
                ["value"] = revenue.Revenue,
                ["ecpm"] = $"{(int)revenue.Ecpm}",
                ["ecpm_cumulative"] = revenue.Revenue,
            }), $"ECPM Event to Firebase: {eventName}; {revenue.Revenue} USD; ecpm = {revenue.Ecpm}");
    }

    /// <summary>
    /// Takes the earned amount as its one extra fact; the threshold is told by the event's name
    /// alone.
    /// </summary>
    public static void CheckAndSendEcpmGameAnalyticsEvent(AdRevenueDTO revenue, int threshold, string eventName)
    {
        if (revenue.EcpmInDollar >= threshold)
            Send<IGameAnalyticsService>(Config.SendEcpmEventsToGameAnalytics, "ECPM events to GameAnalytics",
                service => service.SendCustom(eventName, new() { ["revenue"] = revenue.Revenue }), $"ECPM Event to GameAnalytics: {eventName}; {revenue.Revenue}");
    }

    /// <summary>
    /// Sent for each accepted payment, whatever thresholds it reaches. The services have separate
    /// switches, so one can be turned off without the others.
    /// </summary>
    static void SendRevenueData(AdDTO ad, AdRevenueDTO revenue)
    {
        Send<IAdjustAnalyticsService>(Config.SendAdRevenueEventsToAdjust, "ad revenue events to Adjust",
            service => service.SendAdRevenue(revenue.Revenue, ad.Source, ad.Id, ad.Tag, ad.MediationSource, Currency),
            $"ad revenue event to Adjust: {revenue.Revenue}; {ad.Source}; {ad.Id}; {ad.Tag}; {ad.MediationSource}");
        Send<IFirebaseAnalyticsService>(Config.SendAdRevenueEventsToFirebase, "ad revenue events to Firebase",
            service => service.SendAdImpression(revenue.Revenue, ad.Source, ad.Id, ad.Format, ad.MediationSource, Currency, new() { ["ad_network_placement"] = ad.NetworkPlacement }),
            $"ad revenue event to Firebase: {revenue.Revenue}; {ad.Source}; {ad.Id}; {ad.Format}; {ad.MediationSource}");
        // Read once, for both the event and the log text. It is empty when there is no mediation
        // service.
        var version = Marquee.Service?.SDKVersion ?? "";
        Send<IGameAnalyticsService>(Config.SendAdRevenueEventsToGameAnalytics, "ad revenue events to GameAnalytics",
            service => service.SendImpressionEvent(ad.Id, ad.Format, ad.Source, ad.Tag, ad.CreativeId, revenue.Revenue, ad.Country, ad.MediationSource, version, ad.RawData),
            $"ad revenue event to GameAnalytics: {ad.Id}; {ad.Format}; {ad.Source}; {ad.Tag}; {ad.CreativeId}; {revenue.Revenue}; {ad.Country}; {ad.MediationSource}; {version}");
    }

    /// <summary>Each threshold is told once, when all that was earned since the game was installed passes it.</summary>
    static void ProcessAndSendCumulativeRevenueEvents(AdRevenueDTO revenue, List<int> thresholds)
    {
        // Kept before the total is overwritten, as a threshold is recognised by lying between the
        // old and the new total.
        var before = Marquee.CumulativeRevenue;
        var total = Marquee.CumulativeRevenue = before + revenue.Revenue;
        Logger.Debug($"Cumulative Revenue in dollars is now: {total}");
        foreach (var cents in thresholds)
        {
            // Divided by 100.0, since whole-number division would turn 50 cents into 0 dollars.
            // From 0.90 to 1.05 passes 100 cents, but not 50, which was passed before. A total of
            // exactly 1.00 counts as passing, and the next payment then doesn't pass it again. One
            // big payment can pass several: from 0.40 to 2.10 it is 50, 100 and 200.
            var passed = before < cents / 100.0 && cents / 100.0 <= total;
            Logger.Debug($"newCumulativeRevenue: {total} >= thresholdInDollars: {cents / 100.0} > previousCumulativeRevenue: {before} = {passed}");
            if (!passed) continue;
            Logger.Debug($"Sending the cumulative revenue events after passing threshold: {cents} cents");
            var name = TallyhoUtility.GetCumulativeRevenueEventName(cents);
            // The value is the whole total so far, not what this impression added.
            Send<IFirebaseAnalyticsService>(Config.SendCumulativeRevenueEventsToFirebase, "Cumulative Revenue Events to Firebase",
                service => service.SendCustom(name, new() { ["currency"] = Currency, ["value"] = total }), $"Cumulative Revenue Event to Firebase: {name}; {total} USD;");
            // Adjust gets two events for a threshold: one with the sum, and one without an amount
            // that can be counted.
            Send<IAdjustAnalyticsService>(Config.SendCumulativeRevenueEventsToAdjust, "Cumulative Revenue Events to Adjust", service =>
            {
                service.SendECPMEvent(name, total, Currency);
                service.SendCustom(TallyhoUtility.GetCumulativeRevenueCountEventName(cents));
            }, $"Cumulative Revenue Event to Adjust: {name}; {total}");
            Send<IGameAnalyticsService>(Config.SendCumulativeRevenueEventsToGameAnalytics, "Cumulative Revenue Events to GameAnalytics",
                service => service.SendCustom(name, new() { ["revenue"] = total }), $"Cumulative Revenue Event to GameAnalytics: {name}; {total}");
        }
    }

    /// <summary>After each full-screen ad that was paid for.</summary>
    internal static void ProcessAndSendImpressionCountEvents()
    {
        // The counters must already include the ad that was just paid for. 18 interstitials and 12
        // rewarded videos make 30.
        var count = Marquee.InterstitialImpressionCount + Marquee.RewardedImpressionCount;
        // Compared for equality, so a count that is skipped over sends nothing later.
        if (!Config.AdImpressionCountEventThresholds.Contains(count)) return;
        var name = TallyhoUtility.GetAdImpressionCountEventName(count);
        Firebase?.SendCustom(name);
        Adjust?.SendCustom(name);
    }

    /// <summary>
    /// A switch that is off is logged, while a service that is absent is passed over silently. The
    /// log text is put together by the caller, even if nothing is sent.
    /// </summary>
    static void Send<TService>(bool wanted, string what, Action<TService> send, string sent) where TService : class, IAnalyticsService
    {
        if (!wanted) Logger.Info($"Sending {what} is disabled.");
        else if (Tallyho.Service<TService>() is { } service)
        {
            // Logged as sent after the call returns, so an exception leaves no such entry.
            send(service);
            Logger.Debug("Sent " + sent);
        }
    }
}
