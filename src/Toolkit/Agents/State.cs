namespace Brindle.Toolkit.Agents;

/// <summary>What an agent does in a certain situation, and what leads it elsewhere. Any number of agents share it.</summary>
public sealed class State : Asset
{
    /// <summary>Done in each frame, and once after the state was entered.</summary>
    public Action[] actions = [], ActionOnce = [];

    /// <summary>All of them are asked in each frame; the last one that leads elsewhere counts.</summary>
    public Transition[] transitions = [];
}

/// <summary>Where a decision leads. Without a state the agent stays as it is.</summary>
public sealed class Transition
{
    public Decision decision;
    public State? trueState, falseState;
}

/// <summary>Something that agents do.</summary>
public abstract class Action : Asset
{
    public abstract void Act(StateController controller);
}

/// <summary>Something that agents ask themselves.</summary>
public abstract class Decision : Asset
{
    public abstract bool Decide(StateController controller);
}
