/*
 * Checks how the mediation service chooses among several ad units of one kind, when it pays and
 * what it passes on to the SDK. Start writes the service's settings and the behaviour of each
 * unit, such as its delay, error or revenue, into configs and runs ten frames. The tests then let
 * time pass and read from MaxSdk.SDK.Told which calls the SDK got, in order. Where a time limit is
 * tested, one check lies just before it and one just after, so the limits themselves appear only
 * as a range.
 */
using QuillmoorGames.MarqueeModule.Services.Applovin;
namespace QuillmoorGames.Tests;

/// <summary>The module with a mediation service from outside, whose SDK has the ads that a test gives it.</summary>
public class ApplovinTests
{
    /// <summary>
    /// The arguments are members to be put into JSON objects, not objects themselves. The one
    /// called more stands before Units, so it has to end with a comma.
    /// </summary>
    static void Start(string settings, string units = "", string marquee = "\"AutoLoadBannerAfterInit\": false", string more = "", string sdk = "")
    {
        Run.Network = Reachability.LocalNetwork;
        Play.Start("{}", null, [.. Run.Consent,
            ("assets/Config/ZephyrConfig", """{ "ZephyrConfig": { "AutoInitialize": true } }"""),
            ("assets/Config/MarqueeConfig", $$"""{ "MarqueeConfig": { "AutoInitialize": true, {{marquee}} } }"""),
            ("assets/Config/ApplovinMediationServiceConfig", $$"""{ "ApplovinMediationServiceConfig": { {{settings}} } }"""),
            ("assets/Config/MaxSdkConfig", $$"""{ "MaxSdkConfig": { {{more}} "Units": { {{units}} } } }"""),
            ("assets/Config/StandInConfig", $$"""{ "StandInConfig": { "Answers": { "MAX": { {{sdk}} } } } }"""),
            ("templates/ad", """{ "AdPanel": { "Countdown": "Text" }, "text": "" }""")]);
        // Only frames and no seconds, so the delays of the units have hardly begun when a test
        // starts to count.
        Play.Frame(10);
    }

    /// <summary>
    /// Ends with a comma so that further settings can follow directly.
    /// </summary>
    const string Key = "\"_maxSdkKey\": \"key\", ";
    /// <summary>
    /// The blanks around fast are there on purpose: the unit is called "fast" elsewhere, so the id
    /// must be trimmed before it is used.
    /// </summary>
    const string Videos = Key + "\"_androidRewardedVideoAdUnitID\": \"usual\", \"_androidFastRewardedVideoAdUnitId\": \" fast \"";

    /// <summary>The first value of each such call.</summary>
    static string Told(string call) =>
        string.Join(" ", MaxSdk.SDK.Told.Where(line => line.StartsWith(call + "(")).Select(line => line[(call.Length + 1)..].Split(',', ')')[0]));

    /// <summary>
    /// Five frames are enough for an ad without a panel. "nothing" means that neither callback has
    /// come by then.
    /// </summary>
    static string Show()
    {
        var answer = "nothing";
        Marquee.RewardedVideo.Show(() => answer = "paid", () => answer = "not paid", "Revive");
        Play.Frame(5);
        return answer;
    }

    /// <summary>
    /// With a delay of 3 the usual unit is not asked for at 2.5 seconds but is at 3.5. If the fast
    /// one fails, it is tried again as the usual one joins in. If it never answers, the wait ends
    /// between 9.5 and 10.5 seconds.
    /// </summary>
    [Theory]
    [InlineData("\"Delay\": 3", 2.5, "fast", 1, "fast usual")]
    [InlineData("\"Delay\": 3, \"Error\": \"204\"", 2.5, "fast", 1, "fast fast usual")]
    [InlineData("\"Times\": 0", 9.5, "fast", 1, "fast usual")]
    public void The_fast_unit_loads_alone_until_it_has_answered_or_its_time_is_over(string fast, double early, string first, double later, string then)
    {
        Start(Videos, $$"""
            "fast": { {{fast}} }
            """, "\"AutoLoadRewardedVideoAfterInit\": false");
        Loop.Advance(early);
        Assert.Equal(first, Told("LoadRewardedAd"));
        Loop.Advance(later);
        Assert.Equal(then, Told("LoadRewardedAd"));
        Assert.True(Marquee.RewardedVideo.IsLoaded);
    }

