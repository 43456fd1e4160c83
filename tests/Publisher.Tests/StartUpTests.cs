/*
 * Checks how a game gets from its first scene to play, and two modules that matter from then on,
 * the satchel and the rating prompt. The first tests let an initializer or a loading scene start
 * the modules and compare order, progress and events after fixed stretches of simulated time. The
 * satchel's test starts twice on one folder of saves to see what lasts. The rating prompt is
 * worked through its buttons, as a player would.
 */
namespace QuillmoorGames.Tests;

public class StartUpTests
{
    [Fact]
    public void The_games_modules_start_one_after_the_other_and_none_holds_up_the_next()
    {
        App.FindReachability = () => Reachability.None;         // what needs a network fails
        Play.Real("Empty");
        AsyncInitializer[] order = [Vigil.Instance, PrivacyPolicy.Instance, DataUsageConsentManager.Instance, Zephyr.Instance, Marquee.Instance];
        var (answered, done) = (new List<AsyncInitializer>(), 0);
        // Subscribed before the first frame, so that no answer is missed; WhenReady also fires for
        // a module that failed.
        foreach (var module in order) module.WhenReady(_ => answered.Add(module));
        Play.Frame(2);
        Scenes.Only<QMInitialize>()!.OnAllInitializedSuccessEvent += () => done++;
        // A paused game must not stop the start, so its delays can't depend on scaled time.
        Time.Scale = 0;
        Loop.Advance(.2);
        Assert.Empty(answered);
        Loop.Advance(1);
        Assert.Equal(order, answered);
        // The success event comes once although Zephyr failed: it means that all have answered,
        // not that all went well.
        Assert.Equal((1, FailureReason.NoInternet), (done, Zephyr.Instance.FailureReason));
        Assert.True(Satchel.Instance.Ready && Plaudit.Instance.Ready && Marquee.Instance.Ready);        // the ads are our own
        Assert.DoesNotContain(Play.Heard(), line => line.Contains("already started"));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    [InlineData(true, 7), InlineData(true, 1)]          // neither is there: the game opens all the same
    public void A_loading_scene_waits_for_modules_level_and_the_games_own_steps_unless_the_game_wants_to_go(bool patient, int scene = 0)
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        (string, string) Config(string name, string fields = "") => ($"assets/Config/{name}", $$"""{ "{{name}}": { {{fields}} } }""");
        // "Maps" is listed twice and so has to be completed twice. Of the scenes only Yard exists:
        // 1 points to Gone, which has no content, and 7 is beyond the list.
        Play.Start("""{ "Loading": { "GameInitializeManager": {} } }""", null,
            Config("GameConfig", $""" "sceneId": {scene}, "CustomProcesses": ["Maps", "Maps"] """), Config("PrivacyPolicyConfig", "\"Mode\": \"Webpage\""), Config("SatchelConfig"),
            Config("VigilConfig"), Config("PlauditConfig"), Config("VibratorConfig"), Config("DataUsageConsentConfig"), Config("TallyhoConfig"), Config("ZephyrConfig"), Config("MarqueeConfig"),
            ("game", """{ "Scenes": ["Yard", "Gone"] }"""), ("scenes/Yard", "{}"));
        Play.Frame(2);
        var (manager, progress) = (GameInitializeManager.Instance, 0f);
        manager.InitializationProgressChanged += now => progress = now;
        // A step reported this early must still count: it is one of the 11 below.
        manager.OnCustomProcessInitializationCompleted("Maps");         // before the modules start
        Loop.Advance(2);
        manager.OnCustomProcessInitializationCompleted("Music");        // nobody waits for that
        Loop.Advance(1);
        // Eleven of 13 parts are done. The level counts .9 while it waits to be opened, which
        // makes 11.9; still open are the rest of the level and the second "Maps".
        Assert.Equal(("Test", 11, 11.9f / 13), (Scenes.Current.Name, manager.InitializationProgress, progress));
        // The last step makes it 13 of 13. LoadGame opens the level without that step, so progress
        // ends at 12 of 13.
        if (patient) manager.OnCustomProcessInitializationCompleted("Maps");
        else manager.LoadGame();
        Loop.Advance(1);
        Assert.Equal(("Yard", patient ? 1 : 12f / 13, true), (Scenes.Current.Name, progress, GameInitializeManager.IsReady));
    }

