/*
 * Drives the settings panel of a booted game by clicks and keys, and reads the outcome from what
 * the settings act on: mixer, quality, frame rate, camera, game clock and mouse capture. The game
 * is started through Start, Real or a Range, and the panel is reached through GManager.instance.
 * Loop.Advance and Frame let the loop run between an action and its check. A test of persistence
 * hands the same saves folder to two starts, with a quit between them.
 */
using System.ComponentModel;
using Brindle.Game;
using static Brindle.Tests.Play;
namespace Brindle.Tests;

public class SettingsTests
{
    /// <summary>
    /// Looked up at each use, so it follows GManager.instance when a test starts the game a second
    /// time.
    /// </summary>
    static SceneObject Panel => GManager.instance._menuController.SettingsChilds!.Find("Panel")!;
    /// <summary>
    /// A volume counts as on only at exactly 0, so music at half its slider already gives FullMusic
    /// false.
    /// </summary>
    static (bool Audible, bool FullMusic, bool Shadows, int Frames, float Look) Now => (
        Mixer.Get("GlobalVolume") == 0, Mixer.Get("MusicVolume") == 0, Quality.Shadows, App.TargetFrameRate, GManager.instance.CameraSensitivityMultipliar);

    /// <summary>
    /// A test that restarts has to pass the same folder both times; otherwise the second start has
    /// nothing of the first to find.
    /// </summary>
    static void Start(string? saves = null)
    {
        Real(saves: saves);
        Loop.Advance(4);                                // until the loading screen is open
    }

    [Fact]
    public void What_the_player_sets_counts_at_once_and_is_there_after_a_restart()
    {
        var saves = Folder("saves-of-settings");
        Start(saves);
        Assert.Equal((true, true, true, 0, 1), Now);   // as many frames as the display shows

        Press(Key.Escape);
        // All three begin switched on, so one click each turns them off: no sound, no shadows, and
        // 30 frames instead of 0.
        foreach (var row in (string[])["Sound", "Shadows", "Frames"]) Click(Panel.Find(row + "/Switch")!.Get<Toggle>()!);
        Panel.Find("Sensitivity/Slider")!.Get<Slider>()!.Value = 1.5f;
        Panel.Find("Music/Slider")!.Get<Slider>()!.Value = .5f;
        var chosen = (false, false, false, 30, 1.5f);
        Assert.Equal(chosen, Now);
        // Exactly one line may name the sound, which was the first control to be touched.
        Assert.Single(Play.Log, line => line.Contains("Firebase SDK: LogEvent(settings_open, interacted=sound)"));

        // No level has begun, so Quit ends the loop at once; during a level the same button asks
        // first.
        Click(Panel.Find("Buttons/Quit")!.Get<Button>()!);
        Assert.False(Loop.Running);
        Start(saves);
        Assert.Equal(chosen, Now);
        Press(Key.Escape);
        // The controls must show the stored values too; the check before it only proves that the
        // game obeys them.
        Assert.Equal((false, .5f, 1.5f), (Panel.Find("Sound/Switch")!.Get<Toggle>()!.On, Panel.Find("Music/Slider")!.Get<Slider>()!.Value, Panel.Find("Sensitivity/Slider")!.Get<Slider>()!.Value));
    }

    [Fact]
    public void Another_speed_of_the_mouse_leaves_him_as_steady_while_he_aims()
    {
        var range = new Range().Aim();
        var look = range.Player.CurrentPlayerTrigger!._lookControl!;
        // Measured before the slider moves, so the test needs no fixed speed: 1.5 on the slider
        // must appear as that very factor.
        var before = look.YawSpeed;
        range.Press(Key.Escape);
        Panel.Find("Sensitivity/Slider")!.Get<Slider>()!.Value = 1.5f;
        Assert.Equal((true, before * 1.5f), (range.Player.IsZoomedIn, look.YawSpeed));
    }

    [Fact]
    public void The_level_stands_still_behind_them_and_can_be_left()
    {
        Start();
        Press(Key.Enter);
        Loop.Advance(1);
        Assert.True(Input.Captured);

        GManager.instance.SendMessageTitle("Video Not Available");
        Press(Key.Escape);
        Assert.Null(GManager.instance._uiManager.UnderLoadingScreenPoint.GetBelow<ScreenAssigner>());        // it would lie above them
        var before = Time.Now;
        Loop.Advance(5);
        // The loop runs on for five seconds, yet game time must not move at all, and the mouse is
        // free for the panel.
        Assert.Equal((before, false), (Time.Now, Input.Captured));
        Press(Key.Escape);
        Loop.Advance(1);
        Assert.True(Time.Now > before && Input.Captured);

        Loop.Focus(false);                              // another window is in front
        Frame(2);
        Assert.Equal(0, Time.Scale);
        // Escape was not pressed since the level went on, so it is the loss of focus that has
        // brought up the panel with this button.
        Click(Panel.Find("Buttons/Quit")!.Get<Button>()!);
        // Escape declines the question that Quit has put, and the level stays.
        Press(Key.Escape);
        Assert.True(Loop.Running && GManager.instance.IsLevelStarted, "it asks first");
    }

