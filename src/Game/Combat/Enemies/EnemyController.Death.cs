namespace Brindle.Game;

// How it falls, and what is left.
public sealed partial class EnemyController
{
    const float Sinking = 2, Depth = 1;
    const float PushLock = 2, WeaponLift = 1.2f, WeaponAside = 1.4f, WeaponFall = .6f, MaskLift = 2.2f, MaskAside = 1.6f;     // higher, masks would come to lie on shelves

    /// <summary>The room that a mask takes up, seen from the head's joint.</summary>
    static readonly (Vector3 Low, Vector3 High) maskSize = (new(-.11f, .01f, -.14f), new(.11f, .29f, .11f));

    SceneObject? CurrentMask;
    Routine? pushed;
    bool pushedBefore;

    void Die(Vector3 direction, PlayerManager? by, bool head = false)
    {
        var waypoint = Player.CurrentPlayerTrigger;
        var riding = waypoint is { Vehicle: true };
        if (riding && !Player.isLastBulletFired)
        {
            Run(FallOut());
            direction = (Vector3.Normalize((Player.Position - Position) with { Y = 0 }) + Vector3.UnitY * .6f) * 1.5f;     // off it, and past the player
        }
        _isDead = true;
        RagdollForce(direction);
        if (isBoss) Hub.IncreaseDailyQuest("KillBoss");
        _healthBar?.Active = false;
        var gun = Drop(_enemyWeapon, WeaponLift, _enemyWeapon?.Get<InHand>()?.Bounds);
        ThrowAside(gun, WeaponAside);
        Remove(gun);
        if (gun != null && Get<PersonSounds>() is { } sounds) Call(sounds.Drop, WeaponFall);
        if (hitPause && !Friendly && !riding && !Player.IsSlowMotionActive)
        {
            Player.SlowDown(gun, Player.hitPauseInGunAnim, .1f);
            foreach (var body in Ragdoll?.Bodies ?? []) Player.SlowDown(body, Player.hitPauseInAnim, 0);
        }
        Roster.RemoveEnemy(this);
        EnemyDead();
        AttentionImage?.Active = false;
        Call(DestroyEnemyForPerformance, Hub.currentChapterType == ChapterTypeNames.PVP ? DestroyTimeAfterDead / 3 : DestroyTimeAfterDead);        // others come all the time there
        by?.CountKill(this, head);
        Player.CheckCompletion();
    }

    IEnumerator<Wait> FallOut()
    {
        yield return Wait.EndOfFrame;
        (_autoAssigner?.Object ?? Object).Parent = null;
    }

    /// <summary>A second push follows only after some time, and is weaker.</summary>
    public void RagdollForce(Vector3 direction)
    {
        if (pushed is { Done: false }) return;
        Ragdoll?.Fall(direction * (pushedBefore ? RagdollForceDirection / 2 : RagdollForceDirection));
        slowness.HoldFall();
        pushedBefore = true;
        pushed = Run(Locked());
    }

    /// <summary>The same for who wasn't shot.</summary>
    public void RagdollNoForce(Vector3 direction) => RagdollForce(direction);

    static IEnumerator<Wait> Locked()
    {
        yield return PushLock;
    }

    void EnemyDead()
    {
        EnemyDeadEvent.Raise();
        StopWalking();
        DeadSound?.Play(Object);
        Run(Bleed());
        StopWatching();
        _outline?.Enabled = false;
        if (!Friendly) return;
        Roster.RemoveFriendly(this);
        if (failOnDeath) Hub.LevelFailed("Ally Died");
    }

    void StopWalking()
    {
        _agent.Stopped = true;
        _agent.Enabled = false;
    }

    void StopWatching()
    {
        SetIndicatorStatus(false);
        KnifeIcon?.Active = false;
        _rotateTarget?.Enabled = false;
        _aimIk?.Enabled = false;
        _lookAtIk?.Enabled = false;
    }

    IEnumerator<Wait> Bleed()
    {
        yield return 2;
        if (Physics.Ray(Head.Position + Vector3.UnitY * .2f, -Vector3.UnitY, 100, BloodDecalLayer) is { } ground) Show(BloodDecal, ground.Point, Angles.Look(ground.Normal));
    }

    void DestroyEnemyForPerformance()
    {
        SetRagdollOnOff(false);
        var all = _autoAssigner?.Object ?? Object;
        Sink(all);
        all.Destroy(Sinking);
    }

