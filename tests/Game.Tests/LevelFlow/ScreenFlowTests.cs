/*
 * Plays through the screens by clicks and keys and checks which one is shown and whether the level
 * goes on. One test wins the last levels of a chapter, one goes from the start screen to the next
 * level in a single run, and one follows a fallen player through the advice he gets. Steps build
 * on each other: money, health and checkpoints left by one decide what the next click does.
 */
using Brindle.Game;
using static Brindle.Tests.Play;
namespace Brindle.Tests;

/// <summary>The game's own screens, used with mouse and keys alone.</summary>
public class ScreenFlowTests
{
    [Theory]
    [InlineData("Harbour4", "MISSION WON", false)]
    [InlineData("Harbour5", "THE HARBOR IS OURS", true)]
    public void The_end_of_a_chapter_is_more_than_any_win(string level, string title, bool special)
    {
        Play.Real(level: level);
        Loop.Advance(4);
        var hub = GManager.instance;
        // Opens the win screen directly; no fight is needed to see which of its two looks the
        // level gets.
        hub.WinScreenActive();
        Loop.Advance(4);
        var win = hub._uiManager.WinScreen.Get<TriumphView>()!;
        Assert.True(win.Object.ActiveInScene);
        Assert.Equal((title, special, !special), (win.Title.Value, win.Special.All(part => part.Active), win.Usual.All(part => part.Active)));
        // A level without a Triumph must leave the words empty rather than show those of the
        // template.
        Assert.Equal(hub.currentLevelMissionInfo!.Triumph?.Text ?? "", win.Words!.Get<Text>()!.Value);
    }

    [Fact]
    public void A_player_gets_from_screen_to_screen()
    {
        var stage = Stage.WithRealContent();
        var screens = stage.Screens;
        stage.Load();
        Play.Frame(30);
        Click(screens.AcceptButton!);
        Play.Frame(5);
        Assert.True(stage.IsPlaying, "the start button starts the level");
        Assert.True(Input.Captured);

        Input.Press(Key.MouseLeft);
        Play.Frame(2);
        Assert.True(stage.Player.Pressing, "the mouse aims");
        Input.Release(Key.MouseLeft);
        // A frame or two must pass before the player takes notice of the mouse.
        Play.Frame(2);
        Assert.False(stage.Player.Pressing);

        stage.Lose();
        Assert.False(Input.Captured);
        // No checkpoint has been passed yet, so nothing is asked; after the one below, the same
        // button opens a question first.
        Click(Gamer.StartsAgain);
        Play.Frame(30);
        Assert.True(stage.IsPlaying, "one press leads back into the fight");

        stage.Hub.CheckPointStart(null);
        Loop.Advance(5);
        Click(screens.ContinueButton);
        stage.Lose();
        Click(Gamer.StartsAgain);
        Assert.True(screens.ConfirmRestartRoot.Active, "it asks before a checkpoint is given up");
        Click(screens.ConfirmRestartButton);
        Play.Frame(30);
        Assert.True(stage.IsPlaying);

        stage.Hub.CheckPointStart(null);
        // Low enough that leaving the checkpoint has to be confirmed; with 100 further down, the
        // same button leaves at once.
        stage.Player._health.HealthAi = 10;
        Loop.Advance(5);
        Click(screens.ContinueButton);
        Assert.True(screens.ConfirmCheckPointContinueRoot.Active, "so badly hurt it asks");
        // Turns the question down, which must keep him in the checkpoint.
        Press(Key.Escape);
        Assert.True(stage.Hub.IsInCheckPoint);
        stage.Player._health.HealthAi = 100;
        Click(screens.ContinueButton);
        Assert.True(stage.IsPlaying, "the checkpoint is left");

        stage.ShootEverybody();
        Loop.Advance(8);
        // Read before the key that leads on, since the Stage raises its number when the next level
        // is asked for.
        var level = stage.Level;
        Press(Key.Enter);
        Loop.Advance(3);
        Assert.Equal((level + 1, true), (stage.Level, screens.StartScreen.Active));
        Assert.Equal("", stage.Errors);
    }

    [Fact]
    public void Who_fell_is_told_what_would_have_helped_and_puts_on_armour_that_he_can_pay()
    {
        Real(level: "Harbour3");
        Loop.Advance(4);
        var (hub, screens) = (GManager.instance, GManager.instance._uiManager);
        Press(Key.Enter);
        Loop.Advance(3);
        var (player, advice) = (hub._playerManager, screens.FailScreen.Get<LossAdvice>()!);
        // Without money he gets words, with 200 an offer of armour. Only the first round revives
        // him, so the steps after the loop begin with the fail screen still open.
        foreach (var money in (ReadOnlySpan<int>)[0, 200])
        {
            hub._moneyController.Money.Value = money;
            player._health.Kill();
            Loop.Advance(3);
            Assert.Equal((money == 0, money > 0), (advice.Words.Object.ActiveInScene, advice.Armour.Object.ActiveInScene));
            if (money == 0) hub.Revive();
        }
        var armour = player.armor;
        Click(advice.Armour);
        Assert.Equal((armour, 200), (player.armor, hub._moneyController.Money.Value));       // it asks first
        Press(Key.Enter);
        Assert.Equal((true, true, false), (player.armor > armour, hub._moneyController.Money.Value < 200, advice.Armour.Object.ActiveInScene));
        Loop.Advance(1);
        Press(Key.Enter);
        Assert.True(hub.InFight, "he goes on from where he was, with it");
        player.EquipTemporaryArmor("Police", 25);
        // Fills the purse, so that a lack of money can't be why the offer stays away.
        hub._moneyController.IncreaseCoin(500);
        player._health.Kill();
        Loop.Advance(3);
        Assert.False(advice.Armour.Object.ActiveInScene, "none that he can pay is better than what he is lent");
    }
}