    [Fact]
    public void The_start_is_timed_even_if_the_first_level_is_there_before_the_modules_start()
    {
        Play.Start("{}", null, ("assets/Config/VigilConfig", """{ "VigilConfig": {} }"""), ("scenes/Yard", "{}"));
        Play.Frame(2);
        Scenes.Load("Yard");
        Loop.Advance(1);
        // Yard was loaded before Vigil could notice it. However the tracking ends, the load of
        // Test that follows must not end it a second time.
        Vigil.Instance.Initialize();
        Scenes.Load("Test");
        Loop.Advance(1);
        Assert.Single(Play.Heard(), line => line.Contains("Stopping tracking startup"));
    }

    [Fact]
    public void A_satchel_holds_what_its_items_allow_and_keeps_it()
    {
        var saves = Play.Folder("saves-of-satchel");
        Start(saves, """{ "id": "rope", "title": "Rope", "maxQuantity": 3 }""");
        var told = new List<string>();
        Satchel.ItemAdded += (id, count) => told.Add($"+{count} {id}");
        Satchel.ItemRemoved += (id, count) => told.Add($"-{count} {id}");
        Satchel.AddItem("rope", 5);
        // The satchel already holds the three ropes allowed, so nothing is added and no event is
        // raised.
        Satchel.AddItem("rope", 5);
        Assert.True(Satchel.IsMaxCapacity("rope"));
        // A negative count removes as many as its positive one: the event says 1.
        Satchel.RemoveItem("rope", -1);
        Satchel.AddItem("coin", int.MaxValue);
        // Coins have no maximum of their own, so int.MaxValue is the limit; adding to it must not
        // overflow.
        Satchel.AddItem("coin", int.MaxValue);
        // Setting a quantity raises an event with the difference: 2147483647 - 7 = 2147483640
        // removed.
        Satchel.SetOwnedQuantity("coin", 7);
        Satchel.AddItem("moon", 1);                     // no such thing
        Assert.Equal(["+3 rope", "-1 rope", "+2147483647 coin", "-2147483640 coin"], told);

        // The string "null" leaves the rope out of the database. Its saved quantity then reads as
        // 0, while the coins come back from the saves.
        Start(saves, "null");                           // ropes are gone from the game
        Assert.Equal((7, 0, false), (Satchel.GetOwnedQuantity("coin"), Satchel.GetOwnedQuantity("rope"), Satchel.HasItem("moon")));

        static void Start(string saves, string rope) => Run.Start(saves: saves, configs: ("SatchelConfig",
            $$"""{ "AutoInitialize": true, "itemDatabase": { "coin": { "id": "coin", "title": "Coin" } {{(rope == "null" ? "" : $", \"rope\": {rope}")}} } }"""));
    }

    /// <summary>
    /// Four stars lead to the store and three don't, but both end the asking for good. With 0 the
    /// player asks to be left for later and may be asked again, as in the case without a store
    /// page.
    /// </summary>
    [Theory]
    [InlineData("", 5, false, false)]
    [InlineData("https://store.example/brindle", 3, false, true)]
    [InlineData("https://store.example/brindle", 4, true, true)]
    [InlineData("https://store.example/brindle", 0, false, false)]
    public void Only_those_who_like_the_game_are_sent_to_its_store_and_nobody_is_asked_twice(string page, int stars, bool sent, bool never)
    {
        Play.Real("Empty");
        Play.Frame(2);
        var (opened, dismissed) = (new List<string>(), 0);
        App.OpenPage = opened.Add;
        Plaudit.Config!.ReviewPage = page;
        Plaudit.RequestJudgement(() => dismissed++);
        // There may be no prompt at all; the dismissal must be called once even then, or a waiting
        // game would hang.
        if (Scenes.Only<StarredRatingPrompt>() is { } prompt)
        {
            // Rating is locked until a star has been chosen.
            Assert.False(prompt.rateButton.Interactable);
            if (stars > 0) prompt.starButtons[stars - 1].button.Click();
            (stars > 0 ? prompt.rateButton : prompt.askLaterButton).Click();
            Loop.Advance(1);
        }
        Assert.Equal((sent ? 1 : 0, 1, never), (opened.Count, dismissed, Plaudit.DontAskAgain));
        Assert.Empty(Scenes.All<StarredRatingPrompt>());
    }
}
