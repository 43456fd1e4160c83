/*
 * Plays short runs of the game to see when a player is asked for his consent, what his answer
 * starts or holds back, and that a later run remembers it. A run is begun first, then services and
 * settings are put in, and then time is advanced, in seconds with Loop.Advance or in frames with
 * Play.Frame, so that the modules start. The tests share static state with the code they check,
 * such as Run.Network, Web.Fetch and the Told lists, which keep the calls made to an SDK. Where a
 * test begins a second run on the same saves folder, the answers have to come from there.
 */
using System.Net;
namespace QuillmoorGames.Tests;

public class ConsentTests
{
    /// <summary>An analytics service that sends something, and so needs to be allowed to.</summary>
    sealed class Telemetry : IAnalyticsService
    {
        /// <summary>
        /// Turns true in Initialize and nowhere else, so the tests read it as proof that the
        /// service was allowed to start. WhenReady is no such proof, since it reports success at
        /// once, started or not.
        /// </summary>
        public bool Ready { get; private set; }
        public void Initialize() => Ready = true;
        public void WhenReady(Action<InitializationResult> callback) => callback(InitializationResult.Initialized);
        public void SendCustom(string eventName, Dictionary<string, object>? parameters = null) { }
    }

    /// <summary>A consent platform whose player answers when the test says so.</summary>
    sealed class Platform(bool works, bool asks) : IDataUsageConsentService
    {
        /// <summary>
        /// With works false the platform isn't ready, has no area and no map, and reports
        /// FailedToInitialize. The two consent strings don't depend on it.
        /// </summary>
        public bool Ready => works;
        public bool IsConsentRequiredInThisLocation => works;
        public bool ShouldCollectConsent => asks;
        public event Action? BasicConsentFormClosed, AdvancedConsentFormClosed, ConsentUpdated;
        public Area? CurrentArea => works ? Area.California : null;
        /// <summary>
        /// Made once for each platform object, while CurrentArea is worked out at each reading.
        /// "maps" is allowed and "ads" refused; a name that isn't in here, like "other", has to
        /// come out as Unknown and not as No.
        /// </summary>
        public Dictionary<string, bool>? ConsentMap { get; } = works ? new() { ["maps"] = true, ["ads"] = false } : null;
        public string TCString => Tcf;
        /// <summary>
        /// The tests expect the providers 1 and 35 from this: the "x" is passed over, the double 35
        /// counts once, and the 9 behind "dv." is not a yes.
        /// </summary>
        public string ACString => "2~1.x.35.35~dv.9";
        public string CountryCode => "";
        public string RegionCode => "";
        public void Initialize() { }
        public void WhenReady(Action<InitializationResult> callback) => callback(works ? InitializationResult.Initialized : InitializationResult.FailedToInitialize);
        public void LogTCFData() { }
        public void LogACData() { }
        public void ShowBasicConsentForm() { }
        public void ShowAdvancedConsentForm() => AdvancedConsentFormClosed?.Invoke();

        /// <summary>
        /// Plays the player's click. The consent is announced before the form is closed, so whoever
        /// listens for the closing comes second. ShowBasicConsentForm raises nothing by itself,
        /// which keeps the question open until this call.
        /// </summary>
        public void Answer()
        {
            ConsentUpdated?.Invoke();
            BasicConsentFormClosed?.Invoke();
        }
    }

    // Published as an example with the framework: vendors 2, 6 and 8 for the purposes 1 to 3
    const string Tcf = "COvFyGBOvFyGBAbAAAENAPCAAOAAAAAAAAAAAEEUACCKAAA.IFoEUQQgAIQwgIwQABAEAAAAOIAACAIAAAAQAIAgEAACEAAAAAgAQBAAAAAAAGBAAgAAAAAAAFAAECAAAgAAQARAEQAAAAAJAAIAAgAAAYQEAAAQmAgBC3ZAYzUw";

    /// <summary>
    /// Asked anew at each use, so a test with several runs doesn't hold on to what it got in the
    /// first.
    /// </summary>
    static DataUsageConsentManager Module => DataUsageConsentManager.Instance;

