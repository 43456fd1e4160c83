using Brindle.Game;
namespace Brindle.Tests;

/// <summary>
/// Somebody lives through the menus, pages and missions of one run, and presses whatever he sees. Now and then he is asked whether he can get back: from
/// wherever he is a few presses lead into a fight, where the mouse is his, and no page takes time from him.
/// </summary>
public class WayBackTests
{
    const int Few = 15;                                 // presses: there may be a win with all that it brings on his way

    static readonly string[] levels = ["Harbour1", "Harbour4", "Harbour5", "CoastRoad", "Rooftops2", "Rooftops5", "OpenWater", "B-P-Level01", "B-S-Level01", "Match1", "Match3"];

    static GManager Hub => GManager.instance;
    static UIManager Screens => Hub._uiManager;
    static bool Fights => Hub is { InFight: true, HasPlayer: true } && Time.Scale > 0 && !Screens.LoadingScreen.Active;

    readonly HashSet<Control> tried = [];
    string saves = "", place = "";

    [Fact]
    public void There_is_one_from_everywhere() => Whim.Try(2, whim => new WayBackTests().Live(whim));

    void Live(Whim whim)
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        saves = Play.Folder("saves-of-way-back");
        var level = whim.Pick(levels);
        whim.Tell(level);
        Start(level);
        Hub._moneyController.IncreaseCoin(2000);
        Hub._moneyController.IncreaseTicket(3);
        for (var i = 0; i < 6; i++)
        {
            whim.Do(("win", Win), ("win", Win), ("win", Win), ("win", Win), ("die", Die), ("quit", Loop.Quit));
            for (var deeds = whim.Below(14); deeds >= 0; deeds--)
            {
                if (!Loop.Running) Start();
                whim.Do(("win", Win), ("die", Die), ("checkpoint", CheckPoint), ("look away", LookAway), ("escape", () => Escape(whim)), ("enter", () => Play.Press(Key.Enter)),
                    ("press", () => Press(whim)), ("press", () => Press(whim)), ("press", () => Press(whim)), ("press", () => Press(whim)), ("press", () => Press(whim)), ("press", () => Press(whim)), ("press", () => Press(whim)));
                Loop.Advance(whim.Pick([0, .1, .7, 2, 5]));
            }
            if (!Loop.Running) Start();
            whim.Tell("GO BACK");
            Settle();
            LookAtClock();
            GoBack(whim);
            Pause();
            Assert.DoesNotContain(Play.Heard(), line => line.StartsWith("ERROR"));
        }
        whim.Tell("FIGHT");
        Fight(new(whim.Below(1000)));
    }

    void Start(string? level = null)
    {
        Play.Real(level: level, saves: saves);
        Loop.Advance(6);
    }

    // ---- What he does

    static void Win()
    {
        if (!Fights) return;
        if (Hub.scenePvpManager != null) Hub.PVPLevelCompleted();
        else Hub.LevelCompleted();
    }

    static void Die()
    {
        if (Fights) Hub._playerManager._health.Kill();
    }

    static void CheckPoint()
    {
        if (!Fights || Hub.isOnExtraLevel) return;
        Hub.CheckPointReached();
        Hub.CheckPointStart(null);
    }

    static void LookAway()
    {
        Loop.Focus(false);
        Play.Frame(2);
        Loop.Focus(true);
    }

    /// <summary>What he hasn't tried yet since this mission was there comes first.</summary>
    void Press(Whim whim)
    {
        if (Input.Captured) return;
        if (place != Scenes.Current.Name) tried.Clear();
        place = Scenes.Current.Name;
        if ((whim.Press(but: tried.Contains) ?? whim.Press(but: _ => false)) is { } pressed) tried.Add(pressed);
    }

    // ---- What he is asked

    /// <summary>Whatever lies over a mission in progress gives him all the time.</summary>
    static void LookAtClock()
    {
        if (Fights || Hub.Phase is not (LevelPhase.Playing or LevelPhase.AtCheckpoint)) return;
        var (phase, before) = (Hub.Phase, (Hub.TimerCache, Hub._playerManager._health.HealthAi));
        Loop.Advance(1.1);
        if (!Fights && Hub.Phase == phase) Assert.Equal(before, (Hub.TimerCache, Hub._playerManager._health.HealthAi));
    }

    void GoBack(Whim whim)
    {
        var looked = false;                             // into one more page
        for (var presses = 0; !Fights; presses++)
        {
            Assert.True(presses < Few, $"He doesn't get back into a fight from {Where}");
            if (!IsHome) StepBack(whim);
            else if (looked) Do(whim, Key.Enter);
            else
            {
                looked = true;
                Press(whim);
            }
        }
        Assert.True(Input.Captured, $"The mouse isn't his in {Where}");
    }

    /// <summary>Escape closes what is open. Where it only leads to the settings, or nowhere, there is a tab or a golden button.</summary>
    static void StepBack(Whim whim)
    {
        if (Screens.ConfirmRestartRoot.ActiveInScene)
        {
            whim.Tell("Give it up");
            Play.Click(Screens.ConfirmRestartButton);
            return;
        }
        var settings = Hub.SettingsMenuActive;
        var closes = Escape(whim);
        if (Hub.SettingsMenuActive && !settings) Escape(whim);          // there was nothing else to close
        else if (closes) return;
        if (Fights || IsHome) return;
        if (!Screens.StartScreen.ActiveInScene && Scenes.All<MainMenuButton>().Find(tab => tab.MainButton) is { } missions && Reaches(missions.Press)) Do(whim, Key.MouseLeft);
        else Do(whim, Key.Enter);
    }

    /// <summary>Whether something has gone by it. Whatever offers that must keep its word.</summary>
    static bool Escape(Whim whim)
    {
        Settle();
        var before = Seen;
        var way = Display.Now.Items.Where(item => item.Reach == Reach.Full).Select(item => item.Control).OfType<Button>()
            .LastOrDefault(button => button.Interactable && (button.Key == Key.Escape || button.Or == Key.Escape));
        var writes = Writes;                            // then it ends that first
        Do(whim, Key.Escape);
        var changed = !Seen.SequenceEqual(before);
        Assert.True(changed || way == null || writes && !Writes, $"{way?.Object} leads nowhere in {Where}");
        return changed;
    }

    static bool Writes => Seen.OfType<TextInput>().Any(input => input.Typing);
    static List<Control> Seen => [.. Display.Now.Items.Select(item => item.Control).OfType<Control>().Distinct()];

    static void Do(Whim whim, Key key)
    {
        whim.Tell($"{key}");
        Play.Press(key);
        Settle();
    }

    /// <summary>Until nothing is on its way any more.</summary>
    static void Settle()
    {
        Loop.Advance(1);
        for (var end = Time.Real + 30; Time.Real < end && (GManager.Current == null || Screens.LoadingScreen.Active || Hub.Phase is LevelPhase.Won or LevelPhase.Lost && Input.Captured);) Play.Frame(10);
    }

    static bool IsHome => Screens.StartScreen.ActiveInScene && (Reaches(Screens.AcceptButton) || Reaches(Screens.ContinueMissionButton));

    static bool Reaches(Button? button)
    {
        if (button is not { Interactable: true, Object.ActiveInScene: true }) return false;
        Input.MoveTo(new(button.Position.X, button.Position.Y));
        Play.Frame(2);
        return button.Hovered;
    }

    static string Where => $"{Scenes.Current.Name}, {Hub.Phase}, where he sees {string.Join(", ", Seen.TakeLast(6).Select(control => control.Object))}";

    /// <summary>The settings are there whenever he wants, and the fight waits for him.</summary>
    static void Pause()
    {
        Loop.Advance(1);
        if (!Fights) return;
        Play.Press(Key.Escape);
        Assert.Equal((true, false, 0), (Hub.SettingsMenuActive, Input.Captured, Time.Scale));
        Play.Press(Key.Escape);
        Assert.True(Fights && Input.Captured, $"He doesn't get back from the settings in {Where}");
    }

    /// <summary>Whoever comes falls at once, so that it doesn't take long.</summary>
    static void Fight(Gamer gamer)
    {
        var (from, end) = (Where, Time.Real + 240);
        while (Hub.Phase is not (LevelPhase.Won or LevelPhase.Lost))
        {
            Assert.True(Time.Real < end, $"Nothing is decided in {from}, and now {Where}");
            gamer.Act();
            Play.Frame();
            if (Time.Frame % 60 != 0 || !Fights) continue;
            foreach (var enemy in Hub._enemyLevelManager._allEnemyList.FindAll(enemy => !enemy._isDead && enemy.Object.ActiveInScene)) enemy.Finish(default, enemy.Position, Hub._playerManager);
        }
    }
}