    /// <summary>Who pays most is shown, but not for ever; and never one that has no ad while another has.</summary>
    [Fact]
    public void Units_compete_for_each_show()
    {
        // The usual unit earns more but comes a second late, so the first show falls to the fast
        // one.
        Start(Videos, """ "fast": { "Revenue": 0.002 }, "usual": { "Revenue": 0.005, "Delay": 1 } """);
        var shownFor = "";
        Marquee.RewardedVideo.Shown += ad => shownFor = ad.Tag;
        Assert.Equal("paid", Show());                   // the other isn't there yet
        Loop.Advance(2);
        Assert.Equal("paid", Show());
        // The two minutes run from the second show, the first of the usual unit. This one comes
        // 119 seconds after it and stays with the usual unit; the next, two seconds later, gives
        // the fast one a turn.
        Loop.Advance(119);
        Assert.Equal("paid", Show());
        Loop.Advance(2);
        Assert.Equal("paid", Show());                   // after two minutes
        Loop.Advance(2);
        Assert.Equal("paid", Show());
        Assert.Equal("fast usual usual fast usual", Told("ShowRewardedAd"));
        Assert.Equal("Revive", shownFor);
        // Two shows of the fast unit and three of the usual one: 2 * .002 + 3 * .005.
        Assert.Equal(.019, Marquee.CumulativeRevenue, 6);
    }

    [Theory]
    [InlineData("watched", "", false, "paid")]
    [InlineData("closed early", "", true, "not paid")]
    [InlineData("broken", "\"FailsToShow\": true", false, "not paid")]
    [InlineData("none there", "\"Error\": \"204\"", false, "not paid")]
    public void A_video_pays_only_if_it_was_watched(string what, string unit, bool close, string expected)
    {
        // An empty unit gives an object without members, which stands for a unit that simply
        // works.
        Start(Key + "\"_androidRewardedVideoAdUnitID\": \"usual\"", $$"""
            "usual": { {{unit}} }
            """, more: "\"Panel\": \"ad\",");
        var answer = "nothing";
        Marquee.RewardedVideo.Show(() => answer = "paid", () => answer = "not paid");
        Marquee.RewardedVideo.Show(() => answer = "paid", () => answer = "not paid");          // a second tap costs nobody the reward
        // Some frames lie between the request and the panel; without them there would be nothing
        // to close yet.
        Play.Frame(3);
        if (close) Scenes.Only<AdPanel>()!.Close();
        Loop.Advance(6);
        // The scale must be back at 1 in each row, also where the ad failed or never existed.
        Assert.Equal((what, expected, 1), (what, answer, Time.Scale));
    }

    /// <summary>
    /// A reward may follow the end of the ad by a short while: .3 seconds still count, .7 don't.
    /// Once the caller has been told no, the late reward must not change that.
    /// </summary>
    [Theory]
    [InlineData(.3, "paid")]
    [InlineData(.7, "not paid")]
    public void A_reward_that_is_reported_just_after_the_end_counts(double late, string expected)
    {
        Start(Key + "\"_androidRewardedVideoAdUnitID\": \"usual\"", more: "\"Panel\": \"ad\",");
        var answer = "nothing";
        Marquee.RewardedVideo.Show(() => answer = "paid", () => answer = "not paid");
        Play.Frame(3);
        var ad = new MaxSdkBase.AdInfo("usual", "", "", "", "", "", 0, new(0));
        // Raised by hand while the panel is still up, as the simulated ad wouldn't put its end
        // before its reward.
        MaxSdkCallbacks.Rewarded.OnAdHiddenEvent.Raise("usual", ad);
        Loop.Advance(late);
        MaxSdkCallbacks.Rewarded.OnAdReceivedRewardEvent.Raise("usual", new("", 1), ad);
        Play.Frame(3);
        Assert.Equal((expected, false), (answer, Marquee.RewardedVideo.IsShowing));
    }

    [Fact]
    public void Without_a_key_it_does_not_start_and_with_one_it_passes_on_what_the_player_allows()
    {
        Start("");
        // Without a key the SDK must not even be asked to start.
        Assert.Equal((FailureReason.InvalidConfig, ""), (ApplovinMediationService.Instance.FailureReason, Told("InitializeSdk")));
        Start(Key);
        Assert.Equal(("True", "True"), (Told("SetHasUserConsent"), Told("SetMuted")));
        // A change of consent has to reach the SDK again while the game runs, not only at its
        // start.
        DataUsageConsentManager.ConsentUpdated.Raise();
        Assert.Equal("True True", Told("SetHasUserConsent"));
        Assert.False(Marquee.Interstitial.Enabled);     // has no unit
    }

    /// <summary>
    /// Two banner units and one interstitial, so that a test can see how the interstitial waits for
    /// the banner.
    /// </summary>
    const string Banners = Key + "\"_androidBannerAdUnitID\": \"usual\", \"androidFastBannerAdUnitId\": \"fast\", \"_androidInterstitialAdUnitID\": \"full\"";

