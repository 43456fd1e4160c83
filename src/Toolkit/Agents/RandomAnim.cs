namespace Brindle.Toolkit.Agents;

/// <summary>Draws anew how an animator looks hurt, each time it enters a state.</summary>
public sealed class RandomAnim : Component
{
    public Animator Animator;
    public string State = "";

    /// <summary>The lowest number, and the first one that is too high.</summary>
    public int Min, Max = 1;

    protected override void OnCreated() => Animator.OnEntered += entered =>
    {
        if (entered == State) Animator.Set("RandomDamage", Chance.Source.Next(Min, Max));
    };
}
