namespace Brindle;

/// <summary>What a loading screen and whoever draws know of each other, so that nobody sees a place before its light is there.</summary>
public static class Curtain
{
    sealed class State
    {
        public bool Closed, Unlit;
    }

    static readonly PerRun<State> state = new(() => new());

    /// <summary>Nobody sees the scene. Whoever covers it says so.</summary>
    public static bool Closed { get => state.Value.Closed; set => state.Value.Closed = value; }

    /// <summary>Whether the shade and the lamplight of the scene are worked out. Where nobody draws it, there is nothing to wait for.</summary>
    public static bool IsLit { get => !state.Value.Unlit; internal set => state.Value.Unlit = !value; }
}
