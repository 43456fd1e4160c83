namespace Brindle.Meta;

/// <summary>Whether anything is offered for a video yet. The game tells it; until then money buys what videos would.</summary>
public static class Videos
{
    sealed class State { public bool Offered = true; }
    static readonly PerRun<State> state = new(() => new());

    public static bool Offered { get => state.Value.Offered; set => state.Value.Offered = value; }
}
