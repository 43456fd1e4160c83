namespace Brindle;

/// <summary>How much the machine is asked to draw.</summary>
public static class Quality
{
    sealed class State
    {
        public int? Chosen;
        public int Found = 1;
        public bool Shadows = true;
    }

    static readonly PerRun<State> state = new(() => new());

    /// <summary>From 0, the least, to 2. It follows from the frame rate until the player sets it.</summary>
    public static int Level
    {
        get => state.Value.Chosen ?? state.Value.Found;
        set => state.Value.Chosen = Math.Clamp(value, 0, 2);
    }

    public static bool Shadows { get => state.Value.Shadows; set => state.Value.Shadows = value; }

    /// <summary>What the frame rate allows, from whoever measures it.</summary>
    internal static void Allow(int level) => state.Value.Found = level;
}
