/*
 * Sets which eCPMs, earnings and impression counts lead to analytics events, and which services
 * get them. The lists of a format travel together as one RevenueEvents, which MarqueeUtility works
 * through when a payment is reported; the switches are read there at the moment of sending. Check
 * runs the thresholds through the Validate methods, which turn numbers into event names and look
 * those up in Tallyho's config. What they find not valid is gathered into a single
 * FormatException.
 */
namespace QuillmoorGames;

// What is reported of the ads' revenue, and to whom.
public sealed partial class MarqueeConfig
{
    /// <summary>An event is sent for each of these eCPMs that an impression reaches, in dollars.</summary>
    public List<int> BannerEcpmEventThresholds = [100, 500, 1000],
        InterstitialEcpmEventThresholds = [100, 500, 1000],
        RewardedVideoEcpmEventThresholds = [100, 500, 1000],
        AppOpenEcpmEventThresholds = [100, 500, 1000],
        MrecEcpmEventThresholds = [100, 500, 1000];

    /// <summary>An event is sent when all that was earned reaches one of these, in cents.</summary>
    public List<int> BannerCumulativeRevenueEventThresholds = [50, 100, 200, 300, 500],
        InterstitialCumulativeRevenueEventThresholds = [50, 100, 200, 300, 500],
        RewardedVideoCumulativeRevenueEventThresholds = [50, 100, 200, 300, 500],
        AppOpenCumulativeRevenueEventThresholds = [50, 100, 200, 300, 500],
        MrecCumulativeRevenueEventThresholds = [50, 100, 200, 300, 500];

    /// <summary>Events that are sent with each paid impression.</summary>
    public List<string> CustomBannerRevenueEventsToFirebase = [],
        CustomInterstitialRevenueEventsToFirebase = ["ad_revenue_total"],
        CustomRewardedVideoRevenueEventsToFirebase = ["ad_revenue_total"],
        CustomAppOpenRevenueEventsToFirebase = ["ad_revenue_total"],
        CustomMrecRevenueEventsToFirebase = [];

    /// <summary>
    /// Built anew at each read, but around the same list objects: a number added to a list shows up
    /// in a RevenueEvents taken earlier, while a list that is replaced as a whole does not.
    /// </summary>
    public RevenueEvents BannerEvents => new(BannerEcpmEventThresholds, BannerCumulativeRevenueEventThresholds, CustomBannerRevenueEventsToFirebase);
    public RevenueEvents InterstitialEvents => new(InterstitialEcpmEventThresholds, InterstitialCumulativeRevenueEventThresholds, CustomInterstitialRevenueEventsToFirebase);
    public RevenueEvents RewardedVideoEvents => new(RewardedVideoEcpmEventThresholds, RewardedVideoCumulativeRevenueEventThresholds, CustomRewardedVideoRevenueEventsToFirebase);
    public RevenueEvents AppOpenEvents => new(AppOpenEcpmEventThresholds, AppOpenCumulativeRevenueEventThresholds, CustomAppOpenRevenueEventsToFirebase);
    public RevenueEvents MrecEvents => new(MrecEcpmEventThresholds, MrecCumulativeRevenueEventThresholds, CustomMrecRevenueEventsToFirebase);

    /// <summary>
    /// Interstitial and rewarded impressions added together. The sum has to equal a number here
    /// exactly: with 30 and 50, the 31st impression sends nothing.
    /// </summary>
    public List<int> AdImpressionCountEventThresholds = [30, 50];

    /// <summary>Sends all eCPM events up to the one that was reached, not only that.</summary>
    public bool CumulativeEcpmEvents = true;

    /// <summary>Dollars. What claims to have earned more is no eCPM.</summary>
    public int MaxEcpmThreshold = 2500;

    /// <summary>
    /// These nine switches pair three kinds of events with three services. MarqueeUtility looks at
    /// them for each event, so a changed value counts from the next one on. The custom events and
    /// the impression counts don't depend on them.
    /// </summary>
    [RemoteSetting("sendEcpmEventsToAdjust")] public bool SendEcpmEventsToAdjust = true;
    [RemoteSetting("sendAdRevenueEventsToAdjust")] public bool SendAdRevenueEventsToAdjust = true;
    [RemoteSetting("sendCumulativeRevenueEventsToAdjust")] public bool SendCumulativeRevenueEventsToAdjust = true;
    [RemoteSetting("sendEcpmEventsToFirebase")] public bool SendEcpmEventsToFirebase = true;
    [RemoteSetting("sendAdRevenueEventsToFirebase")] public bool SendAdRevenueEventsToFirebase = true;
    [RemoteSetting("sendCumulativeRevenueEventsToFirebase")] public bool SendCumulativeRevenueEventsToFirebase = true;
    [RemoteSetting("sendEcpmEventsToGameAnalytics")] public bool SendEcpmEventsToGameAnalytics = true;
    [RemoteSetting("sendAdRevenueEventsToGameAnalytics")] public bool SendAdRevenueEventsToGameAnalytics = true;
    [RemoteSetting("sendCumulativeRevenueEventsToGameAnalytics")] public bool SendCumulativeRevenueEventsToGameAnalytics = true;

