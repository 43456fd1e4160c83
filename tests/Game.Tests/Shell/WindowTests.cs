/*
 * Checks how windows over the game behave: they answer to keys, hold time and free the mouse while
 * open, and leave a fight alone when they have no place in it. Some tests run the real content
 * through Play.Real, others lead a Stage through its level. Time.Scale, 0 while held and 1 while
 * running, is the usual measure, and a Standstill component is what makes an object hold the game.
 */
using Brindle.Game;
using Brindle.Meta;
using QuillmoorGames;
namespace Brindle.Tests;

public class WindowTests
{
    static GManager Hub => GManager.instance;

    [Fact]
    public void Each_window_answers_to_Enter_and_Escape()
    {
        Play.Real();
        // A template counts as a window if any part of its tree is a Standstill; the debug and
        // consent screens are exempt. The keys of all its buttons are pooled, so Enter and Escape
        // may belong to two buttons or to one, as its Key and its Or.
        var silent = from path in Template.Paths("")
                     let parts = Template.Find(path)!.Pattern(null!).Tree().SelectMany(part => part.Components).ToList()
                     where parts.Exists(part => part is Standstill) && !parts.Exists(part => part is DebugScreen or ConsentPromptViewBase or ConsentLayer)
                     let keys = parts.OfType<Button>().SelectMany(button => (Key[])[button.Key, button.Or]).ToList()
                     where !keys.Contains(Key.Enter) || !keys.Contains(Key.Escape)
                     select path;
        // Compared with an empty list rather than counted, so that a failure names the windows.
        Assert.Equal([], silent);
    }

    [Fact]
    public void One_that_opens_over_a_fight_holds_it_until_it_is_answered()
    {
        Play.Real(level: "Harbour2");
        Loop.Advance(8);
        while (!Hub.IsLevelStarted) Play.Press(Key.Enter);
        Loop.Advance(3);
        Assert.Equal((true, 1), (Input.Captured, Time.Scale));
        Hub.SendWindow2("Title", "Text", null, "Yes", 0);
        Play.Frame();
        Assert.Equal((false, 0), (Input.Captured, Time.Scale));
        // Escape is an answer too: the window goes, and the fight has its time and its mouse back.
        Play.Press(Key.Escape);
        Loop.Advance(2);
        Assert.Equal((true, 1), (Input.Captured, Time.Scale));
    }

    [Fact]
    public void Nothing_is_asked_where_a_level_starts_by_itself()
    {
        var stage = Stage.WithRealContent();
        (stage.Hub.showFacebookLink, stage.Hub.facebookLink, stage.Hub.showFacebookLinkInterval) = (true, "https://brindle.example", 1);
        stage.Load();
        Loop.Advance(.1);
        // Shows that the invitation is due at all; without this the empty list after the restart
        // would prove nothing.
        Assert.Single(Scenes.All<InvitationView>());
        stage.Accept();
        // From here the level starts without Accept, so there is no moment at which a question
        // would fit.
        stage.Hub.RestartFromSettings();
        Loop.Advance(.5);
        Assert.True(stage.IsPlaying);
        Assert.Empty(Scenes.All<InvitationView>());
    }

    /// <summary>As the question of a consent platform that was late.</summary>
    [Fact]
    public void A_fight_that_begins_below_a_window_waits_for_it()
    {
        var stage = new Stage();
        stage.Load();
        // A bare object is enough, because the Standstill alone holds the time.
        var window = new SceneObject("Window");
        window.Add<Standstill>();
        stage.Accept();
        Loop.Advance(1);
        // The fight has begun, but its start must not set the time going while the window is
        // there.
        Assert.Equal((true, 0), (stage.Hub.InFight, Time.Scale));
        window.Destroy();
        Play.Frame(2);
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void Tickets_that_he_is_promised_come_also_to_who_doesnt_reach_for_them()
    {
        Play.Real();
        Loop.Advance(5);
        var hub = GManager.instance;
        hub.DEBUG_ShowFirstTimeTicketInfo();
        Loop.Advance(2);
        hub._uiManager.StartScreen.Active = false;      // he has gone elsewhere meanwhile
        // Twenty seconds pass with the start screen away and twenty more with it back, all without
        // a click.
        Loop.Advance(20);
        hub._uiManager.StartScreen.Active = true;
        Loop.Advance(20);
        Assert.Equal(2, hub._moneyController.Ticket.Value);
    }

    /// <summary>The player has earned them, and died on the win screen. He goes on from the next checkpoint before its list is complete.</summary>
    [Fact]
    public void Spoils_are_not_offered_in_a_fight()
    {
        var stage = new Stage { CheckPoints = 1 };
        var offered = 0;
        // Keeps checkpoints from raising the event themselves, so that a count after one could
        // only come from the end of a level.
        stage.Hub.intervalChestSystemBridge.showOnCheckpoint = false;
        stage.Hub.intervalChestSystemBridge.ShowChestProgressOnEOLEvent += () => offered++;
        stage.Begin();
        // Whatever Begin has raised is not to be counted.
        offered = 0;
        stage.PassCheckPoint();
        Loop.Advance(5);
        Assert.Equal((true, 0), (stage.IsPlaying, offered));
        stage.ShootEverybody();
        Loop.Advance(8);
        Assert.Equal(1, offered);
    }

    [Fact]
    public void Who_takes_any_of_the_spoils_sees_what_it_was()
    {
        Play.Real();
        Loop.Advance(5);
        // The screen is not active yet, so the search has to include inactive objects.
        var spoils = Scenes.First<BWK_ChestSelection>(inactive: true)!.Object;
        spoils.Active = true;
        Loop.Advance(2);
        // Escape takes one of the spoils. The screen has to stay for a second after it and be gone
        // two seconds later.
        Play.Press(Key.Escape);
        Loop.Advance(1);
        Assert.True(spoils.Active);
        Loop.Advance(2);
        Assert.False(spoils.Active);
    }

    [Fact]
    public void Who_has_his_game_on_a_disk_that_is_away_can_leave_before_a_new_one_is_written()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows lets only some make links.");
        var (saves, elsewhere) = (Play.Folder("saves-of-test"), Path.Combine(Play.Folder("disk"), "brindle"));
        // The link leads to a file that doesn't exist, so the preferences have a name here but no
        // content within reach.
        File.CreateSymbolicLink(Path.Combine(saves, "preferences"), elsewhere);
        for (var visit = 0; visit < 2; visit++)
        {
            Play.Real(saves: saves);
            Loop.Advance(10);
            Assert.NotNull(Scenes.Only<InvitationView>());
            if (visit == 1) Play.Press(Key.Enter);
            Play.Frame();
            Loop.Quit();
            // The first visit quits without an answer and must leave nothing there; the second
            // presses Enter, and only then may the file appear.
            Assert.Equal(visit == 1, File.Exists(elsewhere));
        }
    }
}