    /// <summary>
    /// The interstitial and the usual banner are asked for when the fast banner has answered, here
    /// after 2 seconds, or when the wait for it runs out, somewhere between 4.5 and 5.5.
    /// </summary>
    [Theory]
    [InlineData("\"Delay\": 2", 1.5, 1)]
    [InlineData("\"Times\": 0", 4.5, 1)]
    public void Other_ads_wait_for_the_fast_banner_but_not_for_ever(string fast, double early, double later)
    {
        Start(Banners, $$"""
            "fast": { {{fast}} }
            """, "");
        // Banners are loaded by themselves here, because the empty last argument of Start replaces
        // the setting that turns this off.
        Loop.Advance(early);
        Assert.Equal(("fast", ""), (Told("CreateBanner"), Told("LoadInterstitial")));
        Loop.Advance(later);
        Assert.Equal(("fast usual", "full"), (Told("CreateBanner"), Told("LoadInterstitial")));
        Assert.True(Marquee.Banner.IsShowing);
    }

    [Fact]
    public void Banners_take_turns_and_stay_hidden_when_they_are()
    {
        Start(Banners + ", \"bannerForceSwitchInterval\": 15", """ "fast": { "Revenue": 0.001 }, "usual": { "Revenue": 0.002, "Network": "Google AdMob" } """, "");
        // The id in Data is the unit whose turn it is, also while the banner is hidden.
        string Shown() => Marquee.Banner.Data!.Id;
        Assert.Equal("fast", Shown());
        Loop.Advance(6);
        Assert.Equal("usual", Shown());
        // The usual unit gets a narrower strip because of the network its ads come from: 608 is 95
        // percent of 640.
        Assert.Equal((608, 640), (MaxSdk.GetBannerLayout("usual").Width, MaxSdk.GetBannerLayout("fast").Width));
        Loop.Advance(20);
        Assert.Equal("fast", Shown());
        Marquee.Banner.Hide();
        // The turns go on while the banner is hidden, but a change of unit must not bring it back
        // to the screen.
        Loop.Advance(20);
        Assert.Equal(("usual", false), (Shown(), Marquee.Banner.IsShowing));
    }

    /// <summary>Whichever unit its next ads come from, and also if it was hidden before there was one.</summary>
    [Theory]
    [InlineData("", 1)]
    [InlineData("\"Delay\": 2", 0)]
    [InlineData("\"Times\": 0", 0)]
    public void A_banner_that_the_game_has_hidden_stays_so_until_it_is_shown_again(string fast, int seen)
    {
        Start(Banners, $$"""
            "fast": { "Refresh": 3, {{fast}} }, "usual": { "Refresh": 3, "Delay": 1 }
            """, "");
        var shown = 0;
        // Subscribed after Start, so the show that the first row has already had isn't counted,
        // and from here to the last check but one the count must stay 0.
        Marquee.Banner.Shown += _ => shown++;
        Assert.Equal(seen == 1, Marquee.Banner.IsShowing);
        Marquee.Banner.Hide();
        // Four seconds are past the delay of 2 but short of the limit for a unit that never
        // answers, so only that row has no interstitial yet.
        Loop.Advance(4);
        Assert.Equal(fast.Contains("Times"), Told("LoadInterstitial") == "");           // waits no longer than for one that is seen
        // Time for several refreshes of both units, each of which could show the banner by
        // mistake. The interstitial then tests the same for the end of a full-screen ad.
        Loop.Advance(30);
        Marquee.Interstitial.Show();
        Loop.Advance(5);
        Assert.Equal((0, false, true), (shown, Marquee.Banner.IsShowing, Marquee.Banner.IsLoaded));
        Marquee.Banner.Show();
        Assert.True(Marquee.Banner.IsShowing);
    }

    /// <summary>
    /// Once with two units and once with one, as both ways have to hook up the revenue again after
    /// a Destroy.
    /// </summary>
    [Theory]
    [InlineData(Banners)]
    [InlineData(Key + "\"_androidBannerAdUnitID\": \"usual\"")]
    public void A_banner_that_was_destroyed_and_comes_again_is_paid_for(string settings)
    {
        Start(settings, marquee: "");
        Loop.Advance(2);
        Marquee.Banner.Destroy();
        // Read after the Destroy, so that the difference holds only what the new banner earns: one
        // impression at .005.
        var before = Marquee.CumulativeRevenue;
        Marquee.Banner.Load();
        Loop.Advance(2);
        Assert.Equal((true, .005), (Marquee.Banner.IsShowing, Math.Round(Marquee.CumulativeRevenue - before, 6)));
    }

