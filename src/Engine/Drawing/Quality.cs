namespace Brindle;

/// <summary>How much the machine is asked to draw. 0 is the least; it is chosen by the frame rate unless the player did.</summary>
public static class Quality
{
    static readonly PerRun<int[]> level = new(() => [1]);

    public static int Level { get => level.Value[0]; set => level.Value[0] = Math.Clamp(value, 0, 2); }
    public static bool Shadows { get; set; } = true;
}
