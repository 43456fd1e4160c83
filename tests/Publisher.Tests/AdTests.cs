/*
 * Runs the ad module on its simulated mediation service and checks when ads load, show, pay and
 * give way to each other. Start writes the configs and templates, starts the game and lets four
 * seconds pass; the tests then drive Marquee's ads and move the clock with Loop.Advance. With a
 * Panel in the config a full-screen ad lasts some seconds and holds the time, and without one it
 * is over within Show. Run.Network and Time are static, so a test sets them before it relies on
 * them.
 */
namespace QuillmoorGames.Tests;

public class AdTests
{
    /// <summary>Starts the module with simulated ads; the panel is one without a template of its own.</summary>
    static void Start(string ads = "{}", string marquee = "", Reachability network = Reachability.LocalNetwork, string? saves = null)
    {
        // The ads argument is a whole JSON object, while marquee holds only members that are put
        // into one.
        Run.Network = network;
        Play.Start("{}", saves, [.. Run.Consent,
            ("assets/Config/ZephyrConfig", """{ "ZephyrConfig": { "AutoInitialize": true } }"""),
            ("assets/Config/MarqueeConfig", $$"""{ "MarqueeConfig": { "AutoInitialize": true, {{marquee}} } }"""),
            ("assets/Config/DummyMediationServiceConfig", $$"""{ "DummyMediationServiceConfig": {{ads}} }"""),
            ("templates/ad", """{ "AdPanel": { "Countdown": "Text" }, "text": "" }"""), ("templates/strip", """{ "canvas": {}, "AdStrip": { "Strip": "" }, "place": {} }""")]);
        // Long enough for the ads to load and the banner to appear. Tests that count seconds have
        // to add these four.
        Loop.Advance(4);
    }

    /// <summary>
    /// The first column only names the row in a failure. Rows without a panel skip the middle part,
    /// so their callback must have come by the time Show returns.
    /// </summary>
    [Theory]
    [InlineData("watched to its end", """{ "Panel": "ad" }""", false, "paid")]
    [InlineData("closed early", """{ "Panel": "ad" }""", true, "not paid")]
    [InlineData("closed in the last moment", """{ "Panel": "ad", "GiveRewardAfterRewardedVideo": false }""", false, "not paid")]
    [InlineData("can't be shown", """{ "ShowRewardedVideoSuccessfully": false }""", false, "not paid")]
    [InlineData("without a panel", "{}", false, "paid")]
    [InlineData("none on offer", """{ "OfferRewardedVideo": false }""", false, "not paid")]
    public void A_rewarded_video_pays_once_or_says_that_it_did_not(string what, string ads, bool close, string expected)
    {
        Start(ads);
        var told = new List<string>();
        // Neither 0 nor the usual 1, so that the last check proves that the former speed came back
        // and not just any.
        Time.Scale = .5f;
        Marquee.RewardedVideo.Show(() => told.Add("paid"), () => told.Add("not paid"), "Revive");
        if (Scenes.Only<AdPanel>() is { } panel)
        {
            Loop.Advance(3.5);
            // The panel counts on although the scale is 0, and nobody is told anything before the
            // end.
            Assert.Equal((0, "2", true, 0), (Time.Scale, panel.Countdown.Value, Marquee.RewardedVideo.IsShowing, told.Count));
            if (close) panel.Close();
            Loop.Advance(3);
        }
        Assert.Equal((what, expected, .5f), (what, string.Join(", ", told), Time.Scale));
    }

    [Fact]
    public void A_reward_may_lead_to_the_next_video()
    {
        Start();
        var told = new List<string>();
        // Without a panel the video ends inside Show, so the second is asked for while the
        // callback of the first still runs. Both must be through when the outer call returns, as
        // no time passes before the check.
        Marquee.RewardedVideo.Show(() =>
        {
            told.Add("first");
            Marquee.RewardedVideo.Show(() => told.Add("second"), null);
        }, null);
        Assert.Equal(["first", "second"], told);
        Assert.True(Marquee.Banner.IsShowing);          // back after both
    }

    /// <summary>Time stands still as long as one of those who hold it wants it to.</summary>
    [Fact]
    public void Two_ads_at_once_are_one_and_the_game_goes_on_after_it()
    {
        Start("""{ "Panel": "ad" }""");
        var told = new List<string>();
        Marquee.Interstitial.FailedToShow += () => told.Add("no interstitial");
        // The interstitial is refused while the video runs. The second request for a video takes
        // over the one on the screen: the first caller is told no at once, and the second is paid
        // at the end.
        Marquee.RewardedVideo.Show(() => told.Add("first"), () => told.Add("not the first"));
        Marquee.Interstitial.Show("Level");
        Marquee.RewardedVideo.Show(() => told.Add("second"), null);
        Assert.Single(Scenes.All<AdPanel>());
        // A second holder besides the ad. The scale must stay 0 when the ad lets go and return to
        // 1 only with the Release.
        Time.Hold(this);
        Loop.Advance(6);
        Assert.Equal(0, Time.Scale);
        Time.Release(this);
        Assert.Equal((1, "no interstitial, not the first, second"), (Time.Scale, string.Join(", ", told)));
        Marquee.Interstitial.Show("Level");
        Assert.True(Marquee.Interstitial.IsShowing);
        // The banner would come back after the ad, but a Hide during the ad has to win.
        Marquee.Banner.Hide();                          // the game, meanwhile
        Loop.Advance(6);
        Assert.Equal((false, false), (Marquee.Interstitial.IsShowing, Marquee.Banner.IsShowing));
    }

