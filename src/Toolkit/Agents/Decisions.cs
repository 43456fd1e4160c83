namespace Brindle.Toolkit.Agents;

// ---- How far the player is

public sealed class DistanceAttackRange : Decision
{
    public float Distance;

    public override bool Decide(StateController controller) => controller.Distance <= Distance;
}

public sealed class DistanceGreater : Decision
{
    public float GreaterDistance;

    public override bool Decide(StateController controller) => controller.Distance > GreaterDistance;
}

/// <summary>Between the two.</summary>
public sealed class DistanceLowAndGrtr : Decision
{
    public float LowerDistance, GreaterDistance;

    public override bool Decide(StateController controller) => controller.Distance > GreaterDistance && controller.Distance < LowerDistance;
}

/// <summary>Near, and nobody of these layers in between.</summary>
public sealed class DistanceLower : Decision
{
    public float LowerDistance;
    public Layers FriendlyLayer;

    public override bool Decide(StateController controller) => controller.Distance < LowerDistance
        && Physics.Line(controller.Player!.Position, controller.LineCastPosition!.Position, FriendlyLayer) == null;
}

// ---- How long it took

/// <summary>Also switches the agent off.</summary>
public sealed class DisableSelfDecision : Decision
{
    /// <summary>Seconds in the state.</summary>
    public float ResetWithTimer;

    public override bool Decide(StateController controller)
    {
        if (!controller.CheckIfCountDownElapsed(ResetWithTimer)) return false;
        controller.Object.Active = false;
        return true;
    }
}

/// <summary>After the agent's own random wait.</summary>
public sealed class RandomWaitTimeDecision : Decision
{
    public override bool Decide(StateController controller) => controller.RandomWait();
}

/// <summary>Again and again after so many seconds.</summary>
public sealed class WaitTime : Decision
{
    public float WaitTimer;

    public override bool Decide(StateController controller)
    {
        ref var time = ref controller.Timer(this);
        var over = time >= WaitTimer;
        time = over ? 0 : time + Time.Delta;
        return over;
    }
}

// ---- How the agent and others are

public sealed class DeadDecision : Decision
{
    public override bool Decide(StateController controller) => controller.Health!.isDead;
}

/// <summary>Whether the animation that the state began is over.</summary>
public sealed class AnimFinishCheckDecision : Decision
{
    public override bool Decide(StateController controller) => controller.AnimOver;
}

/// <summary>Whether a certain one is.</summary>
public sealed class AnimFinishDecision : Decision
{
    public string AnimName = "";

    public override bool Decide(StateController controller) => controller.AnimFinish(AnimName);
}

public sealed class ListEmptyCheckDecision : Decision
{
    public override bool Decide(StateController controller) => controller.Characters.Count == 0;
}

public sealed class ListFullCheckDecision : Decision
{
    public int checkHowmanyChar;

    public override bool Decide(StateController controller) => controller.Characters.Count == checkHowmanyChar;
}
