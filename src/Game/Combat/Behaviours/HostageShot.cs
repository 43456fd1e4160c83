/*
 * Drives a staged threat that outside calls move along. OnStarted takes both people off their own
 * movement and sets the pose, and TakeHostageClose draws the hostage in. ShotHostage only starts a
 * countdown to Aim, which raises the weapon through the animator; the damage comes later, from
 * ShotToHostage. Both check that the unit still lives, since it may die in between.
 */
namespace Brindle.Game;

/// <summary>Holds a hostage at pistol point, and shoots it when told to.</summary>
public sealed class HostageShot : Component
{
    const float Ahead = .35f, Grabbing = .5f;

    public HostageController? _hostageController;

    /// <summary>Its death ends the slow motion.</summary>
    public bool CloseSlowMotionWhenDead;
    public float HostageShotDelayTime = 1;

    EnemyController unit;
    /// <summary>
    /// Set by ShotHostage and not cleared, so BeginAnew can tell a threat that has begun from one
    /// that hasn't.
    /// </summary>
    bool threatens;

    protected override void OnCreated() => unit = Get<EnemyController>()!;

    protected override void OnStarted()
    {
        SwitchOff<Patrol>(Object);
        unit._agent.Enabled = false;
        unit._handGrabType = EnemyController.HandGrabType.Pistol;
        unit.SwitchGun(0);
        unit._animator.Set("HostagePos", true);
        if (CloseSlowMotionWhenDead) unit._health.Dead += GManager.instance._playerManager.SlowMotionFinish;
        if (_hostageController is not { } hostage) return;
        hostage.EnemyRegister(unit);
        SwitchOff<Patrol>(hostage.Object);
        SwitchOff<Moving>(hostage.Object);
        SwitchOff<PathAgent>(hostage.Object);
    }

    static void SwitchOff<T>(SceneObject on) where T : Component
    {
        if (on.Get<T>() is { } component) component.Enabled = false;
    }

    public void TakeHostageClose()
    {
        if (unit._isDead) return;                       // she is free already
        unit._animator.Trigger("TakeHostage");
        unit.IkAssigner();
        unit.SetLookAtIkWeight(1);
        // The unit takes its pose even without a living hostage; only her part is left out.
        if (_hostageController is not { _isDead: false } hostage) return;
        hostage.Object.MoveTo(unit.Position + unit.Object.Forward * Ahead, Grabbing);
        hostage.Object.TurnTo(unit.Rotation, Grabbing);
        hostage._animator.Trigger("CloseTaken");
    }

    public void ShotHostage()
    {
        threatens = true;
        Call(Aim, HostageShotDelayTime);
    }

    /// <summary>The level was lost, and goes on: there is as much time to save her as before.</summary>
    public void BeginAnew()
    {
        if (!threatens || unit._isDead) return;
        // Without this the old countdown would go on: restarted .4 seconds into a delay of 1, the
        // unit would aim after .6 seconds instead of 1.
        Cancel(Aim);
        unit._animator.Set("Target", false);
        unit._animator.Play("holding", .3f);
        ShotHostage();
    }

    void Aim()
    {
        if (!unit._isDead) unit._animator.Set("Target", true);
    }

    /// <summary>Called by the clip that fires.</summary>
    public void ShotToHostage()
    {
        if (unit._isDead || _hostageController is not { } hostage) return;
        // Her maximum health is passed as damage, however much she has left.
        hostage.GetDamage(unit.Object.Forward, hostage.headBone.Position, hostage._health.Max);
    }
}
