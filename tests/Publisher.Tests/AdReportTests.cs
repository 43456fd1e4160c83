/*
 * Follows the money that ads bring from a fake ad network through Marquee to two fake analytics
 * services. Start registers the Network and then a Recorder for each service; a FakeAd raises its
 * events within Load and Show, and what is made of them ends up as lines in firebase and adjust.
 * Most checks compare these lines, and where whole lists are compared the order counts too.
 */
using System.Reflection;
namespace QuillmoorGames.Tests;

public class AdReportTests
{
    /// <summary>An analytics service that only remembers what it is told.</summary>
    public class Recorder : DispatchProxy
    {
        /// <summary>
        /// Null until Make sets it, because DispatchProxy creates the object through a constructor
        /// without parameters.
        /// </summary>
        public List<string> Told = null!;

        /// <summary>
        /// Calls on the faked interface land here. A Send call becomes one line: its name and those
        /// arguments that are a double or a non-empty string. Whole numbers, enums and dictionaries
        /// are dropped, so no test can see them in the lines.
        /// </summary>
        protected override object? Invoke(MethodInfo? method, object?[]? given)
        {
            if (method!.Name == "WhenReady") ((Action<InitializationResult>)given![0]!)(InitializationResult.Initialized);
            else if (method.Name.StartsWith("Send")) Told.Add($"{method.Name} {string.Join(' ', given!.Where(value => value is double or (string and not "")))}");
            // A null can't be unboxed into a bool, so such methods need a real false.
            return method.ReturnType == typeof(bool) ? false : null;
        }

        public static T Make<T>(List<string> told) where T : class
        {
            // What Create returns both implements T and derives from Recorder. The detour over
            // object is needed because C# has no direct cast from a type parameter to a class.
            var service = Create<T, Recorder>();
            ((Recorder)(object)service).Told = told;
            return service;
        }
    }

    /// <summary>A network whose ads are there at once, and earn what the test says.</summary>
    sealed class Network : IMediationService<IMediationServiceConfig>
    {
        public readonly FakeAd Strip = new("BANNER"), Full = new("INTER"), Video = new("REWARDED");
        public bool Ready => true;
        public bool SendsData { get; set; }
        public string SDKVersion => "1";
        public IMediationServiceConfig ServiceConfig => null!;
        public IAdPartialScreen Banner => Strip;
        public IAdFullScreen Interstitial => Full;
        public IAdFullScreen RewardedVideo => Video;
        public void Initialize() { }
        public void OpenDebugMenu() { }
        public void WhenReady(Action<InitializationResult> callback) => callback(InitializationResult.Initialized);
    }

    /// <summary>
    /// Serves as banner and as full-screen ad alike. The events with empty accessors drop their
    /// subscribers and never fire, so a video's success is told by Closed(true) and not by
    /// Rewarded.
    /// </summary>
    sealed class FakeAd(string format) : IAdFullScreen, IAdPartialScreen
    {
        /// <summary>
        /// Dollars for one show. Load takes the eCPM from it and Show the revenue, so a change
        /// between the two gives an ad whose eCPM and revenue disagree.
        /// </summary>
        public double Earns;
        public int Shows;

        public event Action<AdDTO>? Shown, AdDataObtained;
        public event Action<AdDTO, AdRevenueDTO>? RevenueDataObtained;
        public event Action<bool>? Closed;
        public event Action FailedToLoad { add { } remove { } }
        public event Action Loaded { add { } remove { } }
        public event Action LoadedStatusChanged { add { } remove { } }
        public event Action Clicked { add { } remove { } }
        public event Action FailedToShow { add { } remove { } }
        public event Action Rewarded { add { } remove { } }
        public event Action Hidden { add { } remove { } }
        public event Action Destroyed { add { } remove { } }
        public event Action<AdDTO, AdErrorDTO> ErrorDataObtained { add { } remove { } }

