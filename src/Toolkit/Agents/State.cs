namespace Brindle.Toolkit.Agents;

/// <summary>What an agent does in a certain situation, and what leads it elsewhere. Any number of agents share it.</summary>
public sealed class State : Asset
{
    /// <summary>Done in each frame, and once after the state was entered.</summary>
    public Action[] actions = [], ActionOnce = [];

    /// <summary>All of them are asked in each frame; the last one that leads elsewhere counts.</summary>
    public Transition[] transitions = [];

    public void UpdateState(StateController controller)
    {
        DoActions(controller);
        CheckTransitions(controller);
    }

    public void DoActions(StateController controller) => Array.ForEach(actions, action => action.Act(controller));
    public void DoActionsOnce(StateController controller) => Array.ForEach(ActionOnce, action => action.Act(controller));

    public void CheckTransitions(StateController controller)
    {
        foreach (var transition in transitions)
        {
            var holds = transition.decision.Decide(controller);
            if (holds) controller.StateChange.Raise(transition.decision);
            controller.TransitionToState(holds ? transition.trueState : transition.falseState);
        }
    }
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

public sealed class MyDecisionEvent : EventList<Decision>;