    /// <summary>Starts the game's own content, where the modules wait for each other. Nothing but the test answers from the network.</summary>
    static void Start(Func<Task<string>>? network = null, string? saves = null, params object[] services)
    {
        Run.Network = Reachability.LocalNetwork;
        // Without a network function a fetch throws on the spot, instead of handing back a failed
        // task.
        Web.Fetch = _ => (network ?? (() => throw new InvalidOperationException("Nobody should ask")))();
        Play.Real("Empty", saves);
        // Set once Play.Real has begun the run and before time passes, so the address is there
        // when the modules look for it.
        DataUsageConsentManager.Config!.GeoLocationAddress = "https://where.example";
        // What isn't an analytics service is cast to a consent service, so an object that is
        // neither ends here with an InvalidCastException.
        foreach (var service in services)
            if (service is IAnalyticsService analytics) Tallyho.RegisterService(analytics);
            else DataUsageConsentManager.RegisterService((IDataUsageConsentService)service);
        Loop.Advance(1);
    }

    [Fact]
    public void Players_are_asked_nothing_where_nothing_is_sent()
    {
        Start();
        // Ready goes together with Unknown: with no service registered the modules go on without
        // an answer, and none is made up for the player.
        Assert.Equal((true, true, UserResponse.Unknown), (Module.Ready, Tallyho.Instance.Ready, DataUsageConsentManager.UserConsent));
        Assert.Empty(Scenes.All<ConsentPromptViewBase>());
    }

    /// <summary>
    /// The first two answers can be read and give an area. "&lt;html&gt;", "null" and a request
    /// that doesn't end count as a failed lookup: the area is then Safe, yet the question still
    /// appears, and the yes starts the service although the module itself isn't Ready.
    /// </summary>
    [Theory]
    [InlineData("""{ "is_request_in_eea_or_unknown": true }""", Area.EuropeEconomicArea, true)]
    [InlineData("""{ "is_request_in_eea_or_unknown": false }""", Area.Safe, true)]
    [InlineData("<html>", Area.Safe, false)]
    [InlineData("null", Area.Safe, false)]
    [InlineData(null, Area.Safe, false)]
    public void What_sends_something_waits_for_the_players_yes(string? answer, Area area, bool found)
    {
        var (telemetry, saves) = (new Telemetry(), Play.Folder("saves-of-consent"));
        // For null the task belongs to a source that nobody completes, so the lookup neither
        // answers nor fails by itself.
        Start(() => answer != null ? Task.FromResult(answer) : new TaskCompletionSource<string>().Task, saves, telemetry);
        Loop.Advance(8);
        var popup = Scenes.Only<DetailedConsentView>()!;
        Assert.Contains("<link=\"privacy\">", popup.consentText.Value);
        popup.consentText.OnLink.Raise("privacy");
        Assert.StartsWith("# What we know", Scenes.Only<PrivacyPolicyView>()!.Text);
        // Reading the policy is no answer, so the service and the module still wait.
        Assert.False(telemetry.Ready || Module.Ready);
        popup.okButton.Click();
        Loop.Advance(2);
        Assert.Equal((area, !found, true), (DataUsageConsentManager.CurrentArea, DataUsageConsentManager.GeoLocationFetchingFailed, telemetry.Ready));
        Assert.Equal(found, Module.Ready);
        // Nine seconds pass before the click, 1 in Start and 8 here, and two more after it. The
        // range fits a duration that ends with the click, and it means that the question came up
        // in about the first second, even when the lookup hangs.
        Assert.InRange(Module.UserResponseDuration, 8, 10);
        Assert.Empty(Scenes.All<ConsentPromptViewBase>());

        // The folder is the same, but the service is new and the network fails, so only the saved
        // yes can be the reason that no question appears.
        Start(() => Task.FromException<string>(new WebException("gone")), saves, new Telemetry());        // and never again
        Assert.Empty(Scenes.All<ConsentPromptViewBase>());
        Loop.Quit();                                    // saves before the next case empties the folder
    }