        public bool Enabled => true;
        public bool IsLoaded { get; private set; }
        public bool IsLoading => false;
        public bool IsShowing => false;
        public bool IsDestroyed => false;
        public AdDTO? Data { get; private set; }
        public AdRevenueDTO? RevenueData { get; private set; }
        public AdErrorDTO? ErrorData => null;

        public void Initialize() { }
        public void Hide() { }
        public void Destroy() { }

        public void Load()
        {
            (IsLoaded, Data, RevenueData) = (true, new() { Format = format, Id = format + "1" }, new());
            Data.SetEcpm(Earns);
            AdDataObtained?.Invoke(Data);
        }

        /// <summary>
        /// Needs a Load before it, as Data is null until then. The ad counts as used up before any
        /// event is raised, and Closed comes last, so a listener may load the next ad from there
        /// without disturbing what this one reports.
        /// </summary>
        public void Show(string? adTag = null)
        {
            Shows++;
            IsLoaded = false;
            Data!.Tag = adTag ?? "";
            Shown?.Invoke(Data);
            RevenueDataObtained?.Invoke(Data, RevenueData = new() { Revenue = Earns });
            Closed?.Invoke(true);
        }
    }

    /// <summary>
    /// xUnit makes a new instance of the class for each test and each InlineData row, so the ads
    /// and the lists below start fresh.
    /// </summary>
    readonly Network network = new();
    readonly List<string> firebase = [], adjust = [];

    /// <summary>
    /// An empty marquee leaves a comma before the closing brace, which the reader of the config has
    /// to accept. The banner isn't loaded by itself, which keeps it out of the expected lines.
    /// </summary>
    void Start(double interstitial, double video, string marquee = "", UserResponse answer = UserResponse.Unknown)
    {
        Run.Network = Reachability.LocalNetwork;
        Play.Start("{}", null, [.. Run.Consent, ("assets/Config/ZephyrConfig", """{ "ZephyrConfig": { "AutoInitialize": true } }"""),
            ("assets/Config/MarqueeConfig", $$"""{ "MarqueeConfig": { "AutoInitialize": true, "AutoLoadBannerAfterInit": false, {{marquee}} } }""")]);
        (network.Full.Earns, network.Video.Earns) = (interstitial, video);
        // The earnings and the answer are set before the network is registered: an ad takes its
        // eCPM when it loads, and whether the network may start depends on the answer.
        DataUsageConsentManager.SetUserConsent(answer);
        Marquee.RegisterService(network);
        Tallyho.RegisterService(Recorder.Make<IFirebaseAnalyticsService>(firebase));
        Tallyho.RegisterService(Recorder.Make<IAdjustAnalyticsService>(adjust));
        Loop.Advance(1);
    }

    /// <summary>
    /// Only a network that sends data while the answer is still Unknown is held back. No is an
    /// answer too, and lets it start.
    /// </summary>
    [Theory]
    [InlineData(false, UserResponse.Unknown, true)]
    [InlineData(true, UserResponse.Unknown, false)]
    [InlineData(true, UserResponse.No, true)]
    public void Ads_that_send_data_need_an_answer_from_the_player(bool sendsData, UserResponse answer, bool starts)
    {
        network.SendsData = sendsData;
        Start(1, 1, answer: answer);
        Assert.Equal(starts, Marquee.Interstitial.Enabled);
    }

