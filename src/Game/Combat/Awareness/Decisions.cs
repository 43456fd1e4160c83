/*
 * Wakes a unit by one of two ways: Look switches on GoBodyAndSuprise, which investigates first,
 * while Fight switches on GoPointAndShot at once. A body in sight or a near miss leads to Look, a
 * door or an alarm to Fight, and a wound to either, depending on WhenTakeDamageWakeEnemy. Where
 * they go through, both end in Rest, which stops the patrol and this component.
 */
namespace Brindle.Game;

/// <summary>Decides when somebody who knows of nothing wakes up: a body in sight, a wound, a door, the alarm.</summary>
public sealed class Decisions : Component
{
    const float HearBulletAfter = .5f, Startled = .3f;

    // ---- Bodies
    public bool CheckAround;
    public float radius = 10, CheckTime = 2, maxAngle = 45;
    public Layers SearchLayer = Layers.All, FilterLayer = Layers.All;

    // ---- What else it hears and feels
    public bool AlarmListener, HearDoor;
    public float DoorHearDelay = 1.5f;

    /// <summary>A wound sends it into the fight, a bullet beside its head to look, and so does a pane that breaks.</summary>
    public bool HearBullet = true;

    /// <summary>The first wound sends it to look, instead of into the fight.</summary>
    public bool WhenTakeDamageWakeEnemy;

    EnemyController unit;
    GoBodyAndSuprise? surprise;

    public bool AlarmActive { get; private set; }
    public bool FoundDeadBody { get; private set; }

    protected override void OnCreated() => (unit, surprise) = (Get<EnemyController>()!, Get<GoBodyAndSuprise>());

    protected override void OnEnabled()
    {
        Listen(PlayerManager.DoorKickEvent, HearDoorAndGoPointToShot);
        Listen(AlarmDetector.AlarmEvent, AlarmStarted);
        Listen(PlayerManager.BulletHeard, HearMiss);
    }

    protected override void OnDisabled() => Cancel(CheckAroundFun);

    protected override void OnStarted()
    {
        if (CheckAround) Call(CheckAroundFun, 0, every: CheckTime);
        unit._health.TakeDamage += BulletNearCheckFunc;
    }

    void CheckAroundFun()
    {
        if (unit._isDead)
        {
            Enabled = false;
            return;
        }
        foreach (var collider in Physics.Overlap(Position, radius, SearchLayer))
            if (collider.Object.GetAbove<EnemyController>() is { _isDead: true } body && body != unit && Sees(collider.Position)) Find(collider.Object);
    }

    bool Sees(Vector3 point)
    {
        // The angle is measured to either side of forward, so a maxAngle of 45 gives a cone 90
        // degrees wide. The clamp keeps a rounding error such as 1.0000001 from turning Acos into
        // NaN.
        var way = Vector3.Normalize(point - Position);
        if (MathF.Acos(Math.Clamp(Vector3.Dot(way, Object.Forward), -1, 1)) * 180 / MathF.PI > maxAngle) return false;
        // A line that hits nothing is clear, and so is one that ends on a character, since the
        // body itself may stop it.
        return Physics.Line(unit.Head.Position, point, FilterLayer) is not { } hit || hit.Object.GetAbove<EnemyController>() != null;
    }

    void Find(SceneObject body)
    {
        FoundDeadBody = true;
        // Set before Look, because without a GoPoint the surprise happens on the spot, as it does
        // after a near miss.
        surprise?.GoPoint = body;
        Look();
    }

    /// <summary>Until it has understood, the player can still keep it quiet.</summary>
    void HearMiss(Vector3 from, Vector3 to, float metres)
    {
        var (way, ear) = (to - from, unit.Head.Position - from);
        // The point of the bullet's path closest to the head, relative to from like ear. With way
        // (10,0,0) and ear (4,1,0) the share is 40/100, so nearest is (4,0,0) and the miss 1
        // metre. The lower bound avoids dividing by zero on a path without length.
        var nearest = way * Math.Clamp(Vector3.Dot(ear, way) / MathF.Max(way.LengthSquared(), 1e-6f), 0, 1);
        if (HearBullet && !unit._isDead && Vector3.Distance(ear, nearest) < metres) Look();
    }

    void Look()
    {
        if (surprise == null) return;
        surprise.Enabled = true;
        Rest();
    }

    void BulletNearCheckFunc()
    {
        // The wound handler stays subscribed after Rest, so a unit already awake is turned away
        // here.
        if (!Enabled || unit._isDead) return;
        if (WhenTakeDamageWakeEnemy && surprise != null)
        {
            Look();
            return;
        }
        surprise?.ShowAttention(Startled);
        // If it dies within this delay, HearBulletLate neither fights nor raises the alarm.
        if (HearBullet) Call(HearBulletLate, HearBulletAfter);
    }

    /// <summary>Awake, and into the fight.</summary>
    public void HearBulletLate()
    {
        surprise?.HideAttention();
        if (unit._isDead) return;
        Fight();
        surprise?.AlarmStarter();
    }

    public void AlarmStarted()
    {
        if (!AlarmListener || unit._isDead) return;
        AlarmActive = true;
        unit.KnifeIcon?.Active = false;
        Fight();
    }

    public void HearDoorAndGoPointToShot()
    {
        if (HearDoor) Call(WakeByDoor, DoorHearDelay);
    }

    void WakeByDoor()
    {
        if (unit._isDead || Get<HostageShot>() is { Enabled: true }) return;
        Log.Say("Door Kick Event");
        Fight();
    }

    void Fight()
    {
        // A hostage taker keeps its post and skips Rest as well, so this component stays on.
        if (Get<HostageShot>() is { Enabled: true }) return;
        if (Get<GoPointAndShot>() is { } fight) fight.Enabled = true;
        if (unit._startAnimationType == EnemyController.StartAnimationType.Sitting) unit.SittingAnimationDone();
        Rest();
    }

    void Rest()
    {
        if (Get<Patrol>() is { } patrol) patrol.Enabled = false;
        Enabled = false;
    }
}
