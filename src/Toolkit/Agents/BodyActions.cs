namespace Brindle.Toolkit.Agents;

/// <summary>Begins one of several animations.</summary>
public sealed class AnimAction : Action
{
    public string[] AnimName = [];

    /// <summary>Lets <see cref="AnimFinishCheckDecision"/> know when it is over.</summary>
    public bool AfterCompletedFinishAnim;

    public override void Act(StateController controller) => controller.AnimController(AnimName, AfterCompletedFinishAnim);
}

public sealed class AnimBoolAction : Action
{
    public string AnimName = "";
    public bool _Bool;

    public override void Act(StateController controller) => controller.Anim!.Set(AnimName, _Bool);
}

/// <summary>Lets the animation follow how its agent would walk.</summary>
public sealed class MoveAnimAction : Action
{
    const float Damping = .1f;                          // seconds

    /// <summary>The parameters for the speed ahead and to the right.</summary>
    public string Walk = "", Strafe = "";

    /// <summary>Whether the agent turns to where it goes.</summary>
    public bool Rotate;

    public override void Act(StateController controller)
    {
        var agent = controller.navMeshAgent!;
        agent.Turns = Rotate;
        Follow(controller.Anim!, Strafe, Vector3.Dot(agent.Wanted, controller.Object.Right));
        Follow(controller.Anim!, Walk, Vector3.Dot(agent.Wanted, controller.Object.Forward));
    }

    static void Follow(Animator animator, string parameter, float speed)
    {
        if (parameter != "") animator.Set(parameter, float.Lerp(speed, animator[parameter], MathF.Exp(-Time.Delta / Damping)));
    }
}

public sealed class RotatePlayerAction : Action
{
    /// <summary>The share of the turn to the player that is done in a sixtieth of a second.</summary>
    public float turnSpeed = .05f;

    public override void Act(StateController controller)
    {
        if (!controller.TurnActive || !controller.TurnPlayer) return;
        var aim = Angles.Look((controller.Player!.Position - controller.Position) with { Y = 0 }, controller.Rotation);
        controller.Rotation = Quaternion.Slerp(aim, controller.Rotation, MathF.Pow(1 - turnSpeed, Time.Delta * 60));
    }
}

public sealed class RigidBodyOnOffAction : Action
{
    public bool IsKinematic, Gravity;

    public override void Act(StateController controller) => (controller.rb!.Kinematic, controller.rb.Gravity) = (IsKinematic, Gravity);
}

public sealed class ResetHealthAction : Action
{
    public override void Act(StateController controller) => controller.Health!.HealthAi = controller.Health.Max;
}

/// <summary>Throws something at the player again and again, harder the farther away he is.</summary>
public sealed class FireAction : Action
{
    public Template FireObject;

    /// <summary>The least and the most force per metre.</summary>
    public Vector2 FireSpeed;

    /// <summary>Seconds between two shots.</summary>
    public float FireOffset;

    public override void Act(StateController controller)
    {
        ref var time = ref controller.Timer(this);
        time += Time.Delta;
        if (time < FireOffset) return;
        time = 0;
        var shot = FireObject.Make(controller.SpawnDirection!.Position);
        shot.Get<Body>()?.Add((controller.Player!.Position - shot.Position) * Chance.Between(FireSpeed.X, FireSpeed.Y));
    }
}

/// <summary>Goes to another state as if it were the same: times go on, and what is done once isn't done again.</summary>
public sealed class ChangeStateAction : Action
{
    public State ChangeTothisState;

    public override void Act(StateController controller) => controller.currentstate = ChangeTothisState;
}
