/*
 * Turns health changes into scripted retreats. OnInitialized subscribes Check to the health; Check
 * looks for a step whose range holds the new percentage, and Go sends the unit off with aiming and
 * damage switched off. OnFrame notices arrival, switches them back on, and either takes the unit
 * out of the level or lets it fight from the new place. HandOver moves its registration from one
 * PlayerTrigger to the next, at departure or at arrival.
 */
namespace Brindle.Game;

/// <summary>Flees step by step as it loses health. While it runs, nothing hurts it.</summary>
public sealed class RunAway : Component
{
    /// <summary>It stops fighting as soon as it runs.</summary>
    public bool DisableGoPointAndShot = true;

    /// <summary>The waypoint that waits for it lets the player go as soon as it runs, not when it has arrived.</summary>
    public bool RemoveSelfFromPlayerTriggerBeforeReachPoint;
    public PlayerTrigger? FirstPlayerTrigger;
    public ProgressMove[] progressMoves = [];
    public EventList OnReachedPoint, OnDestroySelf;

    EnemyController unit;
    /// <summary>
    /// The waypoint it last registered with through WaitAt; null before the first.
    /// </summary>
    PlayerTrigger? waiting;
    /// <summary>
    /// Set from Go until arrival, so that OnFrame deals with each arrival once.
    /// </summary>
    ProgressMove? running;

    public int CurrentMoveIndex { get; private set; }
    public int CurrentHealthPercentage { get; private set; } = 100;

    static GManager Hub => GManager.instance;

    protected override void OnCreated() => unit = Get<EnemyController>()!;

    /// <summary>When the health is set.</summary>
    public void OnInitialized()
    {
        unit._health.GetCurrentHealthNormalized += Check;
        if (FirstPlayerTrigger != null) WaitAt(FirstPlayerTrigger);
        Run(SetOff());
    }

    /// <summary>The first step may ask for full health.</summary>
    IEnumerator<Wait> SetOff()
    {
        yield return Wait.Until(() => Hub.IsLevelStarted);
        // A unit hurt before the start has already been through Check. An untouched one gets a
        // call with 1, so that a range reaching 100 can match.
        if (CurrentHealthPercentage == 100) Check(1);
    }

    void Check(float health)
    {
        // Cut off, not rounded: .599 gives 59, and less than one percent gives 0, which starts no
        // step.
        CurrentHealthPercentage = (int)(100 * health);
        if (!Enabled || unit._isDead || CurrentHealthPercentage <= 0) return;
        for (var i = 0; i < progressMoves.Length; i++)
        {
            var step = progressMoves[i];
            if (step.Completed || CurrentHealthPercentage < step.MinMax.X || CurrentHealthPercentage > step.MinMax.Y) continue;
            // Marked before the run, so a later hit in the same range doesn't start the step
            // again.
            step.Completed = true;
            if (DisableGoPointAndShot && Get<GoPointAndShot>() is { } fight) fight.Enabled = false;
            if (Get<Decisions>() is { } decisions) decisions.Enabled = false;
            CurrentMoveIndex = i;
            Go(step);
        }
    }

    void Go(ProgressMove step)
    {
        running = step;
        unit.SetLookAtIkWeight(0);
        unit.SetAimIkWeight(0);
        unit._animator.Set("StandShot", false);
        unit._animator.Set("Target", false);
        unit._rotateTarget?.Enabled = false;
        var agent = unit._agent;
        (agent.Enabled, agent.Stopped, agent.Speed, agent.Destination) = (true, false, step.RunSpeed, step.MovePoint.Position);
        // Lasts until OnFrame sees the arrival. The two calls must stay paired, or the unit can't
        // be hurt any more.
        unit.SetDisableDamage(true);
        step.OnMoveStart.Raise();
        Run(Later(step.MoveLateTime, step.OnMoveStartLateEvent));
        if (step.GoNextPointForPlayer) Run(TakePlayerAlong(step.PlayerMoveDelay));
        if (!RemoveSelfFromPlayerTriggerBeforeReachPoint) return;
        Log.Say($"Remove Self From Player Trigger-Index:{CurrentMoveIndex}");
        HandOver(step);
    }

    static IEnumerator<Wait> Later(float seconds, EventList news)
    {
        yield return seconds;
        news.Raise();
    }

    static IEnumerator<Wait> TakePlayerAlong(float delay)
    {
        // Remembered before the wait: if the player has left this waypoint by then, he isn't sent
        // on a second time.
        var here = Hub._playerManager.CurrentPlayerTrigger;
        yield return delay;
        if (here is { IsPlayerExit: false }) Hub._playerManager.GoNextPoint();
    }

    protected override void OnFrame()
    {
        if (running is not { } step || unit._isDead || unit._agent is not { Pending: false, Arrived: true }) return;
        running = null;
        unit._agent.Stopped = true;
        unit._rotateTarget?.Enabled = true;
        unit._animator.Set("StandShot", true);
        unit.SetLookAtIkWeight(1);
        unit.SetAimIkWeight(1);
        OnReachedPoint.Raise();
        if (!RemoveSelfFromPlayerTriggerBeforeReachPoint) HandOver(step);
        unit.SetDisableDamage(false);
        step.OnReachedPoint.Raise();
        Run(Later(step.ReachLateTime, step.OnReachedPointLate));
        if (step.KillSelfWhenReachedPoint) GetAway();
        else if (Get<GoPointAndShot>() is { } fight) FightOn(fight, step.MovePoint);
    }

    void FightOn(GoPointAndShot fight, SceneObject place)
    {
        unit._autoAssigner?.CoverPoint = place;
        // Off and on again, because setting true alone changes nothing where DisableGoPointAndShot
        // left it running. CoverPoint must be set before that.
        fight.Enabled = false;
        fight.Enabled = true;
    }

    void GetAway()
    {
        OnDestroySelf.Raise();
        // The kill is counted, and the unit gone, before CheckCompletion runs.
        Hub._playerManager._TotalKills++;
        unit.Vanish();
        Hub._playerManager.CheckCompletion();
    }

    /// <summary>The waypoint that it runs to waits for it instead of the one that it comes from.</summary>
    void HandOver(ProgressMove step)
    {
        // Kept because WaitAt overwrites waiting. The new waypoint gets the unit before the old
        // one forgets it, and if both are the same nothing is forgotten. If the step names none,
        // only the step at index 0 releases the old one; later steps leave it waiting.
        var before = waiting;
        if (step.AddMeDeadListOfPlayerTrigger is { } next) WaitAt(next);
        if (before != null && before != waiting) before.Forget(unit);
        else if (before != null && step.AddMeDeadListOfPlayerTrigger == null && CurrentMoveIndex == 0) before.Forget(unit);
    }

    void WaitAt(PlayerTrigger waypoint)
    {
        waiting = waypoint;
        waypoint.Await(unit);
    }
}
