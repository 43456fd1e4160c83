namespace Brindle;

/// <summary>Turns its object without end, as the rays behind a reward or goods on their stand.</summary>
public sealed class Spin : Component
{
    public float DegreesPerSecond = 5;
    public Vector3 Axis = Vector3.UnitZ;

    protected override void OnFrame() => Object.LocalRotation *= Quaternion.CreateFromAxisAngle(Axis, DegreesPerSecond * MathF.PI / 180 * Time.RealDelta);
}
