/*
 * Plays out one surprise, begun when this component is switched on. OnFrame walks the unit to
 * GoPoint until it is nearer than Distance, then SurpriseStart turns it there and fills the mark
 * for WaitTime. EndOfSurprise switches this off, hands over to HostageShot or GoPointAndShot and
 * calls AlarmStarter. OnceRun is never reset, so switching it on again starts no second surprise.
 */
namespace Brindle.Game;

/// <summary>Goes to what it has noticed, is surprised, and then fights and raises the alarm for the whole level.</summary>
public sealed class GoBodyAndSuprise : Component
{
    const float Turning = .2f;

    /// <summary>Somebody has called for help. Who only wants to know of danger listens to <see cref="AlarmDetector.AlarmEvent"/>.</summary>
    public static EventList AlarmStartedEvent = new();

    /// <summary>Whether it raises that alarm.</summary>
    public bool AlarmStart;
    public float Speed = 3, WaitTime = 3, Distance = 2;
    public SceneObject? AttentionBarRoot;
    public Image? AttentionBar;
    public SimpleAudioEvent? SurpriseSound;

    /// <summary>The place that has caught its attention.</summary>
    public SceneObject? GoPoint;

    EnemyController unit;
    bool OnceRun;
    Quaternion CacheDefaultDirection;

    protected override void OnCreated() => unit = Get<EnemyController>()!;

    protected override void OnFrame()
    {
        if (OnceRun) return;
        if (unit._isDead)
        {
            Enabled = false;
            return;
        }
        // Someone seated or holding a hostage doesn't walk over, but is surprised in place.
        var stays = unit._startAnimationType == EnemyController.StartAnimationType.Sitting || Get<HostageShot>() is { Enabled: true };
        if (stays || GoPoint == null)
        {
            SurpriseStart();
            return;
        }
        var agent = unit._agent;
        (agent.Stopped, agent.Destination, agent.Speed) = (false, GoPoint.Position, Speed);
        // While the path is pending, Remaining isn't consulted, so a value from before can't end
        // the walk early.
        if (agent.Pending || agent.Remaining >= Distance) return;
        agent.Stopped = true;
        SurpriseStart();
    }

    void SurpriseStart()
    {
        OnceRun = true;
        // Kept before the turn towards GoPoint, so that a hostage taker can face its old way again
        // afterwards.
        CacheDefaultDirection = unit.Rotation;
        unit._animator.Trigger("Surprise");
        Call(EndOfSurprise, WaitTime);
        if (GoPoint != null) unit.Object.TurnTo(Angles.Look((GoPoint.Position - unit.Position) with { Y = 0 }, unit.Rotation), Turning);
        SurpriseSound?.Play(Object);
        ShowAttention(WaitTime);
    }

    void EndOfSurprise()
    {
        Enabled = false;
        HideAttention();
        // Killing it during WaitTime keeps it quiet, as the fight and the alarm both come after
        // this check.
        if (unit._isDead) return;
        if (unit._startAnimationType == EnemyController.StartAnimationType.Sitting) unit.SittingAnimationDone();
        if (Get<HostageShot>() is { Enabled: true } taker) unit.Object.TurnTo(CacheDefaultDirection, Turning).Then(taker.TakeHostageClose);
        else if (Get<GoPointAndShot>() is { } fight) fight.Enabled = true;
        unit._agent.Stopped = false;
        AlarmStarter();
        Log.Say("Surprise End ");
    }

    /// <summary>Fills the mark above it.</summary>
    public void ShowAttention(float seconds)
    {
        AttentionBarRoot?.Active = true;
        AttentionBar?.FillTo(1, seconds);
    }

    public void HideAttention()
    {
        AttentionBarRoot?.Active = false;
        AttentionBar?.Fill = 0;
    }

    public void AlarmStarter()
    {
        // Without AlarmStart neither event is raised and the player's IsAlarmStarted stays as it
        // was. TriggerAlarmStartedEvent called directly skips this check, and doesn't set that
        // flag.
        if (!AlarmStart) return;
        TriggerAlarmStartedEvent();
        GManager.instance._playerManager.IsAlarmStarted = true;
    }

    public static void TriggerAlarmStartedEvent()
    {
        AlarmStartedEvent.Raise();
        AlarmDetector.AlarmEvent.Raise();
    }

    public void SetGoPoint(SceneObject point) => GoPoint = point;
}
