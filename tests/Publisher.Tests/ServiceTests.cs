/*
 * Checks what the analytics services pass on to outside SDKs, each of which keeps a list of the
 * calls it was told. Start writes the settings, including how each SDK answers, and begins the
 * run; Told then picks calls by the start of their text. In between, tests send events through the
 * interfaces that Tallyho.Service returns and move time or the network. What is sent too early has
 * to wait in the service and go out once, in order.
 */
using static QuillmoorGames.InitializationResult;
namespace QuillmoorGames.Tests;

/// <summary>What outside services are told, in which order, and what becomes of it when they are late, fail or are silent.</summary>
public class ServiceTests
{
    /// <summary>
    /// The answers are pasted into the JSON as they are, so they must be members such as
    /// "Firebase": { "Delay": 4 }. In "s1;a1" the first part is Firebase's token and the second
    /// Adjust's; "map" has only the first.
    /// </summary>
    static void Start(string answers = "", Reachability network = Reachability.LocalNetwork) =>
        Run.Start(network, configs: [("TallyhoConfig", """{ "AutoInitialize": true, "events": { "shop": "s1;a1", "map": "s2" } }"""), ("AdmostConfig", """{ "AndroidAppId": "me" }"""),
            ("AdjustAnalyticsServiceConfig", """{ "androidAppToken": "me", "partnerSharingDictonary": { "maps": "m1" } }"""), ("StandInConfig", $$"""{ "Answers": { {{answers}} } }""")]);

    static string[] Told(StandIn sdk, string call) => [.. sdk.Told.Where(told => told.StartsWith(call))];

    [Theory]
    [InlineData("at once", "", Initialized, Initialized, true)]
    [InlineData("late", """ "Delay": 4 """, Initializing, Initialized, true)]
    [InlineData("twice", """ "Delay": 1, "Times": 2 """, Initializing, Initialized, true)]
    [InlineData("after the time-out", """ "Delay": 11 """, Initializing, Initialized, true)]
    [InlineData("with an error", """ "Error": "broken" """, FailedToInitialize, FailedToInitialize, false)]
    [InlineData("never", """ "Times": 0 """, Initializing, FailedToInitialize, false)]
    public void What_is_reported_early_is_sent_once_and_in_order_whenever_the_service_answers(string how, string manner, InitializationResult first, InitializationResult last, bool sent)
    {
        // Both SDKs get the same manner. Delay is in seconds and Times is how often the SDK
        // answers: 2 must not send the events twice, and 0 leaves the end to the time-out.
        Start($$""" "Firebase": { {{manner}} }, "GameAnalytics": { {{manner}} } """);
        var (firebase, game) = (Tallyho.Service<IFirebaseAnalyticsService>()!, Tallyho.Service<IGameAnalyticsService>()!);
        Assert.Equal((how, first), (how, FirebaseAnalyticsService.Instance.State.Value));
        firebase.SendLevelStart("level1");
        firebase.SendCustom("shop", new() { ["slot"] = 2 });
        game.SendProgressionEvent(ProgressionStatus.Start, "level1", 50);
        game.SendDesignEvent("shop", new Dictionary<string, object> { ["slot"] = 2 });
        // Fourteen seconds lie beyond both the ten-second time-out and the latest answer, at
        // eleven, so the states are final afterwards.
        Loop.Advance(14);
        // Tallyho becomes ready in each case: a service that fails or is silent doesn't hold up
        // the rest.
        Assert.Equal((how, last, true), (how, FirebaseAnalyticsService.Instance.State.Value, Tallyho.Instance.Ready));
        Assert.Equal(sent ? ["LogEvent(level_start, level_name=level1)", "LogEvent(s1, slot=2)"] : [], Told(Firebase.SDK, "LogEvent"));
        if (how != "with an error") Assert.Equal(sent ? ["NewProgressionEvent(Start, level1, 50)", "NewDesignEvent(shop, slot=2)"] : [], Told(GameAnalytics.SDK, "New"));
    }

    [Fact]
    public void Firebase_gets_only_kinds_of_values_that_it_takes()
    {
        Start();
        Play.Heard();
        // Unsigned numbers keep their bits in the signed type of the same size: 1ul << 63 becomes
        // -9223372036854775808 and uint.MaxValue becomes -1. The bool is left out with an error,
        // but the rest of the event is still sent.
        Tallyho.Service<IFirebaseAnalyticsService>()!.SendLevelEnd("level1", false, new() { ["a"] = 5, ["b"] = 2.5f, ["c"] = true, ["d"] = 1ul << 63, ["e"] = uint.MaxValue });
        Assert.Equal(["LogEvent(level_end, level_name=level1, success=False, a=5, b=2.5, d=-9223372036854775808, e=-1)"], Told(Firebase.SDK, "LogEvent"));
        Assert.Contains("ERROR Parameter c isn't int, float, long, double or string. Thus it won't be sent", Run.Heard("Tallyho-Firebase"));
    }

