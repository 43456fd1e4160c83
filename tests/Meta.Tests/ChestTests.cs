/*
 * Plays scenes with chests, built from small pieces of JSON, and checks what a player finds after
 * pressing, waiting, watching videos and leaving. Begin starts the scene with the slots,
 * BeginSpoils the one where some of several chests may be chosen. Both use the same saves, so
 * calling them again within a test is a restart, after which systems and slots have to be fetched
 * anew. What chests give is gathered as text in `heard`, across restarts, and States shows the
 * slots as one line. Loop.Advance lets the locks run on, in seconds, and Play.Frame lets windows
 * appear or go.
 */
using Brindle.Meta;
namespace Brindle.Tests;

public class ChestTests
{
    /// <summary>
    /// Two ordinary slots and one that a video opens for 60 minutes, hence three words in States.
    /// One lock runs at a time, chests drop in turn (Small, Large, Small and so on) and an opening
    /// takes two knocks.
    /// </summary>
    const string Scene = """
        { "Chests": {
          "BWK_ChestSystem": {
            "allChestDatas": "All", "chestDropper": "", "chestSlotsParent": "Slots", "RVOfferScreenParent": "Above", "chestOpeningAnimTemplateParent": "Above", "IntervalChangeInfoParent": "Above",
            "defaultChestSlotTemplate": "slot", "RVOfferScreenTemplate": "window", "SlotOfferTemplate": "window", "ChestContentTemplate": "content", "chestOpeningAnimTemplate": "window",
            "IntervalChangeInfoTemplate": "window", "IntervalChestReadyTemplate": "window", "maxDefaultSlotsNumber": 2, "maxTemporarySlotsNumber": 1, "temporarySlotTimerInMinutes": 60, "canOpenMultipleChests": false, "sequentialChestDropping": true, "spawnIntervalChangeInfoOnNewInterval": false, "constantMultipleClicksToOpen": true, "constantMultipleClicksnNeeded": 2,
          },
          "BWK_ChestDropper": { "chestDropGroup": { "PossibleChests": ["Small", "Large"] } },
          "children": { "Slots": {}, "Above": {} },
        } }
        """;

    /// <summary>
    /// Small opens in one minute, is earned in two steps and gives Money 100. Large takes two
    /// minutes and one step, and gives two of its three contents: Dust has a DropRate of 0, so it
    /// comes only where everything is handed out. The window template carries all the views on one
    /// object and they share the buttons A, B and C, so what a letter does depends on the view that
    /// was opened: A closes an offer but knocks on a chest.
    /// </summary>
    static readonly (string, string)[] Files =
    [
        ("assets/dot", """{ "Sprite": "ink: disc 32 32 9" }"""),
        ("assets/All", """{ "BWK_AllChestDatas": { "ChestDatas": ["Small", "Large"] } }"""),
        ("assets/Small", """{ "BWK_ChestData": { "chestName": "Small", "chestID": 1, "timerInMinutes": 1, "intervalNeededToOpen": 2, "intervalRequireRV": false, "chestStateSprites": ["dot", "dot", "dot"], "Contents": [{ "Name": "Money", "Amount": 100, "Sprite": "dot" }] } }"""),
        ("assets/Large", """{ "BWK_ChestData": { "chestName": "Large", "chestID": 2, "timerInMinutes": 2, "intervalNeededToOpen": 1, "contentOpenAmount": 2, "chestStateSprites": ["dot", "dot", "dot"], "Contents": [{ "Name": "Gold", "Amount": 1, "Sprite": "dot" }, { "Name": "Gold", "Amount": 1, "Sprite": "dot" }, { "Name": "Dust", "Amount": 9, "Sprite": "dot", "DropRate": 0 }] } }"""),
        ("templates/slot", """{ "button": {}, "children": { "I": { "image": {} }, "T": { "text": "" }, "S": { "slider": {} } }, "BWK_ChestSlot": { "Press": "", "chestImage": "I", "slotCountDownGO": "T", "countdownText": "T", "countdownBar": "S", "StartHint": "T", "StartTime": "T", "OpenHint": "T", "rvImage": "T" } }"""),
        ("templates/mark", """{ "slider": {} }"""),
        ("templates/content", """{ "children": { "I": { "image": {} }, "T": { "text": "" } }, "BWK_ChestContentUI": { "Icon": "I", "Name": "T", "Amount": "T", "dropchancesText": "T" } }"""),
        ("templates/last", """{ "template": "window", "ChestOfferView": { "Close": "B", "Later": "A" } }"""),
        ("templates/window", """
          { "children": { "I": { "image": {} }, "T": { "text": "" }, "S": { "slider": {} }, "A": { "button": {} }, "B": { "button": {} }, "C": { "button": {} } },
          "ChestOfferView": { "Left": "S", "Chest": "I", "Rarity": "T", "Name": "T", "HowMany": "T", "Rewards": "T", "Close": "A" }, "ChestEarnedView": { "Chest": "I", "Name": "T", "Rarity": "T", "Empty": "I", "HowMany": "T", "Rewards": "T", "Video": "T", "Close": "A", "Open": "B" },
          "ChestProgressView": { "Empty": "I", "Full": "I", "Share": "T" }, "ChestChoiceView": { "Press": "A", "Chest": "I", "Rewards": "T", "Rays": "T" },
          "ChestOpeningView": { "Chest": "I", "Rarity": "T", "Name": "T", "Knocks": "T", "KnockMark": "mark", "Knock": "A", "Skip": "C", "Done": "B", "Rewards": "T", "Stage": "" }, "BWK_ChestOpeningAnimControl": { "Stand": "I" } }
          """),
    ];