    /// <summary>What he has let fall. It may lie longer than he does.</summary>
    void Remove(Body? item)
    {
        if (item == null) return;
        Roster.Run(SinkLater());
        item.Object.Destroy(DestroyTimeAfterDead);

        IEnumerator<Wait> SinkLater()
        {
            yield return DestroyTimeAfterDead - Sinking;
            if (item != null) Sink(item.Object);
        }
    }

    /// <summary>Into the ground: nobody is gone from one moment to the next. Below a footbridge he would come out again.</summary>
    static void Sink(SceneObject item)
    {
        if (Physics.Ray(item.Position - Vector3.UnitY * (Depth + .1f), Vector3.UnitY, Depth, Layers.Of("Default", "Props")) != null) return;
        foreach (var body in item.GetAllBelow<Body>()) body.Kinematic = true;
        item.MoveLocalTo(item.LocalPosition - Vector3.UnitY * Depth, Sinking).With(Ease.QuadIn);
    }

    // ---- By the knife

    public void SelectedForKnife() => KnifeSelectedEvent.Raise();

    public void KilledByKnife()
    {
        KilledByKnifeEvent.Raise();                     // first, for those to whom it matters that he wasn't shot
        _health.Kill();
        Die(PlayerManager.FindDirection(Player.Position, Position), Player);
    }

    /// <summary>Leaves the level without a fall, as one who got away.</summary>
    public void Vanish()
    {
        _isDead = true;
        Roster.RemoveEnemy(this);
        GoPointAndShot.IsEnemyShooting = false;
        EnemyDeadEvent.Raise();
        StopWalking();
        StopWatching();
        Object.Destroy();
    }

    // ---- Heads

    void FindActiveMask() => CurrentMask = _autoAssigner?.Get<EnemyCostumizer>()?._Mask.Skip(1).FirstOrDefault(mask => mask.ActiveInScene);

    public void HeadShotEffect()
    {
        if (!Player.isLastBulletFired) Show(_HeadShotEffect, Head.Position, Angles.Look(Player._mainCamera.Position - Head.Position))?.Parent = Object.Parent;        // so near, one puff is enough
        MaskEffect();
    }

    /// <summary>It flies off, once.</summary>
    public void MaskEffect()
    {
        var mask = Drop(CurrentMask, MaskLift, maskSize);
        ThrowAside(mask, MaskAside);
        if (mask != null && _isDead && hitPause && !Friendly && Player.CurrentPlayerTrigger is { Vehicle: false }) Player.SlowDown(mask, Player.hitPauseInAnim, .1f);
        Remove(mask);
        CurrentMask = null;
    }

    /// <summary>So that he doesn't fall on it, which would throw him up again, nor it on him. It keeps away from the lens that watches.</summary>
    void ThrowAside(Body? item, float speed)
    {
        if (item?.Get<Collider>() is not { } collider) return;
        foreach (var part in Ragdoll?.Bodies ?? []) Physics.Ignore(collider, part.Get<Collider>()!);
        var right = Player.Onlooker is { } eye ? Vector3.Dot(Object.Right, item.Position - eye) > 0 : Chance.Of(.5f);
        item.Add(Object.Right * (right ? speed : -speed), Push.Velocity);
    }

    /// <summary>Lets something fall that it held or wore, after a little jump. It goes on as fast as he did, or it would fly into the lens of who comes after him.</summary>
    Body? Drop(SceneObject? item, float lift, (Vector3 Low, Vector3 High)? size)
    {
        if (item == null || !item.ActiveInScene) return null;
        item.Parent = null;
        item.Layer = IgnoredByRays;
        if (item.Get<Collider>() == null && size is var (low, high)) item.Add<Collider>(collider => (collider.Shape, collider.Center) = (new(ShapeKind.Box, high - low), (low + high) / 2));
        var body = item.Get<Body>() ?? item.Add<Body>();
        body.Thin = true;
        body.Velocity = (Object.GetBelow<Figure>()?.Velocity ?? default) + Vector3.UnitY * lift;
        body.AngularVelocity = new(Chance.Between(-200, 200), 0, Chance.Between(-200, 200));
        return body;
    }

    /// <summary>The layer that rays pass.</summary>
    public const int IgnoredByRays = 2;
}