    [Fact]
    public void Slips_in_what_is_tried_out_are_told()
    {
        // The first row of RemoteValues is right and must raise no complaint: "2.5" is a number
        // while "2,5" is not, and "false" is a truth value while "0" is not.
        Play.Start("{}", null,
            ("assets/Config/ApplovinMediationServiceConfig", """{ "ApplovinMediationServiceConfig": { "_androidRewardedVideoAdUnitID": "videos" } }"""),
            ("assets/Config/MaxSdkConfig", """
                { "MaxSdkConfig": { "Units": {
                  "vidoes": { "Delay": 3 },
                  "videos": { "Error": "no fill" } } } }
                """),
            ("assets/Config/StandInConfig", """{ "StandInConfig": { "Answers": { "Firebsae": { "Delay": 4 }, "Adjust": { "Delay": "4 s" } } } }"""),
            ("assets/Config/RemoteValues", """
                { "RemoteValues": { "Values": {
                  "adsEnabled": "false", "interstitialShowCap": "60", "bannerForceSwitchInterval": "2.5", "androidBannerPlacement": "1", "adsTestDevices": "[]",
                  "interstitialShwoCap": "60",
                  "rewardedVideoInterstitialCap": "long",
                  "bannerInitialPollDelay": "2,5",
                  "autoShowBannerAfterLoad": "0" } } }
                """));
        // Each message gives file, row and column. A wrong unit or remote value is placed at the
        // name of its entry, column 3 here, while the bad delay in StandInConfig is placed at the
        // value itself. Names of units are compared with those in the service's config, hence the
        // hint at "videos".
        Assert.Equal([
            "MaxSdkConfig.json:2:3: no ad unit is called 'vidoes'; did you mean 'videos'?",
            "MaxSdkConfig.json:3:3: expected a number as its Error, found 'no fill'",
            "RemoteValues.json:3:3: no remote setting is called 'interstitialShwoCap'; did you mean 'interstitialShowCap'?",
            "RemoteValues.json:4:3: expected a whole number, found 'long'",
            "RemoteValues.json:5:3: expected a number, found '2,5'",
            "RemoteValues.json:6:3: expected true or false, found '0'",
            "StandInConfig.json:1:35: OutsideService has no 'Firebsae'; did you mean 'Firebase'?",
            "StandInConfig.json:1:84: expected a number, found '4 s'",
        ], Content.Check().Select(problem => problem.Replace("content/assets/Config/", "")).Order(StringComparer.Ordinal));
    }

    /// <summary>These have one unit each. The SDK says late that it has started, and says it twice.</summary>
    [Fact]
    public void Ads_of_the_other_kinds_come_too()
    {
        // The second start must not subscribe to the SDK's events again, or the entries in told
        // would come twice.
        Start(Key + "\"_androidAppOpenAdUnitID\": \"open\", \"_androidMrecAdUnitID\": \"rectangle\"", sdk: """ "Delay": 2, "Times": 2 """);
        Loop.Advance(5);
        var told = new List<string>();
        Marquee.AppOpen.Shown += ad => told.Add($"{ad.Id} for {ad.Tag}");
        Marquee.AppOpen.Closed += _ => told.Add("closed");
        Marquee.Mrec.Shown += ad => told.Add($"{ad.Id} for {ad.Tag}");
        Marquee.Mrec.RevenueDataObtained += (_, revenue) => told.Add($"{revenue.Revenue:0.000}");
        foreach (var format in new IAd[] { Marquee.AppOpen, Marquee.Mrec })
        {
            // Load and Show each get two frames, as their answers don't come within the call.
            format.Load();
            Play.Frame(2);
            format.Show("Map");
            Play.Frame(2);
        }
        // The open ad closes by itself; the rectangle stays and reports its revenue instead.
        Assert.Equal(["open for Map", "closed", "rectangle for Map", "0.005"], told);
        Marquee.Mrec.Destroy();
        Assert.Equal((true, false, "rectangle"), (Marquee.Mrec.IsDestroyed, Marquee.Mrec.IsShowing, Told("DestroyMRec")));
        Marquee.Mrec.Load();
        Marquee.Mrec.Destroy();                         // before it has come
        Play.Frame(2);
        Assert.False(Marquee.Mrec.IsLoaded);
    }

    /// <summary>Between asking for an ad and seeing it some frames go by.</summary>
    [Fact]
    public void An_interstitial_that_stands_in_for_a_video_pays_also_if_the_game_asks_for_one_at_the_same_time()
    {
        Start(Key + "\"_androidInterstitialAdUnitID\": \"full\"");
        var answer = "nothing";
        // There is no unit for videos, so the wish goes to the interstitial.
        MarqueeFullscreenAdWrapper.ShowFullscreenAd(() => answer = "paid", () => answer = "not paid");
        // Asked before the first request has come onto the screen; it must not take the place of
        // the callbacks that wait for the reward.
        Marquee.Interstitial.Show("Level");
        Play.Frame(5);
        Assert.Equal("paid", answer);
    }
}