    /// <summary>
    /// xUnit creates the class anew for each test, so saves and `heard` are shared by the restarts
    /// within a test but not between tests.
    /// </summary>
    readonly string saves = Shop.Saves();
    readonly List<string> heard = [];

    /// <summary>
    /// `all` is added behind the files as a second assets/All and has to win over the first.
    /// `trial` switches saving and loading off by putting one more setting in front of
    /// allChestDatas.
    /// </summary>
    BWK_ChestSystem Begin(string? all = null, bool trial = false)
    {
        Play.Start(trial ? Scene.Replace("\"allChestDatas\"", "\"turnOffSaveLoad\": true, \"allChestDatas\"") : Scene, saves, all == null ? Files : [.. Files, ("assets/All", all)]);
        Play.Frame();
        var chests = Scenes.Only<BWK_ChestSystem>()!;
        // Puts the contents of one opening into one entry, such as "Gold 1+Gold 1", so the number
        // of entries is the number of openings.
        chests.OnChestOpenEvent += (content, _) => heard.Add(string.Join('+', content.names.Zip(content.amounts, (name, amount) => $"{name} {amount}")));
        chests.NoChestSlotsAvailableEvent += _ => heard.Add("full");
        return chests;
    }

    static void Press(int slot)
    {
        Scenes.All<BWK_ChestSlot>()[slot].Press.Click();
        Play.Frame(2);
    }

    /// <summary>
    /// Finds offers as well as openings, since a ChestOpeningView sits on every window made from
    /// the shared template; the last one is the newest. The 30 frames before each click keep the
    /// clicks apart.
    /// </summary>
    static void Click(string button, int times = 1)
    {
        for (var i = 0; i < times; i++)
        {
            Play.Frame(30);
            Scenes.All<ChestOpeningView>()[^1].Object.Find(button)!.Get<Button>()!.Click();
        }
        Play.Frame();
    }

    static string States => string.Join(' ', Scenes.All<BWK_ChestSlot>().Select(slot => slot.chestState));

    /// <summary>Knocks that go on after it is open don't open it again.</summary>
    [Fact]
    public void One_lock_opens_at_a_time_and_goes_on_while_nobody_plays()
    {
        var chests = Begin();
        chests.DropAChest();
        chests.DropAChest();
        Press(0);
        Press(1);                                       // an offer, since the other one is opening
        Click("A");
        Assert.Equal("OnCountdown Idle Empty", States);
        Loop.Advance(30);

        // Half of Small's minute is over at the restart. The 61 seconds below finish it but are
        // too few for Large, which needs two minutes and starts only when Small is done.
        Begin();
        Assert.Equal("OnCountdown Idle Empty", States);
        Loop.Advance(61);
        Assert.Equal("ReadyToOpen OnCountdown Empty", States);                  // the next one starts by itself
        Press(0);
        // Two knocks would do. The other three must not bring the money again.
        Click("A", times: 5);
        Assert.Equal(["Money 100", "Empty OnCountdown Empty"], [.. heard, States]);
    }

