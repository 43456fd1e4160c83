namespace Brindle.Game;

/// <summary>Enemies whose end together means something.</summary>
public sealed class EnemyGroupCheck
{
    public List<EnemyController> _EnemyGroup = [];

    /// <summary>Seconds until the rest follows.</summary>
    public float DelayEventTime = 1;
    public bool GoNextPoint, OutOfSlowMotion, MissionDone;
    public EventList AllGroupDead = new(), AllGroupDeadLate = new();

    /// <summary>They have fallen, and the delay is over.</summary>
    public bool Over { get; internal set; }
}