    /// <summary>
    /// The second platform fails and has neither map nor area, so the yes for "maps" and the no for
    /// "ads" must come from what the first run kept.
    /// </summary>
    [Fact]
    public void A_platforms_answers_hold_also_when_it_fails_the_next_time()
    {
        var (platform, saves) = (new Platform(works: true, asks: true), Play.Folder("saves-of-platform"));
        Start(platform);
        Assert.False(Module.Ready);
        platform.Answer();
        // No frame lies between the answer and this line: the module has to become ready within
        // the call that raises the events.
        Assert.Equal((true, Area.California), (Module.Ready, DataUsageConsentManager.CurrentArea));
        Check();
        Start(new Platform(works: false, asks: false));
        Check();

        // Hides the outer Start within this test. It runs on an empty configuration and counts in
        // frames, and both runs share the saves.
        void Start(Platform platform)
        {
            Play.Start("{}", saves, Run.Consent);
            DataUsageConsentManager.RegisterService(platform);
            Play.Frame(2);
        }
        static void Check()
        {
            Assert.Equal([UserResponse.Yes, UserResponse.No, UserResponse.Unknown], new[] { "maps", "ads", "other" }.Select(DataUsageConsentManager.GetConsent));
            // Vendor 6 is allowed for the purposes 1 and 3 but not for 4, vendor 7 isn't allowed,
            // and 6 without a purpose is a No too.
            Assert.Equal([UserResponse.Yes, UserResponse.No, UserResponse.No, UserResponse.No],
                new[] { DataUsageConsentManager.GetConsent(6, 1, 3), DataUsageConsentManager.GetConsent(6, 1, 4), DataUsageConsentManager.GetConsent(7, 1), DataUsageConsentManager.GetConsent(6) });
            Assert.Equal([1ul, 35ul], DataUsageConsentManager.AtpMap!);
            // The suffix matters: ul asks for a number of the type that AtpMap holds, not for a
            // vendor. 9 occurs in the ACString but not in that map.
            Assert.Equal(UserResponse.No, DataUsageConsentManager.GetConsent(9ul));
        }
    }

    /// <summary>
    /// Goes through three stages: the first answer reaches the services, the second run asks
    /// nothing and tells them the same, and the opposite answer, given later in that run, takes its
    /// place.
    /// </summary>
    [Theory]
    [InlineData(true, "AnalyticsStorage=Granted", "google_dma eea=1, google_dma ad_personalization=1", "apple_ads install=True")]
    [InlineData(false, "AnalyticsStorage=Denied", "google_dma eea=1, google_dma ad_personalization=0", "apple_ads install=False")]
    public void A_player_in_Europe_is_asked_once_and_the_services_follow_his_answer(bool allows, string firebase, string google, string partner)
    {
        var saves = Play.Folder("saves-of-europe");
        Begin();
        Assert.False(Module.Ready || Tallyho.Instance.Ready);
        Answer(allows);
        Check(allows, firebase, google, partner);
        Begin();
        Assert.Empty(Scenes.All<ConsentLayer>());
        Check(allows, firebase, google, partner);

        DataUsageConsentManager.ShowAdvancedConsentForm();          // he changes his mind
        Answer(!allows);
        Assert.Equal(allows ? UserResponse.No : UserResponse.Yes, DataUsageConsentManager.GetConsent("diWdt4yLB"));
        // Told lists the calls in their order and still holds those of the earlier answer, so the
        // last one of its kind is what counts.
        Assert.Contains($"SetAnalyticsCollectionEnabled({!allows})", Firebase.SDK.Told.Last(told => told.StartsWith("SetAnalytics")));
        CheckReports(!allows);
        Loop.Quit();

        void Begin()
        {
            BeginInEurope(saves);
            Loop.Advance(1);
        }

        static void Check(bool allows, string firebase, string google, string partner)
        {
            Assert.True(Marquee.Instance.Ready);
            Assert.Contains(firebase, Firebase.SDK.Told.Last(told => told.StartsWith("SetConsent")));
            Assert.Contains(Adjust.SDK.Told, told => told.Contains(google));
            Assert.Contains(Adjust.SDK.Told, told => told.Contains(partner));
            // Here the consent must be in the very first call to the SDK, before anything else is
            // asked of it, while for Firebase the last SetConsent decides.
            Assert.Contains($"UserConsent = {(allows ? 1 : 0)}, SubjectToGDPR = 1", AMRSDK.SDK.Told.First());
            CheckReports(allows);
        }
    }