    [Fact]
    public void Locks_open_one_after_the_other_while_nobody_plays()
    {
        var chests = Begin();
        for (var i = 0; i < 2; i++) chests.DropAChest();
        // The saved time is when the lock ends, here three minutes ago. Large is counted from that
        // moment and not from the restart, so its two minutes are over too.
        SavedTime.Write("Chests Chest Slots 0 chestScheduledTime", Time.Local.AddMinutes(-3));
        Begin();
        Assert.Equal("ReadyToOpen ReadyToOpen Empty", States);
    }

    /// <summary>Remote values come when the locks that opened meanwhile have long been set.</summary>
    [Fact]
    public void Locks_keep_the_length_of_their_variant_over_a_restart()
    {
        // The variants are listed with Large first, while ChestDatas begins with Small, so they
        // have to be matched by chestID and not by their place.
        static string Variants(int chest, int minutes) => $$"""{ "chestID": {{chest}}, "possibleChestValues": [{ "timerInMinutes": 1 }, { "timerInMinutes": {{minutes}} }] }""";
        var all = $$"""{ "BWK_AllChestDatas": { "ChestDatas": ["Small", "Large"], "PossibleChestDatas": [{{Variants(2, 20)}}, {{Variants(1, 10)}}] } }""";
        var chests = Begin(all);
        // Variant 1 gives Small 10 minutes and Large 20. Only this session is told so; the
        // restarts below have to know it from the saves.
        chests.allChestDatas.AssignABTestValue(1);
        for (var i = 0; i < 2; i++) chests.DropAChest();
        Begin(all);
        // Small's usual minute is over, so a lock that had fallen back to it would be open by now.
        Loop.Advance(61);
        Assert.Equal("OnCountdown Idle Empty", States);

        // Small ended three minutes ago and Large began then. With 20 minutes it still has 17 to
        // go, with its usual two it would be ready.
        SavedTime.Write("Chests Chest Slots 0 chestScheduledTime", Time.Local.AddMinutes(-3));
        Begin(all);
        Assert.Equal("ReadyToOpen OnCountdown Empty", States);
    }

    [Theory]
    [InlineData(false, "ReadyToOpen")]
    [InlineData(true, "Empty")]
    public void Chests_wait_for_ever_unless_a_designer_wants_it_otherwise(bool expire, string after)
    {
        var chests = Begin();
        (chests.destroySlottedIntervalChestAfterTime, chests.destroySlottedIntervalChestAfterTimeInMinutes) = (expire, 2);
        chests.DropAChest();
        // Small is ready after 60 seconds and may then lie for two minutes, that is until second
        // 180. At 120 it must still be there; the 62 seconds below lead to 182, where it is gone
        // if chests expire.
        Loop.Advance(2 * 60);
        Assert.Equal("ReadyToOpen Empty Empty", States);
        Loop.Advance(62);
        Assert.Equal(after + " Empty Empty", States);
    }

    [Fact]
    public void Trials_neither_find_nor_touch_what_is_saved()
    {
        Begin().DropAChest();
        // The second round shows that the first trial left nothing behind for the next one.
        for (var run = 0; run < 2; run++)
        {
            var trial = Begin(trial: true);
            Assert.DoesNotContain(Scenes.All<BWK_ChestSlot>(), slot => slot.isOccupied);
            trial.DropAChest();
            trial.DropAChest();
        }
        Begin();
        // Just the one chest from before the trials: neither have their four been saved nor has it
        // been lost.
        Assert.Equal([true, false], Scenes.All<BWK_ChestSlot>().Take(2).Select(slot => slot.isOccupied));
    }

    [Fact]
    public void A_chest_is_seen_in_its_slot_when_an_animation_elsewhere_has_brought_it()
    {
        var chests = Begin();
        chests.useExternalAnimForChestSlotting = true;
        chests.DropAChest();
        Play.Frame(2);
        var slot = Scenes.All<BWK_ChestSlot>()[0];
        // The slot is taken from the moment of the drop, so no other chest can get it, but its
        // picture stays hidden until the animation reports its end.
        Assert.Equal((true, false), (slot.isOccupied, slot.chestImage.Object.Active));
        chests.ExternalSlottingAnimCompleted();
        Play.Frame(2);
        Assert.True(slot.chestImage.Object.Active);
    }