    [Fact]
    public async Task Adjust_learns_what_was_earned_and_from_whom()
    {
        Start();
        var adjust = Tallyho.Service<IAdjustAnalyticsService>()!;
        adjust.SendInAppPurchaseRevenueEvent("shop", 10, "EUR");
        adjust.SendCustom("map");                       // has no token there
        // Two of five get through: an unknown source, a revenue of zero and NaN are dropped.
        foreach (var (revenue, source) in new[] { (.5, "AppLovin MAX"), (.5, "AdMob"), (.5, "somebody"), (0, "AdMob"), (double.NaN, "AdMob") }) adjust.SendAdRevenue(revenue, "net", "unit", "place", source, "USD");
        // Of the 10 paid, 8.5 is reported, that is 10 × 0.85. Single also proves that "map" sent
        // nothing.
        Assert.Contains("Token = a1, ProductId = , Revenue = (8.5", Assert.Single(Told(Adjust.SDK, "TrackEvent")));
        Assert.Equal(["applovin_max_sdk", "admob_sdk"], Told(Adjust.SDK, "TrackAdRevenue").Select(told => told.Split("Source = ")[1].Split(',')[0]));
        Run.Network = Reachability.None;
        // A change of network is noticed within three seconds, and each change is told just once.
        Loop.Advance(3);
        Run.Network = Reachability.Carrier;
        Loop.Advance(3);
        Assert.Equal(["SwitchToOfflineMode()", "SwitchBackToOnlineMode()"], Told(Adjust.SDK, "Switch"));
        Assert.Equal("Organic", (await adjust.GetAttribution()).trackerName);
        Assert.Contains("SetUserProperty(trackerName, Organic)", Firebase.SDK.Told);
    }

    [Fact]
    public void A_link_from_before_the_game_was_there_is_reported_at_its_first_start()
    {
        // Both runs share this folder, by which the second knows that the link has been reported.
        var saves = Play.Folder("saves-of-links");
        Assert.Contains("(deeplink, game://shop)", Start());
        Assert.DoesNotContain("game://shop", Start());

        string Start()
        {
            Run.Start(saves: saves, configs: [("TallyhoConfig", """{ "AutoInitialize": true, "events": { "onDeeplink": "l1;l1" } }"""),
                ("AdjustAnalyticsServiceConfig", """{ "androidAppToken": "me", "deeplink": true }"""), ("StandInConfig", """{ "DeferredDeeplink": "game://shop" }""")]);
            // Ends the run before the next one opens the same folder. The calls are read
            // afterwards, so those made while quitting count too.
            Loop.Quit();
            return string.Join('\n', Adjust.SDK.Told);
        }
    }

    [Theory]
    [InlineData("AppLovin", "1.2-b", """addImpressionMaxEvent(1.2-b, {"country":"DE","network_name":"net","adunit_id":"unit","adunit_format":"INTER","placement":"place","creative_id":"c","revenue":0.12345679})""")]
    [InlineData("admost", "1.2-b", """addImpressionEvent(admost, 1.2-b, {"network_name":"net","adunit_id":"unit","adunit_format":"INTER","placement":"place","revenue":0.12345679})""")]
    [InlineData("IronSource", "7.3.0-beta", "addImpressionIronSourceEvent(7.3.0, raw)")]
    [InlineData("other", "1", null)]
    public void Impressions_are_reported_in_the_way_of_their_source(string sdk, string version, string? told)
    {
        Start();
        // The source decides the call: AppLovin's has country and creative, admost's has neither,
        // and IronSource's gets the raw data and a version cut at the hyphen, 7.3.0-beta becoming
        // 7.3.0. The revenue .123456789 arrives as 0.12345679.
        Tallyho.Service<IGameAnalyticsService>()!.SendImpressionEvent("unit", "INTER", "net", "place", "c", .123456789, "DE", sdk, version, "raw");
        // Null stands for no call at all, as for an unknown source; two calls would throw.
        Assert.Equal(told, Told(GameAnalytics.SDK, "add").SingleOrDefault());
    }

    [Fact]
    public void Purchases_and_ads_are_told_only_after_the_start()
    {
        // Without a network neither SDK starts, so both reports have to be kept until it is back.
        Start(network: Reachability.None);
        Tallyho.Service<IAdjustAnalyticsService>()!.SendInAppPurchaseRevenueEvent("shop", "coins", 10, "EUR");
        Tallyho.Service<IAdmostAnalyticsService>()!.TrackAdmobRevenue("INTER", .5, "place", "unit");
        Assert.Empty(Adjust.SDK.Told.Concat(AMRSDK.SDK.Told));
        Run.Network = Reachability.LocalNetwork;
        Loop.Advance(3);
        Assert.Contains("ProductId = coins, Revenue = (8.5", Assert.Single(Told(Adjust.SDK, "TrackEvent")));
        Assert.Single(Told(AMRSDK.SDK, "trackAdmob"));
    }

    [Fact]
    public void Admost_knows_its_own_formats_only()
    {
        Start();
        var admost = Tallyho.Service<IAdmostAnalyticsService>()!;
        // MREC is told as BANNER and APPOPEN under its own name. Lower-case "mrec" isn't
        // recognized and sends nothing, so two calls come from three.
        foreach (var format in new[] { "MREC", "mrec", "APPOPEN" }) admost.TrackAdmobRevenue(format, .5, "place", "unit");
        Assert.Equal(["trackAdmobMediationRevenue(BANNER, 0.5, place, unit)", "trackAdmobMediationRevenue(APPOPEN, 0.5, place, unit)"], Told(AMRSDK.SDK, "trackAdmob"));
        Assert.Contains("UserConsent = 1, SubjectToGDPR = 0", Assert.Single(Told(AMRSDK.SDK, "startWithConfig")));
    }
}