    /// <summary>
    /// Lets no time pass, so the caller can still register services or set delays before the
    /// modules start.
    /// </summary>
    static void BeginInEurope(string? saves = null)
    {
        Run.Network = Reachability.LocalNetwork;
        Play.Real("Empty", saves);
        DataUsageConsentManager.RegisterService(UsercentricsDataUsageConsentService.Instance);
    }

    static void Answer(bool allows)
    {
        // Needs an open ConsentLayer, or there is no button to click. The second that follows
        // gives the answer time to reach the services.
        var layer = Scenes.Only<ConsentLayer>()!;
        (allows ? layer.allowButton : layer.refuseButton).Click();
        Loop.Advance(1);
    }

    // This one has no switch of its own
    static void CheckReports(bool allows)
    {
        // Told grows over the whole run, so the difference is taken. After a yes both events
        // arrive and make 2, after a no neither does.
        var before = GameAnalytics.SDK.Told.Count;
        Tallyho.Service<IGameAnalyticsService>()!.SendDesignEvent("shop");
        Tallyho.Service<IGameAnalyticsService>()!.SendImpressionEvent("unit", "INTER", "net", "place", "c", .1, "DE", "admost", "1", "raw");
        Assert.Equal(allows ? 2 : 0, GameAnalytics.SDK.Told.Count - before);
    }

    /// <summary>It takes longer than all the rest waits for it. Where something is sent, our own question stands there by then.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_platform_that_is_late_asks_as_soon_as_nobody_fights(bool sends)
    {
        BeginInEurope();
        if (sends) Tallyho.RegisterService(new Telemetry());
        QMUtility.LoadConfig<StandInConfig>()!.Answers[OutsideService.Usercentrics] = new() { Delay = 8 };         // and as long for its second answer
        // Two answers of 8 seconds each take 16, so after 14 the platform can't have asked yet. If
        // nothing is sent, Tallyho has gone on without it; otherwise our own question is open and
        // Tallyho waits.
        Loop.Advance(14);
        Assert.Equal((!sends, sends), (Tallyho.Instance.Ready, Scenes.First<DetailedConsentView>() != null));
        // After 20 seconds the platform's two answers are in, but captured input holds its layer
        // back. Once the input is free, one second is enough for the layer to appear and for our
        // own question to give way to it.
        Input.Captured = true;
        Loop.Advance(6);
        Assert.Empty(Scenes.All<ConsentLayer>());
        Input.Captured = false;
        Loop.Advance(1);
        Assert.Empty(Scenes.All<DetailedConsentView>());
        Answer(true);
        Assert.True(Tallyho.Instance.Ready);
        CheckReports(true);
    }

    [Fact]
    public void An_operator_who_has_his_players_consent_can_do_without_the_question()
    {
        var (telemetry, platform) = (new Telemetry(), new Platform(works: true, asks: true));
        Play.Start("{}", null, Run.Consent);
        DataUsageConsentManager.IsConsentStructureBypassed = true;
        DataUsageConsentManager.RegisterService(platform);
        Tallyho.RegisterService(telemetry);
        Play.Heard();
        Play.Frame(2);
        Assert.Contains("WARNING Consent structure has been bypassed. Finishing initialization...", Run.Heard("DataUsageConsentManager"));
        // This No has no effect while the structure is bypassed. Nor has what the platform
        // refused: "ads" is false in its map, and vendor 7 and provider 9 have no consent in its
        // strings, yet each comes out as Yes.
        DataUsageConsentManager.SetUserConsent(UserResponse.No);
        Assert.Equal((true, UserResponse.Yes, true), (Module.Ready, DataUsageConsentManager.UserConsent, DataUsageConsentManager.Allows(telemetry)));
        Assert.Equal([UserResponse.Yes, UserResponse.Yes, UserResponse.Yes], new[] { DataUsageConsentManager.GetConsent("ads"), DataUsageConsentManager.GetConsent(7, 1), DataUsageConsentManager.GetConsent(9ul) });
    }