    [Fact]
    public void A_strip_on_the_screen_is_seen_until_it_is_hidden()
    {
        Start("""{ "BannerPicture": "strip", "MrecPicture": "strip" }""");
        Assert.True(Marquee.Banner.IsShowing);
        Marquee.Mrec.Show();
        Assert.Equal(2, Scenes.All<AdStrip>().Count());
        Marquee.Mrec.Destroy();
        Marquee.Banner.Hide();
        // The strips are gone only after a frame has passed.
        Play.Frame();
        Assert.Empty(Scenes.All<AdStrip>());
        Marquee.Banner.Destroy();
        Marquee.Banner.Load();
        // The load is still under way here; its late answer must not put a strip on the screen.
        Marquee.Banner.Destroy();                       // before it has come
        Loop.Advance(4);
        Assert.Empty(Scenes.All<AdStrip>());
    }

    [Fact]
    public void Without_a_network_it_waits_and_the_first_session_still_ends()
    {
        var saves = Play.Folder("saves-of-ads");
        Start(network: Reachability.None, saves: saves);
        Assert.Equal((true, false, FailureReason.NoInternet), (Marquee.FirstSession, Marquee.RewardedVideo.IsLoaded, Marquee.Instance.FailureReason));
        Run.Network = Reachability.LocalNetwork;
        Loop.Advance(6);
        Assert.True(Marquee.RewardedVideo.IsLoaded);

        // The same saves again, and still no network: the earlier run must have recorded its end
        // as first session by itself.
        Start(network: Reachability.None, saves: saves);
        Assert.False(Marquee.FirstSession);
    }

    [Fact]
    public void Failed_loads_are_tried_again_after_longer_and_longer_waits()
    {
        Start("""{ "LoadRewardedVideoSuccessfully": false, "LoadRewardedVideoDelay": 0, "OfferInterstitial": false, "OfferBanner": false }""");
        Loop.Advance(250);
        // The second word from the end is the number of seconds. The waits double up to 64. The
        // first seven make 190 seconds and the eighth lasts until 254, so a longer Advance would
        // add another entry.
        var waits = Play.Heard().Where(line => line.Contains("Retrying to load RewardedVideoAd")).Select(line => line.Split(' ')[^2]);
        Assert.Equal(["2", "4", "8", "16", "32", "64", "64", "64"], waits);
    }

    [Fact]
    public void Interstitials_keep_their_distance_also_from_rewarded_videos_and_over_runs()
    {
        var saves = Play.Folder("saves-of-interstitials");
        const string caps = "\"FirstInterstitialShowCap\": 10, \"InterstitialShowCap\": 30, \"RewardedVideoInterstitialCap\": 60";
        // Of the first cap of 10 seconds Start uses up 4, hence "capped for 6". Ten more seconds
        // let the ad through, which starts the 30, and the rewarded video then raises the wait to
        // 60.
        Start("{}", caps, saves: saves);
        var told = new List<string>();
        Marquee.Interstitial.Shown += ad => told.Add($"shown for {ad.Tag}");
        Marquee.Interstitial.Capped += () => told.Add($"capped for {Math.Round(Marquee.Interstitial.Cooldown)}");
        Marquee.Interstitial.Show("Level");
        Loop.Advance(10);
        Marquee.Interstitial.Show("Level");
        Marquee.Interstitial.Show("Level");
        Marquee.RewardedVideo.Show();
        Marquee.Interstitial.Show("Level");
        Assert.Equal(["capped for 6", "shown for Level", "capped for 30", "capped for 60"], told);
        Assert.True(Marquee.Banner.IsShowing);
        Marquee.Interstitial.NextShowTime = Time.Utc.AddYears(10);     // the clock was wrong
        Loop.Quit();
        Start("{}", caps, saves: saves);
        // Not ten years but 60 seconds at most are kept; the 4 of Start leave about 56, with one
        // second of tolerance.
        Assert.Equal(56, Marquee.Interstitial.Cooldown, 1.0);
    }

    [Fact]
    public void Money_is_told_in_dollars_and_in_cents_per_thousand()
    {
        // .0025 dollars a show make 2.5 dollars or 250 cents per thousand; back again, 500 cents /
        // 100 / 1000 = .005.
        var revenue = new AdRevenueDTO { Revenue = .0025 };
        Assert.Equal((250, 2.5), (revenue.Ecpm, revenue.EcpmInDollar));
        revenue.Ecpm = 500;
        Assert.Equal(.005, revenue.Revenue);
    }
}
