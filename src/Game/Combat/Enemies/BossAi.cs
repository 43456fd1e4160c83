namespace Brindle.Game;

/// <summary>A boss on his way out of the level: he may take a call first, and runs when he is shot at. If he gets away, the level is lost.</summary>
public sealed class BossAi : Component
{
    public enum Behaviour { GoTarget, RunToTarget, HearBullet, Dead, PhoneCall }

    public Behaviour _behaviour;
    public SceneObject GoTargetPos;

    /// <summary>
    /// On his way there he stops at these, one after the other, and fires from each for so many seconds. He leaves one early when
    /// it has cost him his share, and falls at the last one at the earliest: nobody ends this with a single burst.
    /// </summary>
    public SceneObject[] Covers = [];
    public float CoverTime = 4;

    public float _walkSpeed = 1.2f, _runSpeed = 4.5f;

    /// <summary>Whether shots make him look around, for so long, and run.</summary>
    public bool _hearBullet;
    public float _waitTime = 2;
    public SceneObject? _attentionImage, Indicator;
    public bool LevelCompletedWhenDead;

    /// <summary>For so long one sees what takes him away before the level is lost. He himself is gone then.</summary>
    public float LeaveTime;
    public float DelayLevelCompletedTime = 1;
    public SceneObject? _phoneCallPos, PhoneModel;

    /// <summary>The track that he enters with, for the rest of the level; 0 keeps the level's own.</summary>
    public int Music;
    public EventList StartEvent, ReachTarget, RunToTargetEvent, HearBulletEvent, DeadEvent;

    /// <summary>He has come to the last cover: from there he only has to run out.</summary>
    public EventList LastCoverEvent;

    const float Pain = .5f;                             // seconds until he runs again

    EnemyController unit;
    bool reached, _FailOnce, startled, spares = true;
    int covers;                                         // that he has come to
    double leaves;                                      // the last one, at the latest
    Vector3 start;

    PathAgent Agent => unit._agent;

    /// <summary>Outlives him, but isn't there any more in the next level.</summary>
    static PlayerManager Level => GManager.instance._playerManager;

    protected override void OnCreated() => unit = Get<EnemyController>()!;

    protected override void OnStarted()
    {
        unit.EnemyDeadEvent += Die;
        unit._health.TakeDamage += Flinch;
        SpareForLater();
        start = Position;
        StartEvent.Raise();
        Indicator?.Active = true;
        Run(SetOff());
    }

    /// <summary>Not while the player is still in the menu, or sees him give his orders.</summary>
    IEnumerator<Wait> SetOff()
    {
        yield return Wait.Until(() => GManager.instance.IsLevelStarted);
        GManager.instance.ChangeLevelMusic(Music);
        yield return Wait.Until(() => GManager.instance.Cutaway is not { ActiveInScene: true });
        GoTarget();
        if (_behaviour == Behaviour.PhoneCall && _phoneCallPos != null) Agent.Destination = _phoneCallPos.Position;
    }

    void Die()
    {
        DeadEvent.Raise();
        _attentionImage?.Active = false;
        if (LevelCompletedWhenDead) Level.Run(Level.ForceLevelComplete(DelayLevelCompletedTime));
        Enabled = false;
    }

    protected override void OnFrame()
    {
        if (reached || _behaviour == Behaviour.Dead || unit.StopCharacterMove || Agent is not { Pending: false, Arrived: true }) return;
        reached = true;
        Agent.Stopped = true;
        if (_behaviour == Behaviour.PhoneCall) unit._animator.Set("PhoneCall", true);
        else if (covers < Covers.Length) TakeCover(Covers[covers++]);
        else ReachTarget.Raise();
    }

    void TakeCover(SceneObject cover)
    {
        unit._autoAssigner?.CoverPoint = cover;
        Get<GoPointAndShot>()!.Enabled = true;
        SpareForLater();
        leaves = Math.Max(leaves, Time.Now) + CoverTime;            // what he left early he stays longer here
        Call(LeaveCover, (float)(leaves - Time.Now));
        if (covers == Covers.Length) LastCoverEvent.Raise();
    }

    /// <summary>Each cover that is still ahead keeps a part of his health, but not when he tries it again. On his way to the next, half of its part can be had.</summary>
    void SpareForLater(float less = 0) => unit._health.Spared = spares ? MathF.Max(Covers.Length - covers - less, 0) / (Covers.Length + 1) : 0;

    void Flinch()
    {
        if (covers == 0 || !unit._health.IsSpared || Get<GoPointAndShot>() is not { Enabled: true }) return;
        Cancel(LeaveCover);
        Call(LeaveCover, Pain);
    }

    void LeaveCover()
    {
        if (unit._isDead || unit.StopCharacterMove) return;
        Get<GoPointAndShot>()!.Enabled = false;
        foreach (var pose in (ReadOnlySpan<string>)["CoverHLeft", "CoverHRight", "StandShot", "CrouchShot"]) unit._animator.Set(pose, false);
        SpareForLater(.5f);
        GoTarget();
        if (startled) Agent.Speed = _runSpeed;
    }

    public void GoTarget()
    {
        (Agent.Enabled, Agent.Stopped, Agent.Speed, Agent.Destination) = (true, false, _walkSpeed, (Covers.ElementAtOrDefault(covers) ?? GoTargetPos).Position);
        reached = false;
    }

    public void RunToTarget()
    {
        if (unit._isDead || unit.StopCharacterMove) return;
        SpareForLater(.5f);
        GoTarget();
        Agent.Speed = _runSpeed;
        RunToTargetEvent.Raise();
    }

    public void HearBullet()
    {
        if (!_hearBullet || startled || covers > 0 || unit._isDead) return;
        startled = true;
        PhoneCallEnd();
        Agent.Stopped = true;
        unit._animator.Trigger("LookAround");
        _attentionImage?.Active = true;
        HearBulletEvent.Raise();
        Call(RunToTarget, _waitTime);
    }

    /// <summary>He got away.</summary>
    public void BossReachPoint()
    {
        if (_FailOnce || unit._isDead) return;
        _FailOnce = true;
        if (LeaveTime > 0) Object.Active = false;
        Level.Run(Escape(GManager.instance));
    }

    /// <summary>Who is given another chance then must be able to use it, so he sets out once more.</summary>
    IEnumerator<Wait> Escape(GManager hub)
    {
        if (LeaveTime > 0) yield return LeaveTime;
        hub.LevelFailed("Boss Escaped !");
        yield return Wait.Until(() => !hub.IsLevelFailed);
        if (this == null || hub.IsLevelCompleted) yield break;
        Position = start;
        Object.Active = true;
        Agent.Clear();                                  // or he is there already
        (_FailOnce, startled, covers, spares) = (false, false, 0, false);
        SpareForLater();
        StartEvent.Raise();
        GoTarget();
    }

    public void PhoneCallEnd()
    {
        if (_behaviour != Behaviour.PhoneCall) return;
        _behaviour = Behaviour.GoTarget;
        unit._animator.Set("PhoneCall", false);
        GoTarget();
    }

    public void PhoneModelActive(bool shown) => PhoneModel?.Active = shown;
    public void DeadFunc() => _behaviour = Behaviour.Dead;
}