    [Fact]
    public void Who_closes_them_before_an_operation_has_not_begun_it()
    {
        Real(level: "OpenWater");
        Loop.Advance(5);
        var hub = GManager.instance;
        Click(hub._uiManager.OperationPoint!.Find("special ops/Settings")!.Get<Button>()!);
        Assert.True(hub.SettingsMenuActive);
        // The settings use up this key. If it reached the menu below as well, the operation would
        // start with the same press.
        Press(Key.Enter);
        Assert.Equal((false, false), (hub.SettingsMenuActive, hub.IsLevelStarted));
    }

    [Fact]
    public void A_level_waits_behind_the_home_screen_until_it_is_continued_or_given_up()
    {
        Start();
        Press(Key.Enter);
        Loop.Advance(3);
        var hub = GManager.instance;
        // Needs a level that is under way and not paused, since Escape has to open the settings
        // here, not close them.
        void GoHome()
        {
            Press(Key.Escape);
            Click(Panel.Find("Buttons/Home")!.Get<Button>()!);
            Frame(2);
        }
        GoHome();
        // Both are read once the home screen is up: the time must stay as it is, whereas the text
        // for the coins must change.
        var (before, coins) = (Time.Now, hub._uiManager.CoinText.Value);
        hub._moneyController.IncreaseCoin(70);
        Loop.Advance(5);
        Assert.Equal((before, true, false), (Time.Now, hub._uiManager.StartScreen.ActiveInScene, Input.Captured));
        Assert.NotEqual(coins, hub._uiManager.CoinText.Value);          // the menus live on
        Press(Key.Enter);
        Loop.Advance(1);
        Assert.True(hub.InFight && Time.Now > before && Input.Captured);

        GoHome();
        // Neither key may give the level up; only a click on Yes does so further down.
        foreach (var key in (Key[])[Key.Escape, Key.Enter])
        {
            Click(hub._uiManager.ContinuetMissionButtonRoot.Find("Leave")!.Get<Button>()!);
            Press(key);
            Assert.True(hub.IsLevelStarted, "it asks first");
            Loop.Advance(1);
        }
        Click(hub._uiManager.ContinuetMissionButtonRoot.Find("Leave")!.Get<Button>()!);
        Click(Scenes.Only<QuestionView>()!.Yes);
        Loop.Advance(4);
        // Giving up must also undo the pause, or the next level would begin with time at 0.
        Assert.Equal((1, false, true), (Time.Scale, hub.IsLevelStarted, hub._uiManager.AcceptMissionButton!.Object.ActiveInScene));
        Press(Key.Enter);
        Loop.Advance(1);
        Assert.True(hub.InFight);

        // A mark on this attempt: it is back at 0 only if the restart has really begun a new one.
        hub._playerManager._TotalKills = 3;
        var closing = new CancelEventArgs();
        App.OnClosing.Raise(closing);
        Assert.True(closing.Cancel, "the window asks first, in the settings");
        Click(Scenes.Only<QuestionView>()!.No);
        Click(hub._uiManager.RestartButton.Get<Button>()!);
        // Fresh arguments are needed, because Cancel is still true in the first ones and would
        // pass unasked.
        App.OnClosing.Raise(closing = new());
        Assert.True(closing.Cancel, "this question was another one");
        // Two questions are open now. The last is that of the closing window and gets a No; the
        // one left is that of the restart and gets the Yes.
        Click(Scenes.All<QuestionView>()[^1].No);
        Click(Scenes.All<QuestionView>().Single().Yes);
        Loop.Advance(4);
        Assert.Equal((true, 0), (hub.InFight, hub._playerManager._TotalKills));
    }

    /// <summary>It goes round after the tenth; the number that is shown goes on, and is the sequencer's after every load.</summary>
    [Fact]
    public void The_count_of_levels_survives_a_restart()
    {
        var saves = Folder("saves-of-counters");
        Start(saves);
        var menu = GManager.instance._menuController;
        // From 1, eleven wins lead to 12. The index has gone round after ten and is 2, while the
        // shown number is 12.
        for (var i = 0; i < 11; i++) menu.SaveForNextIndexWhenWin();
        Assert.Equal((2, 12), (menu.currentSceneIndex, menu.OutputSceneIndexNumber));
        Loop.Quit();
        Start(saves);
        // Fetched again, as the old reference belongs to the run that was quit.
        menu = GManager.instance._menuController;
        Assert.Equal((2, 1, "LEVEL 1"), (menu.currentSceneIndex, menu.OutputSceneIndexNumber, menu.CurrentSceneName));
    }

    [Fact]
    public void A_notch_hides_no_currencies()
    {
        Start();
        var hub = GManager.instance;
        var purse = hub._uiManager.AllCurrenciesRoot.Get<Place>()!;
        var usual = purse.At;
        // The model that moves the purse comes last, since nothing here puts it back before the
        // next comparison.
        foreach (var (model, moves) in new[] { ("", false), ("iPhone10,4", false), ("iPhone10,3", true) })
        {
            App.DeviceModel = model;
            hub.CheckIfOlderThanIPhoneX();
            // The model stands on both sides only so that a failure tells which one it was.
            Assert.Equal((model, moves), (model, purse.At.Y < usual.Y));
        }
        // The model is static and outlives the test, so it is emptied for those that follow.
        App.DeviceModel = "";
    }
}
