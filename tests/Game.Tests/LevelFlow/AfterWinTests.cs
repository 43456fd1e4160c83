/*
 * Plays from win to win on the real content and checks what the player meets in between: how many
 * presses he needs, which windows and videos come up, whether the win page has room, and what
 * becomes of chests. Begin starts the game, with a saves folder if a later Begin is to go on from
 * it. PressOn then presses Enter until a phase is reached and notes in met, quiet and videos what
 * it sees on the way. Tests call LevelCompleted themselves, always after PressOn has reached
 * Playing.
 */
using Brindle.Game;
using Brindle.Meta;
namespace Brindle.Tests;

/// <summary>From a win to the next start screen.</summary>
public class AfterWinTests
{
    static GManager Hub => GManager.instance;
    static BWK_ChestSystem Chests => Scenes.Only<BWK_ChestSystem>()!;

    /// <summary>
    /// Raised by the answers of the canvas and set to 0 after a win, so it tells what this win
    /// cost.
    /// </summary>
    int presses;
    readonly HashSet<string> met = [];                  // windows that wanted an answer, or told something
    readonly HashSet<SceneObject> videos = [];          // offered once he has left the win page
    readonly HashSet<string> quiet = [];                // levels where he read that the city is

    /// <summary>By somebody who takes what is his and watches no videos, also if everything is due after each win. Who plays on meets it all.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Two_presses_lead_to_the_next_mission_and_three_after_a_chapter(bool allAtOnce)
    {
        Begin(null);
        Canvas.OnAnswer += (_, answer) => presses += answer == Answer.Press ? 1 : 0;
        var wins = new List<string>();
        while (Hub.SC_GlobalLevelIndex < 13)
        {
            PressOn(until: LevelPhase.Playing);
            // Read before the win, since PressOn leaves for another level. Levels 5 and 10 end a
            // chapter and may take three presses; an extra level may not, whatever its number.
            var (level, chapterEnds) = (Scenes.Current.Name, !Hub.isOnExtraLevel && Hub.SC_GlobalLevelIndex % 5 == 0);
            if (allAtOnce && Videos.Offered)
            {
                // Brings the reward of the win page and the chest close to their ends, so that
                // they fall due together with this win.
                Preferences.SetFloat("EOLReward", .75f);
                for (var step = 0; step < 4; step++) Chests.IncreaseChestInterval();
            }
            Hub.LevelCompleted();
            // Cleared only after the win, or the presses that led through the start screen would
            // count as well.
            presses = 0;
            videos.Clear();
            PressOn(until: LevelPhase.BeforeStart);
            wins.Add($"{level}: {presses} presses, {videos.Count} videos");
            Assert.True(presses <= (chapterEnds ? 3 : 2) && videos.Count <= 1, string.Join('\n', wins));
        }
        Assert.Equal(["Harbour6"], quiet);
        // Other windows may appear too; these are the ones that must have been met.
        Assert.Superset(allAtOnce ? ["next weapon", "Spoils"] : new HashSet<string> { "next weapon", "Spoils", "earned", "opening" }, met);
    }

