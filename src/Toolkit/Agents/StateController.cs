using System.Runtime.InteropServices;
namespace Brindle.Toolkit.Agents;

/// <summary>Lets its object act by itself, as its states say.</summary>
public sealed class StateController : Component
{
    const float NearlyOver = .9f;                       // of a clip

    public State currentstate;
    public bool aiActive = true;

    /// <summary>Whom it is after; without one, whoever has the tag "Player".</summary>
    public SceneObject? Player;

    /// <summary>Where it looks for the player, and from where distances count; without them, the player.</summary>
    public SceneObject? LineCastPosition, PlayerCenterPosition;

    // ---- What it is made of; without them, what its own object has

    public BWK_Health? Health;
    public Animator? Anim;
    public Body? rb;
    public PathAgent? navMeshAgent;

    /// <summary>Whether it may turn to the player.</summary>
    public bool TurnActive = true;

    /// <summary>Where its shots come from.</summary>
    public SceneObject? SpawnDirection;
    public List<SceneObject> wayPointList = [];

    /// <summary>Others that its decisions count.</summary>
    public List<SceneObject> Characters = [];

    /// <summary>The shortest and longest of the waits of which one is drawn for each state.</summary>
    public Vector2 RandomWaitTimer;

    /// <summary>With each decision that holds.</summary>
    public MyDecisionEvent StateChange;

    readonly Dictionary<Asset, float> timers = [];
    bool begun, triggered;
    string animation = "";
    float stateTime, wait, waited;

    public State? previousState { get; private set; }

    /// <summary>Whether the animation of this state has come to its end.</summary>
    public bool AnimOver { get; private set; }

    internal bool TurnPlayer { get; private set; }
    internal int NextWayPoint { get; set; }
    internal float Distance => Vector3.Distance(Position, PlayerCenterPosition!.Position);

    protected override void OnStarted()
    {
        if (Player == null) Player = Scenes.Tagged("Player").FirstOrDefault();
        if (LineCastPosition == null) LineCastPosition = Player;
        if (PlayerCenterPosition == null) PlayerCenterPosition = Player;
        if (Health == null) Health = Get<BWK_Health>();
        if (Anim == null) Anim = Get<Animator>();
        if (rb == null) rb = Get<Body>();
        if (navMeshAgent == null) navMeshAgent = Get<PathAgent>();
        if (Anim != null) Anim.OnLeft += left => AnimOver |= triggered && left == animation;
    }

    protected override void OnFrame()
    {
        if (!aiActive) return;
        currentstate.UpdateState(this);
        if (begun) return;
        currentstate.DoActionsOnce(this);
        begun = true;
    }

    public void TransitionToState(State? next)
    {
        if (next == null) return;
        (previousState, currentstate) = (currentstate, next);
        OnExitState();
    }

    /// <summary>All that belongs to one state begins anew.</summary>
    public void OnExitState()
    {
        if (triggered) Anim!.TakeBack(animation);
        (begun, triggered, AnimOver, stateTime) = (false, false, false, 0);
        wait = Chance.Between(RandomWaitTimer.X, RandomWaitTimer.Y);
    }

    public void TurnPlayerFunc() => TurnPlayer = true;
    public void NotTurnPlayerFunc() => TurnPlayer = false;

    // ---- Steps of actions and decisions

    /// <summary>Begins one of the animations, once in each state. They are called by the triggers that lead to the states of that name.</summary>
    public void AnimController(string[] names, bool tellEnd)
    {
        if (!triggered)
        {
            animation = Chance.Pick(names);
            Anim!.Trigger(animation);
            triggered = true;
        }
        if (tellEnd && AnimFinish(animation)) AnimOver = true;
    }

    public bool AnimFinish(string state) => Anim!.State == state && Anim.Progress >= NearlyOver;

    /// <summary>Whether it has been in its state for so long.</summary>
    public bool CheckIfCountDownElapsed(float seconds) => (stateTime += Time.Delta) >= seconds;

    /// <summary>Whether the wait that was drawn for this state is over.</summary>
    public bool RandomWait()
    {
        if (waited < wait)
        {
            waited += Time.Delta;
            return false;
        }
        waited = 0;
        return true;
    }

    /// <summary>A time that the asset keeps for this agent alone.</summary>
    internal ref float Timer(Asset of) => ref CollectionsMarshal.GetValueRefOrAddDefault(timers, of, out _);
}