    [Fact]
    public void Where_slots_have_no_locks_a_video_opens_what_is_in_them()
    {
        var chests = Begin();
        // No lock runs in this mode: the chest is ready at once, and pressing it leads to a video
        // instead of an opening.
        chests.intervalBased = true;
        chests.DropAChest();
        Press(0);
        Assert.Equal("ReadyToOpen Empty Empty", States);
        chests.RVSuccesful();
        Click("A", times: 2);
        Assert.Equal(["Money 100", "Empty Empty Empty"], [.. heard, States]);
    }

    [Fact]
    public void A_video_opens_at_once_and_doubles_once()
    {
        var chests = Begin();
        chests.DropAChest();
        chests.DropAChest();
        Press(0);
        Press(1);
        // The last slot pressed was the second, so the video opens Large and not Small. The next
        // call has no question to answer and must do nothing.
        chests.RVSuccesful();
        chests.RVSuccesful();
        Click("A", times: 2);
        Assert.Equal(["Gold 1+Gold 1"], heard);
        // After the contents are out a video gives them once more. The second one finds nothing
        // left to double.
        chests.RVSuccesful();
        chests.RVSuccesful();
        Assert.Equal(["Gold 1+Gold 1", "Gold 1+Gold 1"], heard);
    }

    [Fact]
    public void Who_leaves_before_it_is_open_finds_it_again_once()
    {
        Begin().DropAChest();
        Press(0);
        Loop.Advance(61);
        Press(0);
        // One knock of two, so the chest is neither closed nor has it given anything when he
        // leaves.
        Click("A");
        Begin();
        // The opening comes back by itself, without a press on the slot.
        Play.Frame();
        Click("A", times: 2);
        Begin();
        Play.Frame();
        // Holds for windows of any kind, since those made from the shared template carry this
        // view.
        Assert.Empty(Scenes.All<ChestOpeningView>());
        Assert.Equal(["Money 100", "Empty Empty Empty"], [.. heard, States]);
    }

    /// <summary>Then all comes out that is in it.</summary>
    [Fact]
    public void A_chest_without_a_slot_can_still_be_opened_for_a_video()
    {
        var chests = Begin();
        for (var i = 0; i < 2; i++) chests.DropAChest();
        // Both slots are taken, so this chest is offered for a video, and "full" is heard.
        chests.chestDropper.DropChestWithName("Large");
        chests = Begin();                               // who leaves without an answer is asked again
        chests.RVSuccesful();
        // He leaves between the video and the knocks. The opening was saved, so it returns without
        // a second video.
        chests = Begin();
        Play.Frame();
        Click("A", times: 2);
        Assert.Equal(["full", "Gold 1+Gold 1+Dust 9"], heard);
        Click("B");
        Press(2);                                       // a video opens the third slot for a while
        chests.RVSuccesful();
        chests.DropAChest();
        // The chest that came last lies in the third slot, which only the video has opened.
        Assert.Equal("OnCountdown Idle Idle", States);
    }

    [Fact]
    public void Nobody_is_offered_another_place_while_there_is_room()
    {
        var chests = Begin();
        // In the first round both slots are free, so neither the press nor the video opens the
        // third. The chests dropped at the end of that round fill them, and in the second round
        // the same steps do open it.
        foreach (var full in (ReadOnlySpan<bool>)[false, true])
        {
            Press(2);
            chests.RVSuccesful();
            Assert.Equal(full, Scenes.All<BWK_ChestSlot>()[2].isActive);
            for (var i = 0; i < 2; i++) chests.DropAChest();
        }
    }

    [Fact]
    public void While_there_are_no_videos_the_place_that_takes_one_is_open()
    {
        var chests = Begin();
        Videos.Offered = false;
        // One chest more than the ordinary slots can hold. Without videos the third slot takes it
        // as if it were open.
        for (var i = 0; i < 3; i++) chests.DropAChest();
        Assert.Equal("OnCountdown Idle Idle", States);
        Videos.Offered = true;
        Assert.Equal("OnCountdown Idle Idle", States);  // and what he put there stays
    }

