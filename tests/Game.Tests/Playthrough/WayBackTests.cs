using Brindle.Game;
using QuillmoorGames;
namespace Brindle.Tests;

/// <summary>
/// Somebody lives through menus, pages and missions, and presses whatever he sees. Now and then he is asked whether he can get back: from wherever he is
/// a few presses lead into a fight, where the mouse is his, and no page takes time from him. Nor does anything take his money and give nothing.
/// </summary>
public partial class WayBackTests
{
    const int Few = 15;                                 // presses: there may be a win with all that it brings on his way

    static GManager Hub => GManager.instance;
    static UIManager Screens => Hub._uiManager;
    static bool Fights => Hub is { InFight: true, HasPlayer: true } && Time.Scale > 0 && !Screens.LoadingScreen.Active;

    [Fact]
    public void There_is_one_from_everywhere() => Whim.Try(1, whim =>
    {
        try { new WayBackTests().Live(whim); }
        finally { File.Delete(consent); }
    });

    void Live(Whim whim)
    {
        Begin(whim);
        for (var i = 0; i < 6; i++)
        {
            whim.Do(("win", Win), ("win", Win), ("win", Win), ("checkpoint", CheckPoint), ("die", Die), ("quit", Loop.Quit));
            for (var deeds = whim.Below(14); deeds >= 0; deeds--)
            {
                if (!Loop.Running) Start(whim.Pick(hours));
                whim.Do(("win", Win), ("draw", Draw), ("die", Die), ("checkpoint", CheckPoint), ("look away", LookAway), ("escape", () => Escape(whim)), ("enter", () => Play.Press(Key.Enter)),
                    ("luck", () => Luck(whim)), ("buy", () => Buy(whim)), ("buy", () => Buy(whim)),
                    ("wander", () => Wander(whim)), ("wander", () => Wander(whim)), ("wander", () => Wander(whim)), ("wander", () => Wander(whim)), ("wander", () => Wander(whim)), ("wander", () => Wander(whim)));
                Loop.Advance(whim.Pick([0, .1, .7, 2, 5]));
            }
            if (!Loop.Running) Start(whim.Pick(hours));
            whim.Tell("GO BACK");
            Settle();
            LookAround();
            GoBack(whim);
            Pause();
            Assert.DoesNotContain(Play.Heard(), line => line.StartsWith("ERROR"));
        }
        whim.Tell("FIGHT");
        Fight(new(whim.Below(1000)));
    }

    // ---- What he is asked

    static int[] Purse => [Hub._moneyController.Money.Value, Hub._moneyController.Gold.Value, Hub._moneyController.Ticket.Value, Items.GetQuantity("Medal"), Items.GetQuantity("Crown")];

    /// <summary>What he has and where he is, but for what he pays with: the wallet's keys end so.</summary>
    static HashSet<string> Belongings =>
    [
        .. from key in Preferences.Keys where !key.EndsWith("12343") && key != Items.InventoryKey && !key.Contains("WatchRV") select $"{key} {Preferences.GetText(key)}{Preferences.GetInt(key)}{Preferences.GetFloat(key)}",
        $"{Scenes.Current}, {Hub.Phase}, {Hub._EolScreenController.ExtraRewardCache}", Hub.HasPlayer ? $"{Hub._playerManager._health.HealthAi}, {Hub._playerManager.CurrentBulletNumber}, {Hub._playerManager.CurrentWeaponOnFPSHand}" : "",
    ];

    static bool Costs(Control control) => control is Button { Costs: true } || (control.Object.GetBelow<ButtonAvailabilityCheck>() ?? control.Object.GetAbove<ButtonAvailabilityCheck>()) != null;
    static bool Closes(Control control) => control is Button { Key: Key.Escape } or Button { Or: Key.Escape };

    /// <summary>Buys if there is anything to buy. What takes something gives something, and what is there to close does so.</summary>
    void Buy(Whim whim)
    {
        Settle();
        if (!Loop.Running || Input.Captured) return;
        var (purse, had, seen) = (Purse, Belongings, Seen);
        if ((whim.Press(but: control => !Costs(control)) ?? Press(whim)) is not { } pressed) return;
        var name = $"{pressed.Object}";
        Loop.Advance(.3);
        var paid = Scenes.First<AdPanel>() != null;
        Settle();
        if (!Loop.Running) return;
        var changes = purse.Zip(Purse, (before, after) => after - before).ToList();
        Assert.True(!paid && changes.Min() >= 0 || changes.Max() > 0 || !had.IsSupersetOf(Belongings), $"{name} gives nothing in {Where}");
        Assert.True(!Closes(pressed) || !Seen.SequenceEqual(seen) || !Reaches(pressed as Button), $"{name} closes nothing in {Where}");
    }

    /// <summary>Whatever lies over a mission in progress gives him all the time.</summary>
    static void LookAround()
    {
        Assert.True(Fights || Free, $"He can press nothing in {Where}");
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
        if (Seen.Find(control => control.Object is { Name: "Refuse" }) is { } refuse)       // what may be sent: no key answers that
        {
            whim.Tell("Refuse");
            Play.Click(refuse);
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
            .LastOrDefault(button => button.Interactable && Closes(button));
        var writes = Writes;                            // then it ends that first
        Do(whim, Key.Escape);
        var changed = !Seen.SequenceEqual(before);
        Assert.True(changed || writes && !Writes || !Reaches(way), $"{way?.Object} leads nowhere in {Where}");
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
        if (Rests) return;
        for (var end = Time.Real + 30; Loop.Running && Time.Real < end && !Rests;) Play.Frame(10);
        Play.Frame(30);                                 // nobody can mean what comes to his pointer by itself
    }

    static bool Rests => GManager.Current != null && (Fights || Free);

    /// <summary>There is a page, and he can press something on it.</summary>
    static bool Free => !Input.Captured && !Screens.LoadingScreen.Active && Scenes.First<AdPanel>() == null && OnPages.Any();

    /// <summary>What can be pressed, but for the HUD.</summary>
    static IEnumerable<Button> OnPages => Seen.OfType<Button>().Where(button => button.Interactable && button.Object.GetAbove<HitMark>() == null);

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
        Assert.True(!OnPages.Any(), $"A page lies over the fight in {Where}");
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
