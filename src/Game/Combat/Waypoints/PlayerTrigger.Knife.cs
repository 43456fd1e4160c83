namespace Brindle.Game;

// One enemy is held at knife point: the player has some seconds to finish it.
public sealed partial class PlayerTrigger
{
    Tween? _knifeTimer;
    bool holds;

    /// <summary>Somebody stands at knife point.</summary>
    public bool HoldsEnemy => holds && Lives(EnemyController!);

    void SetUpKnife()
    {
        var target = EnemyController!;
        Await(target);                                  // however he dies
        KnifeCamera?.Object.Active = true;
        holds = true;
        var bar = Hub._uiManager.KnifeTimerImage;       // outlives the level
        _knifeTimer = Tween(() => bar.Fill, time => bar.Fill = time, 1, Hub.KnifeKillTime).From(0).With(Ease.Linear).Then(() => Run(KnifeTimeIsUp()));

        target._animator.Trigger("HoldMan");
        target._agent.Enabled = false;
        target.KnifeIcon?.Active = false;
        if (EnemyKnifePosition is not { } place) return;
        target.Object.MoveTo(place.Position, .3f);
        target.Object.TurnTo(place.Rotation, .3f);
    }

    IEnumerator<Wait> KnifeTimeIsUp()
    {
        yield return Wait.Until(() => Hub.InFight);     // he may have to be revived first
        Hub._uiManager.KnifeTimerImage.Fill = 0;
        var target = EnemyController!;
        if (target._autoAssigner?.CoverPoint is { } cover && cover != null) cover.Position = GetEnemyForwardPosition();
        KnifeTimerCompleted(target);
    }

    public Vector3 GetEnemyForwardPosition() => EnemyController!.Position + EnemyController.Object.Forward * 1.5f;

    /// <summary>The enemy gets free and fights back; his death lets the player go on.</summary>
    public void KnifeTimerCompleted(EnemyController enemy)
    {
        if (enemy._isDead) return;
        holds = false;
        SwitchOff();
        Hub._uiManager.KnifeTimerImage.Fill = 0;
        _knifeTimer?.Kill();
        enemy._animator.Trigger("KnifeCancel");
        enemy.Get<GoPointAndShot>()!.Enabled = true;
        enemy._agent.Enabled = true;

        KnifeCamera?.Object.Active = false;
        RifleCamera.Object.LocalPosition = new(0, RifleCamera.Object.LocalPosition.Y, .5f);
        CoverCamera.Object.Active = true;
        CoverCamera.Object.LocalPosition = CoverCamera.Object.LocalPosition with { X = 1 };        // or his back would hide whom he faces

        var player = _PlayerManager;
        player.SwitchGunWithKnife(false);
        player._animator?.Trigger("Walk");
        player.SetArmIk(1, false);
        player.ForgetKnifeTarget();
        player.ZoomIn();                                // there is no cover, and no time to look for any
        pause = 1;
        Log.Say("Knife Canceled");
    }

    IEnumerator<Wait> KickDoor()
    {
        yield return SlowMotionLateEventTime;
        KickDoorEvent.Raise();
        DoorKickSound?.Play(Object);
    }
}