    /// <summary>Escape gives nothing up: the chest is offered again when he looks at the others, and gets the next free slot.</summary>
    [Fact]
    public void The_last_offer_can_be_put_off()
    {
        var chests = Begin();
        // This template has a Later button next to Close, which the usual window lacks.
        chests.IntervalChestYouWillLoseTemplate = new(Template.Find("last")!);
        for (var i = 0; i < 3; i++) chests.DropAChest();
        Play.Frame();
        // Putting off must work more than once. Single also makes sure that looking at the slots
        // brings one offer and not two.
        for (var i = 0; i < 2; i++)
        {
            Scenes.All<ChestOfferView>().Single().Later!.Click();
            Play.Frame();
            Assert.Empty(Scenes.All<ChestOfferView>());
            chests.OpenSlots();
            Play.Frame();
        }
        Scenes.All<ChestOfferView>().Single().Later!.Click();
        // Small is now ready and Large begins. Once Small is opened and its window closed, the
        // first slot is free for the chest that was put off, which waits there as Idle.
        Loop.Advance(61);
        Press(0);
        Click("A", times: 2);
        Click("B");
        Assert.Equal(["full", "Money 100", "Idle OnCountdown Empty"], [.. heard, States]);
    }

    [Fact]
    public void Chests_without_a_slot_wait_for_each_other()
    {
        var chests = Begin();
        for (var i = 0; i < 2; i++) chests.DropAChest();
        // Large and then Small find no slot. Both have to be kept, in this order, while only one
        // can be offered at a time.
        for (var i = 0; i < 2; i++) chests.chestDropper.DropChestWithName(i == 0 ? "Large" : "Small");
        chests.SetChestInterval(1);
        chests.SetChestInterval(2);
        chests.InitializeIntervalBasedChest();          // another window takes the place of the offer
        for (var i = 0; i < 2; i++)
        {
            chests = Begin();
            chests.RVSuccesful();
            Play.Frame();
            Click("A", times: 2);
            Click("B");
        }
        // Both waiting chests have been opened by now, so one more restart and one more video must
        // bring nothing.
        Begin().RVSuccesful();
        Assert.Equal(["full", "full", "Gold 1+Gold 1+Dust 9", "Money 100"], heard);
    }

    /// <summary>Somebody presses whatever there is, watches videos, stays away and comes back. Each chest is opened once, or still there.</summary>
    [Fact]
    public void No_chest_is_lost_or_comes_twice() => Whim.Try(6, whim =>
    {
        Shop.Saves();
        // `came` counts the chests that he was given and `opened` those that gave their contents.
        // `quiet` decides for the whole run whether the system asks only once, which changes when
        // an earned chest is put away.
        var (came, opened, quiet) = (0, 0, whim.Below(2) == 0);
        var chests = Again();
        for (var i = 0; i < 200; i++)
        {
            whim.Do(("leave", () => chests = Again()), ("wait", () => Loop.Advance(whim.Below(90))), ("video", chests.RVSuccesful), ("look", chests.InitializeIntervalBasedChest), ("step", Step), ("drop", Drop), ("put away", chests.PutEarnedAway),
                ("press", () => Press(whim.Below(3))), ("press", () => Press(whim.Below(3))), ("knock", Knock));
            Play.Frame(2);
            // Chests without a slot are saved in one text, parted by spaces. A chest whose opening
            // has begun is kept under a key of its own.
            var waiting = Preferences.GetText("Chests Offered").Split(' ', StringSplitOptions.RemoveEmptyEntries).Length + (Preferences.Has("Chests Opening") ? 1 : 0);
            // The balance after each step: five chests that came may be two opened, one waiting
            // and two in slots. If the left side is larger a chest was lost, if the right side is
            // larger one was counted or given twice.
            Assert.Equal(came, opened + Earned + waiting + Scenes.All<BWK_ChestSlot>().Count(slot => slot.isOccupied));
        }
        // A run in which hardly anything was opened would keep the balance without proving much.
        Assert.True(opened > 3);

        // Every restart makes a new system, so the counter and the setting have to be attached to
        // it again.
        BWK_ChestSystem Again()
        {
            var system = Begin();
            system.ChestOpenedEvent += () => opened++;
            system.asksOnce = quiet;
            return system;
        }
        void Step()
        {
            // When the system asks only once, the next step puts a full chest away and begins the
            // following one. If that is Large, its single step fills it at once: Earned is 1
            // before and after, yet a chest has come. Taking 0 for `before` makes the difference
            // 1.
            var putAway = quiet && (Preferences.GetInt("Chests Interval Chest ID") == 2 || Scenes.All<BWK_ChestSlot>().Exists(slot => slot.IsFree));
            var before = putAway ? 0 : Earned;          // then the next one begins
            // One more than the last count heard, because a count that was heard before is not
            // taken as a step.
            chests.SetChestInterval(Preferences.GetInt("Chests Chest Level Interval Index") + 1);
            came += Earned - before;
        }
        void Drop()
        {
            // Half of the drops are left out, so that the slots aren't full all the time.
            if (whim.Below(2) == 0) return;
            chests.DropAChest();
            // Counted even if no slot is free, since the chest then waits among the offered ones.
            came++;
        }
        void Knock()
        {
            // As other windows carry this view too, the mark for a knock is what tells a real
            // opening from them.
            if (Scenes.All<ChestOpeningView>().LastOrDefault(view => view.Object.Find("T/mark") != null) is not { } opening) return;
            // Two knocks and then Done. B is left alone while the opening is still saved as
            // unfinished.
            foreach (var button in "AAB")
            {
                Play.Frame(20);
                if (button == 'A' || !Preferences.Has("Chests Opening")) opening.Object.Find($"{button}")?.Get<Button>()!.Click();
            }
        }
    });