    /// <summary>From the second chapter on, in the run in which he comes there as in the next one.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void The_needle_has_room_below_any_number_of_rows(bool startsAgain)
    {
        var (saves, problems) = (Play.Folder("saves-of-wins"), new List<string>());
        Begin(saves);
        for (var win = 0; win < 9; win++)
        {
            // The last two wins happen in a game that was loaded from the saves.
            if (startsAgain && win == 7) Begin(saves);
            PressOn(until: LevelPhase.Playing);
            // Adds one kind of row at a time: for 0 no shots, for 1 five shots, for 2 three of
            // them to the head, for 3 also an extra reward of 10. Then it begins again, so nine
            // wins meet each case at least twice.
            var more = win % 4;
            (Hub._playerManager._TotalShot, Hub._playerManager._TotalHeadShot, Hub._EolScreenController.ExtraRewardCache) = (more > 0 ? 5 : 0, more > 1 ? 3 : 0, more > 2 ? 10 : 0);
            Hub.LevelCompleted();
            for (var end = Time.Real + 30; !Hub._uiManager.NextButtonGroup.ActiveInScene; Loop.Advance(1))
            {
                Assert.True(Time.Real < end, Scenes.Current.Name);
                if (Scenes.First<Standstill>() != null) Play.Press(Key.Enter);       // a weapon comes before it
            }
            Loop.Advance(2);
            Assert.Equal(Videos.Offered, Hub._uiManager.Multiplicator.ActiveInScene);
            // The same page is looked at in two widths. Problems are gathered instead of asserted
            // at once, so that a failure lists them for all wins.
            foreach (var width in new[] { 1280, 960 })
            {
                Canvas.Size = new(width, Canvas.Height);
                Play.Frame(2);
                problems.AddRange(ScreenTests.Look().Select(problem => $"{Scenes.Current.Name}, {Hub._EolScreenController.SpawnedRewards.Count} rows, {width} wide: {problem}"));
            }
            // Back to the first width, so that the next level isn't played in the narrow one.
            Canvas.Size = new(1280, Canvas.Height);
            PressOn(until: LevelPhase.BeforeStart);
        }
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    /// <summary>Also after a restart, and when the next one is full. A free one has no lock there.</summary>
    [Fact]
    public void A_chest_that_had_no_turn_is_in_its_place()
    {
        var (saves, opened) = (Play.Folder("saves-of-wins"), 0);
        Begin(saves);
        PressOn(until: LevelPhase.Playing);
        // A chest is earned and made ready by two steps, but the win page gives it no turn to be
        // opened.
        Scenes.First<BWK_ChestSelection>(inactive: true)!.Earn();
        for (var step = 0; step < 2; step++) Chests.IncreaseChestInterval();
        Hub.LevelCompleted();
        PressOn(until: LevelPhase.BeforeStart);
        Loop.Advance(1);
        Begin(saves, day: 2);
        Assert.Equal(("ReadyToOpen Empty", true), (Slots, Chests.NotificationIcon!.Active));
        // A second chest fills up. Put away, it must take the next slot and leave the one that
        // waits in the first.
        for (var step = 0; step < 3; step++) Chests.IncreaseChestInterval();
        Chests.PutEarnedAway();
        Assert.Equal("ReadyToOpen OnCountdown", Slots);
        // Subscribed after the last Begin, as a new game has a chest system of its own.
        Chests.OnChestOpenEvent += (_, _) => opened++;
        Chests.OpenSlots();
        Play.Click(Scenes.All<BWK_ChestSlot>()[0].Press);
        Loop.Advance(2);
        Play.Press(Key.Enter);
        Loop.Advance(2);
        Assert.Equal((1, "Empty OnCountdown"), (opened, Slots));
    }

    /// <summary>That is one between two chapters. On start screens he may be quicker than they are.</summary>
    [Fact]
    public void Who_leaves_before_he_chooses_his_spoils_gets_them_after_the_next_win()
    {
        var saves = Play.Folder("saves-of-wins");
        Begin(saves);
        // The first Begin makes the saves, Past puts him at the tenth level in them, and the
        // second Begin loads that. Level 10 ends a chapter, so spoils are due after its win.
        Past.LeadsTo(10);
        Begin(saves);
        PressOn(until: LevelPhase.Playing);
        Hub.LevelCompleted();
        Loop.Advance(1);
        Begin(saves);
        PressOn(until: LevelPhase.Playing);
        Hub.LevelCompleted();
        // Stops pressing as soon as the choice is there. If it did not come, the presses would
        // lead on from the win page and the phase below would no longer be Won.
        for (var end = Time.Real + 30; Scenes.First<BWK_ChestSelection>() == null && Time.Real < end; Loop.Advance(1)) Play.Press(Key.Enter);
        Assert.Equal(("OpenWater", LevelPhase.Won), (Scenes.Current.Name, Hub.Phase));
    }

    static string Slots => string.Join(' ', Scenes.All<BWK_ChestSlot>(inactive: true).Take(2).Select(slot => slot.chestState));

    static void Begin(string? saves, int day = 1)
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        Play.Real(saves: saves, now: new(2030, 1, day, 8, 0, 0, default));
        Loop.Advance(6);
    }

    /// <summary>
    /// Presses on every 60th frame, and no more once the phase is reached; then it only waits for
    /// the loading screen to go. Sets take what is seen, so a window that stays for many frames
    /// counts once.
    /// </summary>
    void PressOn(LevelPhase until)
    {
        var end = Time.Real + 60;
        for (var frame = 0; Hub.Phase != until || Hub._uiManager.LoadingScreen.Active; frame++)
        {
            Assert.True(Time.Real < end, "no press leads on");
            if (frame % 60 == 59 && Hub.Phase != until) Play.Press(Key.Enter);
            Play.Frame();
            foreach (var window in Scenes.All<Standstill>()) met.Add(window.Object.Name);
            if (!Hub._uiManager.LoadingScreen.Active && Scenes.Named("The city is quiet") is { ActiveInScene: true }) quiet.Add(Scenes.Current.Name);
            if (Hub._EolScreenController.rewardsGiven) videos.UnionWith(Scenes.All<ButtonAvailabilityCheck>().Select(video => video.Object));
        }
    }
}