    /// <summary>An analytics service with a fault of its own.</summary>
    sealed class Faulty(Action start, bool answers = true) : IAnalyticsService
    {
        /// <summary>
        /// Ready stays false and SendsData is false as well, so no question to the player stands
        /// between the fault and its result. The one report it can give is a failure; with answers
        /// false even that is missing, and whoever waits for it must give up on his own.
        /// </summary>
        public bool Ready => false;
        public bool SendsData => false;
        public void Initialize() => start();
        public void SendCustom(string eventName, Dictionary<string, object>? parameters = null) { }

        public void WhenReady(Action<InitializationResult> callback)
        {
            if (answers) callback(InitializationResult.FailedToInitialize);
        }
    }

    /// <summary>
    /// Each case brings its own services, and the empty array marks the one that breaks the
    /// platform instead. The third case registers another service from inside Initialize, that is,
    /// while services are being started.
    /// </summary>
    public static TheoryData<string, object[]> Faults => new()
    {
        { "a service that throws", [new Faulty(() => throw new InvalidOperationException("broken"))] },
        { "a service that never answers", [new Faulty(() => { }, answers: false)] },
        { "a service that brings another", [new Faulty(() => Tallyho.RegisterService(new Faulty(() => { })))] },
        { "a platform that can't ask", [] },
    };

    [Theory, MemberData(nameof(Faults))]
    public void One_faulty_part_doesnt_cost_the_player_his_videos(string fault, object[] services)
    {
        Run.Network = Reachability.LocalNetwork;
        Play.Real("Empty");
        foreach (var service in services) Tallyho.RegisterService((IAnalyticsService)service);
        if (services.Length == 0)
        {
            DataUsageConsentManager.RegisterService(UsercentricsDataUsageConsentService.Instance);
            // Without a layer the platform has nothing to put the question in, and the start must
            // not hang on that.
            QMUtility.LoadConfig<ConsentPlatformAnswers>()!.Layer = null;
        }
        Loop.Advance(20);
        // The fault stands on both sides so that a failure names its case.
        Assert.Equal((fault, true, true, true), (fault, Tallyho.Instance.Ready, Zephyr.Instance.Answered, Marquee.Instance.Ready));
    }

    [Fact]
    public void Where_the_player_cant_be_asked_nothing_is_sent_and_all_the_rest_starts()
    {
        var telemetry = new Telemetry();
        Run.Network = Reachability.LocalNetwork;
        Play.Real("Empty");
        // Without a template there is no question to show. The module ends as FailedToInitialize,
        // the sending service stays shut and the consent Unknown, while Tallyho and Marquee start
        // all the same.
        DataUsageConsentManager.Config!.DefaultPopupTemplate = null;
        Tallyho.RegisterService(telemetry);
        Loop.Advance(5);
        Assert.Equal((false, InitializationResult.FailedToInitialize, UserResponse.Unknown), (telemetry.Ready, Module.State.Value, DataUsageConsentManager.GetConsent("any")));
        Assert.True(Tallyho.Instance.Ready && Marquee.Instance.Ready);
    }

    /// <summary>
    /// The first text is the beginning of Tcf: its 24 characters decode to 18 bytes, but the
    /// content breaks off too early. The second can't be decoded at all. Both have to end in the
    /// same FormatException.
    /// </summary>
    [Theory]
    [InlineData("COvFyGBOvFyGBAbAAAENAPCA")]
    [InlineData("no base 64!")]
    public void A_damaged_consent_string_is_refused(string text) => Assert.Throws<FormatException>(() => ConsentString.Parse(text));
}