    /// <summary>1 if the next one is full: Small takes two steps, Large one.</summary>
    static int Earned => Preferences.GetInt("Chests Interval Chest ID", -1) is > 0 and var chest && Preferences.GetInt("Chests Chest Interval Index") >= 3 - chest ? 1 : 0;

    /// <summary>A count that was heard before is no step, also after a restart.</summary>
    [Fact]
    public void Steps_fill_a_chest_which_then_opens_or_is_put_away()
    {
        // The count of 1 is heard three times, once of them after the restart, and makes one step.
        // Small needs two, so nothing may open before the 2 comes.
        var chests = Begin();
        chests.SetChestInterval(1);
        chests.SetChestInterval(1);
        chests = Begin();
        chests.RVSuggestEvent += heard.Add;
        chests.SetChestInterval(1);
        chests.InitializeIntervalBasedChest();
        Assert.Empty(Scenes.All<ChestOpeningView>());
        chests.SetChestInterval(2);
        chests.InitializeIntervalBasedChest();
        Play.Frame();
        Click("B");                                       // free
        Click("A", times: 2);
        Click("B");
        // Large is next and one step fills it. Closing its window with A puts it into the first
        // slot, where its lock starts.
        chests.SetChestInterval(3);
        chests.InitializeIntervalBasedChest();
        Play.Frame();
        Click("A");                                       // later
        Assert.Equal(["OpenChestSuggested", "Money 100", "OpenChestSuggested", "OnCountdown Empty Empty"], [.. heard, States]);
    }

    [Fact]
    public void A_free_chest_without_a_slot_costs_no_video()
    {
        var chests = Begin();
        chests.asksOnce = true;
        for (var i = 0; i < 2; i++) chests.DropAChest();
        for (var i = 1; i < 3; i++) chests.SetChestInterval(i);
        chests.PutEarnedAway();
        // The slots are full and Small has been earned, yet no offer may appear: Small needs no
        // video, so there is nothing to ask him.
        chests.OpenSlots();
        Play.Frame();
        Assert.Empty(Scenes.All<ChestOfferView>());
        // Now the chest opens by itself; the test neither knocks nor reports a video.
        chests.InitializeIntervalBasedChest();
        Loop.Advance(2);
        Assert.Equal(["Money 100", "OnCountdown Idle Empty"], [.. heard, States]);
    }

    /// <summary>
    /// With both weights at 0 nothing can be drawn. Small, the first chest, comes then, and
    /// `defaulted` counts that this happened.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 1, 0)]
    [InlineData(0, 1, 2, 0)]
    [InlineData(0, 0, 1, 1)]
    public void Rarities_without_weight_dont_come(int common, int rare, int expected, int defaulted)
    {
        // The first weight names no rarity and so counts for the default one, which Small has;
        // Large becomes Rare below.
        var dropper = Begin($$"""
            { "BWK_AllChestDatas": { "ChestDatas": ["Small", "Large"], "bwkChestsManager": { "RarityDropWeights": [{ "weight": {{common}} }, { "rarity": "Rare", "weight": {{rare}} }] } } }
            """).chestDropper;
        dropper.chestDropGroup.PossibleChests[1].rarity = Rarity.Rare;
        Assert.Equal((expected, defaulted), (dropper.RequestWeightedChest().chestID, dropper.defaulted));
    }

