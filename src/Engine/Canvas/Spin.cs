namespace Brindle;

/// <summary>Turns its object without end, as the rays behind a reward.</summary>
public sealed class Spin : Component
{
    public float DegreesPerSecond = 5;

    protected override void OnFrame() => Object.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, DegreesPerSecond * MathF.PI / 180 * Time.RealDelta);
}
