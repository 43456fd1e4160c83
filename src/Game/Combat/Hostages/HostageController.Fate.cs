namespace Brindle.Game;

// Hurt, killed, or freed.
public sealed partial class HostageController
{
    const float BarSeconds = 2;

    double flinches;                                    // next

    public void GetDamage(Vector3 direction, Vector3 hitPoint, int damage)
    {
        if (_isDead) return;
        healtbar?.Active = true;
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
        SetWarningText(false);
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
        if (_isDead || Rescued) return;
        _animator.Trigger("Saved");
        StandUp();
        SetWarningText(false);
        Run(MoveOff());
    }

    IEnumerator<Wait> MoveOff()
    {
        yield return Wait.RealSeconds(_EscapeDelay);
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
        _agent.Destination = (player.HostagePoint ?? player.Object).Position;
        var hides = player is { HostagePoint: not null, CurrentPlayerTrigger.Cover: true } && _agent is { Pending: false, Arrived: true };
        if (hides && !_animator.Is("Hiding")) Object.TurnTo(player.HostagePoint!.Rotation, .3f);
        _animator.Set("Hiding", hides);
        if (!hides || !GoPointAndShot.IsEnemyShooting || Time.Now < flinches) return;
        flinches = Time.Now + Chance.Between(.7f, 2);
        _animator.Trigger("Hit");
    }
}
