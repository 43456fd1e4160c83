using Brindle.Game;
namespace Brindle.Tests;

/// <summary>
/// What a player would find wrong with himself in a mission, if it lasts: that he can't do or see what the moment asks for. And each place finds him
/// as it found him or others before, whatever has happened in between.
/// </summary>
sealed class FightView
{
    const double Settled = 2.5;                         // seconds: whatever turns, blends or is raised is done by then
    const float Near = .15f;                            // metres: nobody stands on the same spot twice

    /// <summary>How people were found, by place.</summary>
    static readonly Dictionary<string, (string How, float Off)> known = [];

    readonly RunView run = new();
    readonly Dictionary<string, double> since = [];
    double seen;                                        // seconds: a hitch is one frame like others
    (int Clock, int Health, bool There, bool Fights)? last;
    (string Name, double Since) place = ("", 0);

    static GManager Hub => GManager.instance;
    static UIManager Screens => Hub._uiManager;
    static PlayerManager Player => Hub._playerManager;
    static bool Watches => Player.HasWon || Hub.Cutaway is { ActiveInScene: true };

    /// <summary>He is there, and it is his turn.</summary>
    public static bool Fights => GManager.Current is { HasPlayer: true, InFight: true } && !Screens.LoadingScreen.Active && Time.Scale > 0 && !Watches;

    /// <summary>Who is where, for whoever tells what is wrong.</summary>
    public static string Scene => $"{Scenes.Current.Name}'s {Player.CurrentPlayerTrigger?.Object.Name}, {Hub.Phase}, he at {Player.Position:0.0}, "
        + string.Join(", ", Hub._enemyLevelManager._allEnemyList.Select(enemy => $"{enemy.Object} {(enemy.IsThere ? "at" : "to come from")} {enemy.Position:0.0}"));

    /// <summary>Once after each frame.</summary>
    public void Watch()
    {
        if (GManager.Current is not { HasPlayer: true } || Screens.LoadingScreen.Active)
        {
            since.Clear();
            last = null;
            return;
        }
        seen += Math.Min(Time.RealDelta, 2 * Time.Step);
        run.Watch(Player);
        Assert.True(run.Faults.Count == 0, $"{string.Join("; ", run.Faults)}: {Scene}");
        WatchClock();
        WatchHands();
        WatchStance();
    }

    void Doubt(string what, bool there, double patience)
    {
        if (!there) since.Remove(what);
        else if (!since.TryAdd(what, seen)) Assert.True(seen - since[what] <= patience, $"{what}: {Scene}");
    }

    /// <summary>Time runs when he fights, and stands when he is away. He is hurt only while he could do something about it.</summary>
    void WatchClock()
    {
        var now = (Clock: Hub.TimerCache, Health: Player._health.HealthAi, There: Hub.InFight && Time.Scale > 0, Fights);
        if (last is { } before)
        {
            Assert.True(now.There || before.There || now.Clock <= before.Clock, $"Time runs while he is away: {Scene}");
            Assert.True(now.Fights || before.Fights || now.Health >= before.Health, $"He is hurt while he can't do anything: {Scene}");
        }
        Doubt("Time stands still", Fights && Hub.HasClock && !Hub._MissionSettings.Tutorial && now.Clock == last?.Clock, 3);
        Doubt("Time goes slowly", Fights && Time.Scale < 1, 4);
        Doubt("People or sounds stay slow", Fights && !Player.IsSlowMotionActive && (Hub.SlowMotionMultiplier != 1 || Mixer.Speed != 1), 1);
        last = now;
    }

    void WatchHands()
    {
        var here = Player.CurrentPlayerTrigger is { IsPlayerExit: false } place ? place : null;
        Doubt("No page comes", Hub.Phase is LevelPhase.Won or LevelPhase.Lost && Input.Captured, 15);
        Doubt("The settings have no mouse", Hub.SettingsMenuActive && Input.Captured, 1);
        Doubt("The mouse isn't his", Fights && !Input.Captured, 1);
        Doubt("He fights although he is dead", Fights && (Player.IsDead || Player._health.isDead), .1);
        Doubt("He doesn't get up", Fights && Player._animator!.State is "dead" or "revive", 4);
        Doubt("His hands are empty", Fights && (Player.CurrentFpsWeapon == null || Player.CurrentWeaponOnFPSHand == null), 1);
        Doubt("His magazine stays empty", Fights && Player is { CurrentBulletNumber: <= 0, Reloading: false }, 2);
        Doubt("He reloads for ever", Fights && Player.Reloading, 8);
        Doubt("He can't aim", Fights && !Player.MayAim && here is { HoldsEnemy: false, IsOver: false, Mission: false } && here.DeadList.Exists(enemy => enemy != null && enemy.IsThere), 6);
        Doubt("He can't look round", Fights && Player.MayAim && here!._lookControl is not { Running: true }, 1);
        if (Time.Frame % 20 == 0) Doubt("There is nobody whom he could shoot at", Fights && Player.IsZoomedIn && !Gamer.SeesTarget, 20);
    }

    void WatchStance()
    {
        var now = Fights && Player is { MayAim: true, Reloading: false, _animator.State: not "revive" } ? $"{Scenes.Current.Name}'s {Player.CurrentPlayerTrigger!.Object.Name}{(Player.IsZoomedIn ? ", aiming" : "")}{(Player.tempGunEquipped ? ", with what they were lent" : "")}" : "";
        if (place.Name != now) place = (now, seen);
        if (now == "" || seen - place.Since < Settled) return;
        place.Since = double.PositiveInfinity;          // once is enough
        var (how, off) = (Stance, Vector3.Distance(Player.Position, Player.CurrentPlayerTrigger!.MovePoint.Position));
        known.TryAdd(now, (how, off));
        Assert.True(known[now].How == how && Math.Abs(known[now].Off - off) < Near, $"At {now} people were found like this:\n{known[now]}\nHe is like this:\n{(how, off)}\n{Scene}");
    }

    static string Stance
    {
        get
        {
            var (here, look, eye) = (Player.CurrentPlayerTrigger!, Player.CurrentPlayerTrigger!._lookControl!, Player._cameraBrain.Live);
            var ahead = 10 * Vector3.Transform(-Vector3.UnitZ, Quaternion.Inverse(Angles.Turn(look.Yaw)) * look.Object.LocalRotation * Quaternion.Inverse(Angles.Turn(new Vector3(look.Pitch, 0, 0))));
            return $"""
                {(Player.IsZoomedIn ? "" : Player._animator!.State)} on {Player.Object.Parent}, {(Angles.Between(Player.Object.Forward, here.MovePoint.Forward) < 5 ? "straight" : "crooked")}
                looks to {(int)MathF.Round(ahead.X)} {(int)MathF.Round(ahead.Y)} {(int)MathF.Round(ahead.Z)} through {eye?.Object}, sees {Player._mainCamera.Sees}
                arm {Player._armIK?.Enabled} {Player._armIK?.PositionWeight:0.0}, {(Player.tempGunEquipped ? "lent" : Player.currentGunType)}, rifle {Player.Rifle?.Active}, knife {Player.Knife?.Active}, walks {Player._agent.Enabled}
                """;
        }
    }
}