    [Fact]
    public void What_an_ad_earns_is_told_with_every_threshold_that_it_passes()
    {
        // One show for .6 dollars is 60 cents, past the cumulative mark of 50 but short of 100,
        // and 600 dollars per thousand, past both eCPM marks.
        Start(.6, 0, "\"AdImpressionCountEventThresholds\": [2]");
        Marquee.Interstitial.Show("Level");
        Assert.Equal(["SendCustom inter_loaded", "SendCustom rewarded_loaded",
            "SendCustom ecpmGreaterThan500", "SendCustom ecpmGreaterThan100", "SendAdImpression 0.6 INTER1 INTER USD", "SendCustom cumulativeRevenueGreaterThan50", "SendCustom ad_revenue_total",
            "SendCustom inter_loaded"], firebase);
        Assert.Equal(["SendECPMEvent ecpmGreaterThan500 0.6 USD", "SendECPMEvent ecpmGreaterThan100 0.6 USD", "SendAdRevenue 0.6 INTER1 Level USD",
            "SendECPMEvent cumulativeRevenueGreaterThan50 0.6 USD", "SendCustom cumulativeRevenueCountGreaterThan50"], adjust);

        firebase.Clear();
        network.Full.Earns = 3;                         // nobody pays that much for a thousand
        // The ad on hand was loaded at .6 but now reports 3. The sum goes from .6 to 3.6 dollars,
        // or 360 cents, and passes 100, 200 and 300 in one show. It is also the second impression,
        // which the config set as a threshold.
        Marquee.Interstitial.Show("Level");
        Assert.Equal(["cumulativeRevenueGreaterThan100", "cumulativeRevenueGreaterThan200", "cumulativeRevenueGreaterThan300", "ad_revenue_total", "adimpsx2", "inter_loaded"],
            firebase.Where(line => line.StartsWith("SendCustom")).Select(line => line.Split(' ')[1]));

        firebase.Clear();
        Marquee.Interstitial.Show("Level");
        Assert.Contains("SendCustom ad_error_data", firebase);          // the same sum again

        foreach (var nonsense in new[] { double.NaN, double.PositiveInfinity, -1 })
        {
            network.Full.Earns = nonsense;
            Marquee.Interstitial.Show("Level");
        }
        // This is .6 + 3 + 3: the repeated sum counts although it was reported as an error, while
        // NaN, infinity and -1 add nothing.
        Assert.Equal(6.6, Marquee.CumulativeRevenue, 6);
    }

    [Fact]
    public void Developers_see_the_last_ad_of_each_kind_and_can_show_the_next()
    {
        Start(.6, .2);
        Loop.Advance(6);
        var rows = MarqueeDebugger.Instance.OptionalContainer.Options;
        Assert.Equal(rows.Count, rows.DistinctBy(row => row.Name).Count());
        Value("TestTag").Set("Roof");
        // An ad is loaded by now but none has been shown, so there is no revenue and the text must
        // be empty, not an exception.
        Assert.Equal("", Value("InterstitialRevenue").Text);
        foreach (var name in new[] { "InterstitialShow", "RewardedVideoShow" }) rows.OfType<DebugButton>().Single(row => row.Name == name).Action();
        Assert.Equal((1, 1, "600", "0.2"), (network.Full.Shows, network.Video.Shows, Value("InterstitialEcpmInDollar").Text, Value("RewardedVideoRevenue").Text));
        Assert.Contains(adjust, line => line.Contains("INTER1 Roof"));
        // Reading a text runs the code behind its row, so one that throws fails the test.
        Assert.All(rows.OfType<DebugValue>(), row => _ = row.Text);

        DebugValue Value(string name) => rows.OfType<DebugValue>().Single(row => row.Name == name);
    }

    [Fact]
    public void A_wish_for_a_video_gets_the_ad_that_earns_more_but_a_video_now_and_then()
    {
        Start(.005, .003);
        var paid = 0;
        var shows = new List<string>();
        for (var i = 0; i < 4; i++)
        {
            var before = network.Video.Shows;
            // A wish that fails sets paid to -10, and the wishes left can't bring it back up to 4.
            MarqueeFullscreenAdWrapper.ShowFullscreenAd(() => paid++, () => paid = -10);
            // A FakeAd is through with its show before ShowFullscreenAd returns, so the counter
            // tells at once which kind was used.
            shows.Add(network.Video.Shows > before ? "video" : "interstitial");
        }
        Marquee.Interstitial.Show();                    // nobody is paid for this one
        Assert.Equal(("interstitial interstitial video interstitial", 4), (string.Join(' ', shows), paid));
        Assert.Equal(3, firebase.Count(line => line == "SendCustom ad_format_repurpose"));
    }
}
