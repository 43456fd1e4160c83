using Brindle.Game;
namespace Brindle.Tests;

/// <summary>Whatever somebody has pressed, in whatever moment, and however his fights have ended: who then just plays on gets somewhere.</summary>
public class GettingOnTests
{
    const double Patience = 300;

    static readonly string[] levels = ["CoastRoad", "Harbour3", "Match1", "Rooftops2", "OpenWater", "B-P-Level01", "Match3", "Harbour5"];

    static GManager Hub => GManager.instance;
    static bool Fights => Hub is { Phase: LevelPhase.Playing, HasPlayer: true } && Time.Scale > 0;

    [Fact]
    public void There_is_always_a_way_on() => Whim.Try(3, Live);

    static void Live(Whim whim)
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        var level = whim.Pick(levels);
        whim.Tell(level);
        Play.Real(level: level);
        Loop.Advance(6);
        Play.Press(Key.Enter);
        var gamer = new Gamer(whim.Below(1000));
        for (var i = 0; i < 14; i++)
        {
            whim.Do(("die", Die), ("revive", Revive), ("escape", () => Play.Press(Key.Escape)), ("enter", () => Play.Press(Key.Enter)), ("kill", () => Kill(whim)), ("kill", () => Kill(whim)),
                ("play", () => PlayOn(gamer, 10)), ("play", () => PlayOn(gamer, 10)), ("press", () => Press(whim)), ("press", () => Press(whim)), ("press", () => Press(whim)));
            Loop.Advance(whim.Pick([0, .1, .7, 3, 9]));
        }
        Assert.DoesNotContain(Play.Log, line => line.StartsWith("ERROR"));

        var from = Where;
        Assert.True(PlayOn(gamer, Patience, () => Where != from), $"Nothing comes after {from}");
    }

    static string Where => $"{Scenes.Current.Name}, {Hub.Phase}";

    /// <summary>Now and then he closes whatever lies over the game.</summary>
    static bool PlayOn(Gamer gamer, double seconds, Func<bool>? there = null)
    {
        var (end, escape) = (Time.Real + seconds, Time.Real + 20);
        while (Time.Real < end)
        {
            gamer.Act();
            Play.Frame();
            if (there?.Invoke() == true) return true;
            if (Time.Real < escape) continue;
            escape += 10;
            if (Time.Scale == 0 || !Input.Captured) Play.Press(Key.Escape);
        }
        return false;
    }

    static void Die()
    {
        if (Fights) Hub._playerManager._health.Kill();
    }

    static void Revive()
    {
        if (Hub is { Phase: LevelPhase.Lost, SettingsMenuActive: false, scenePvpManager: null }) Hub.Revive();
    }

    static void Kill(Whim whim)
    {
        if (!Fights || Hub._enemyLevelManager._allEnemyList.FindAll(enemy => !enemy._isDead && enemy.Object.ActiveInScene) is not { Count: > 0 } all) return;
        var enemy = whim.Pick(all);
        enemy.Finish(default, enemy.Position, Hub._playerManager);
    }

    static void Press(Whim whim)
    {
        if (!Input.Captured) whim.Press(but: control => control.Object.Name == "Quit");
    }
}
