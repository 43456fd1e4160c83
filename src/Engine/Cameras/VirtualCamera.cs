namespace Brindle;

/// <summary>A place to look from. Among those whose objects are active, the rig takes the one of highest priority, and of equals the last one switched on.</summary>
public sealed class VirtualCamera : Component
{
    public int Priority = 10;
    public float FieldOfView = 60;

    /// <summary>How far and how fast it shakes.</summary>
    public float NoiseAmplitude, NoiseFrequency = 1;
}