    /// <summary>
    /// Four chests, two of which may be opened for nothing. The scene begins inactive and shows
    /// itself only when something is offered.
    /// </summary>
    BWK_ChestSelection BeginSpoils()
    {
        Play.Start("""
            { "Spoils": { "active": false, "children": { "Chests": {}, "A": {}, "B": {}, "C": {} }, "BWK_ChestSelection": {
              "ChestDatas": ["Small", "Large", "Small", "Large"], "maxSelectAmount": 2, "chestSlotsParent": "Chests", "ChestTemplate": "window", "ChestContentTemplate": "content", "Choosing": "A", "Chosen": "B", "OpenAllOffer": "C",
            } } }
            """, saves, Files);
        Play.Frame();
        var spoils = Scenes.Only<BWK_ChestSelection>()!;
        spoils.OnChestOpenEvent += (content, _) => heard.Add(string.Join('+', content.names.Zip(content.amounts, (name, amount) => $"{name} {amount}")));
        return spoils;
    }

    [Fact]
    public void Who_leaves_before_he_has_opened_all_free_chests_opens_the_rest_later()
    {
        BeginSpoils().Earn();
        // One of the two free chests is opened in each of the first two sessions. In the third
        // nothing is left, so the offer doesn't show itself at all.
        for (var time = 0; time < 3; time++)
        {
            var spoils = BeginSpoils();
            spoils.Offer();
            Play.Frame();
            if (time < 2) Scenes.All<ChestChoiceView>()[0].Press.Click();
            else Assert.False(spoils.Object.Active);
        }
        Assert.Equal(["Money 100", "Money 100"], heard);
    }

    /// <summary>Nothing is paid twice, and the video pays what was shown.</summary>
    [Fact]
    public void Of_some_chests_a_few_are_free_and_the_others_cost_a_video()
    {
        var spoils = BeginSpoils();
        // Nothing has been earned yet, so this must not open the choice.
        spoils.Offer();
        Assert.False(spoils.Object.Active);
        spoils.Earn();
        for (var time = 0; time < 2; time++)
        {
            spoils.Offer();
            Play.Frame();
            // Goes through all the windows twice, which makes eight presses. Only the first two
            // may count, for Small and Large.
            foreach (var window in Scenes.All<ChestChoiceView>().Concat(Scenes.All<ChestChoiceView>())) window.Press.Click();
            // The tiles are read even where they are hidden. Two contents of the same name share
            // one tile, so Large's two Gold show as x2.
            Assert.Equal(["x100", "x2", "x100", "x2"], Scenes.All<BWK_ChestContentUI>(inactive: true).Select(tile => tile.Amount.Value));
            // Pays the two chests that are left. The second call, and the whole second round, must
            // add nothing to `heard`.
            spoils.RVSuccesful();
            spoils.RVSuccesful();
            Assert.Equal(["Money 100", "Gold 1+Gold 1", "Money 100", "Gold 1+Gold 1"], heard);
            spoils.Object.Active = false;
        }
    }

    // ---- Saved numbers that can't be

    [Fact]
    public void A_chest_comes_whatever_number_was_saved()
    {
        var chests = Begin();
        // An index below zero would point before the first chest. The drop has to bring one all
        // the same.
        Preferences.SetInt("Chests _SequentialChestIndex", -7);
        chests.DropAChest();
        Assert.Equal("OnCountdown Empty Empty", States);
    }

    [Fact]
    public void Choosing_is_over_with_the_last_chest()
    {
        var spoils = BeginSpoils();
        // Far more free choices than the four chests there are. Each chest opens once, and then
        // the choice has to end although 95 are left over.
        Preferences.SetInt("Selection Earned", 99);
        spoils.Offer();
        Play.Frame();
        foreach (var window in Scenes.All<ChestChoiceView>()) window.Press.Click();
        Assert.Equal((4, true), (heard.Count, spoils.Chosen.Active));
    }
}
