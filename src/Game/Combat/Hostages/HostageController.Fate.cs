/*
 * Carries the hostage from the first hit or the rescue to her death, her return or her escape.
 * GetDamage lowers the health and hands over to Die at zero, while HostageRescue starts MoveOff,
 * which sets Rescued after a delay. From then on OnFrame steers the agent towards the player or
 * the escape point. GetUp undoes Die and resumes by Rescued and freed, so both outlast a death.
 */
namespace Brindle.Game;

// Hurt, killed, or freed.
public sealed partial class HostageController
{
    const float BarSeconds = 2;
    static readonly Vector3 CoverEnd = new(2.6f, 0, -4);

    double flinches;                                    // next
    bool freed;                                         // also while she lies there
    SceneObject? besideHim;                             // the place that she has come around the cover for

    public void GetDamage(Vector3 direction, Vector3 hitPoint, int damage)
    {
        if (_isDead) return;
        healtbar?.Active = true;
        // Dropping the pending call first keeps the bar up for BarSeconds after the latest hit,
        // not the first.
        Cancel(HideBar);
        Call(HideBar, BarSeconds);
        PoolerCenter.Show(BloodEffect, hitPoint, Angles.Look(direction));
        GetDamageSound?.Play(Object);
        _health.HealthDecrease(damage);
        GetDamageEvent.Raise();
        if (_health.HealthAi <= 0) Die(direction);
    }

    void HideBar() => healtbar?.Active = false;

    void Die(Vector3 direction)
    {
        _isDead = true;
        HelpWarning?.Active = false;
        Object.GetBelow<Ragdoll>()?.Fall(direction * RagdollForce);
        slowness.HoldFall();
        HostageDeadEvent.Raise();
        _agent.Enabled = false;
        Hub.LevelFailed(DeadMessage);
        if (FailedWhenDead) Hub.LevelFailed("Hostage Died");
    }

    /// <summary>He is freed when that one dies.</summary>
    public void EnemyRegister(EnemyController enemy) => enemy.EnemyDeadEvent.Once(HostageRescue);

    public void HostageRescue()
    {
        // Noted even for a dead hostage, so that GetUp can start the rescue that is refused here.
        freed = true;
        if (_isDead || Rescued) return;
        _animator.Trigger("Saved");
        StandUp();
        SetWarningText(false);
        Run(MoveOff());
    }

    /// <summary>The level was lost, and goes on.</summary>
    public void GetUp()
    {
        if (!_isDead || !ComesBack) return;
        _isDead = false;
        Object.GetBelow<Ragdoll>()?.Rise();
        SetHealth();
        SetWarningText(ShowHelpWarning);
        if (Rescued) _agent.Enabled = true;
        else if (freed) HostageRescue();
    }

    IEnumerator<Wait> MoveOff()
    {
        yield return Wait.RealSeconds(_EscapeDelay);
        // Killed during the delay, she stays unrescued, and GetUp begins the rescue anew.
        if (_isDead) yield break;
        Rescued = true;
        (_agent.Enabled, _agent.Stopped, _agent.Speed) = (true, false, EscapeSpeed);
    }

    protected override void OnFrame()
    {
        if (!Rescued || _isDead) return;
        _animator.Set("Move", _agent.Velocity.Length());
        if (FollowPlayerWhenRescued) Follow(Hub._playerManager);
        else if (EscapePoint != null)
        {
            _agent.Destination = EscapePoint.Position;
            if (!DestroySelfWhenReachPoint || _agent is not { Pending: false, Arrived: true }) return;
            Hub._enemyLevelManager.RemoveHostage(this);
            Object.Destroy();
        }
    }

    /// <summary>Behind his cover she makes herself small, and every shot goes through her.</summary>
    void Follow(PlayerManager player)
    {
        var place = player.HostagePoint;
        // Until she is past the cover's end (local Z above -4) or has arrived, she heads for a
        // point beside it, on the side of the place: with a local X of -0.8 that is (-2.6, 0, -4).
        // Then besideHim holds the place, and she goes straight there until the player's place
        // changes. Without a place she makes for the player himself.
        if (place?.Parent is not { } cover || _agent is { Pending: false, Arrived: true } || cover.FromWorld(Position).Z > CoverEnd.Z) besideHim = place;
        _agent.Destination = place == besideHim ? (place ?? player.Object).Position : place!.Parent!.ToWorld(CoverEnd with { X = MathF.CopySign(CoverEnd.X, place.LocalPosition.X) });
        var hides = player is { HostagePoint: not null, CurrentPlayerTrigger.Cover: true } && _agent is { Pending: false, Arrived: true };
        // Hiding is not yet set in the animator on the first frame, so one turn starts per hiding.
        if (hides && !_animator.Is("Hiding")) Object.TurnTo(player.HostagePoint!.Rotation, .3f);
        _animator.Set("Hiding", hides);
        if (!hides || !GoPointAndShot.IsEnemyShooting || Time.Now < flinches) return;
        flinches = Time.Now + Chance.Between(.7f, 2);
        _animator.Trigger("Hit");
    }
}