    // Rewarded videos that are served as interstitials

    [RemoteSetting("fullscreenAdWrapperEnabled")] public bool FullscreenAdWrapperEnabled = true;
    /// <summary>
    /// Counted since the last video. With 2, two requests may go to better paid interstitials; at
    /// the third the count is 2, and a loaded video is taken even if it is worth less. With 0, a
    /// loaded video is taken each time.
    /// </summary>
    [RemoteSetting("fullscreenAdWrapperIntersBeforeForcedRewarded")] public int FullscreenAdWrapperIntersBeforeForcedRewarded = 2;

    // ---- For designers: whether analytics knows the events that the lists above lead to

    /// <summary>An empty list is a choice; a number without its event is a mistake.</summary>
    protected override void Check()
    {
        RevenueEvents[] formats = [BannerEvents, InterstitialEvents, RewardedVideoEvents, AppOpenEvents, MrecEvents];
        // The spreads run the Problem iterators to their end here, so the problems of the three
        // kinds are reported together rather than just the first.
        string[] problems =
        [
            .. Problem(formats.SelectMany(format => format.EcpmThresholds), ValidateEcpmEvents),
            .. Problem(formats.SelectMany(format => format.CumulativeThresholds), ValidateCumulativeRevenueEvents),
            .. Problem(AdImpressionCountEventThresholds, ValidateAdImpressionCountEventThresholds),
        ];
        if (problems.Length > 0) throw new FormatException(string.Join('\n', problems));
    }

    /// <summary>
    /// Yields one text or none. The emptiness test comes before the validation because Validate
    /// answers an empty list with a warning, which would otherwise count as a problem here.
    /// </summary>
    static IEnumerable<string> Problem(IEnumerable<int> thresholds, Func<List<int>, EventCheck> validate)
    {
        // The formats share many numbers: five times 100, 500 and 1000 make 15 thresholds, but 3
        // after Distinct. Without it a missing event would be listed once per format.
        List<int> all = [.. thresholds.Distinct()];
        if (all.Count > 0 && validate(all) is { Valid: false } check) yield return check.Text;
    }

    /// <summary>What the kinds of events are called there.</summary>
    public static class EventLabels
    {
        /// <summary>
        /// Validate puts these into its text about an empty list; they are not names of events.
        /// </summary>
        public const string Ecpm = "eCPM", CumulativeRevenue = "Cumulative Revenue", CumulativeRevenueCount = "Cumulative Revenue Count";
    }

    public static EventCheck ValidateEcpmEvents(List<int> thresholds) => Validate(thresholds, TallyhoUtility.GetECPMEventName, EventLabels.Ecpm, MessageType.Error);

    public static EventCheck ValidateCumulativeRevenueEvents(List<int> thresholds)
    {
        // A cumulative threshold leads to two events, one that carries the sum and one that is
        // merely counted, so both names are looked up. If either check fails, the texts of both
        // are joined.
        var sums = Validate(thresholds, TallyhoUtility.GetCumulativeRevenueEventName, EventLabels.CumulativeRevenue, MessageType.Error);
        var counts = Validate(thresholds, TallyhoUtility.GetCumulativeRevenueCountEventName, EventLabels.CumulativeRevenueCount, MessageType.Warning);
        return sums.Valid && counts.Valid ? sums : new(counts.Valid ? sums.Kind : counts.Kind, $"{sums.Text}\n\n{counts.Text}");
    }

    public static EventCheck ValidateAdImpressionCountEventThresholds(List<int> thresholds) =>
        Validate(thresholds, TallyhoUtility.GetAdImpressionCountEventName, "Ad Impression Count", MessageType.Error);

    /// <summary>
    /// Shared by the public checks, which differ in how a number becomes a name and in how grave a
    /// missing event is.
    /// </summary>
    static EventCheck Validate(List<int> thresholds, Func<int, string> nameOf, string label, MessageType ifMissing)
    {
        if (thresholds.Count == 0) return new(MessageType.Warning, $"The list is empty. Thus, {label} events will not be sent for this ad type.");
        // Without a Tallyho config the lookup gives null, which is not true either, so then all
        // names count as missing.
        var missing = thresholds.Select(nameOf).Where(name => Tallyho.Config?.events.ContainsKey(name) != true).ToArray();
        return missing.Length == 0 ? default : new(ifMissing, "These events are missing in Tallyho.Events:\n" + string.Join('\n', missing));
    }
}
