namespace Brindle;

/// <summary>Turns its object without end, as the rays behind a reward or goods on their stand.</summary>
public sealed class Spin : Component
{
    public float DegreesPerSecond = 5;
    public Vector3 Axis = Vector3.UnitZ;

    /// <summary>Degrees to either side: it turns to and fro instead, as a face that shall stay in sight.</summary>
    public float Within;

    const float ReturnSeconds = .4f, Swiftness = 8;

    float swing;

    Quaternion? first;
    Tween? back;

    protected override void OnCreated() => first = Object.LocalRotation;

    /// <summary>Comes round to how it stood at first, and goes on from there.</summary>
    public void Return()
    {
        if (first is not { } turn) return;              // it hasn't begun yet
        back?.Kill();
        swing = 0;
        if (Within == 0) back = Object.TurnLocalTo(turn, ReturnSeconds);
    }

    protected override void OnFrame()
    {
        if (Within == 0)
        {
            Object.LocalRotation *= Turned(DegreesPerSecond * Time.RealDelta);
            return;
        }
        swing += DegreesPerSecond / Within * Time.RealDelta;
        Object.LocalRotation = Quaternion.Slerp(Object.LocalRotation, first!.Value * Turned(Within * MathF.Sin(swing)), 1 - MathF.Exp(-Swiftness * Time.RealDelta));
    }

    Quaternion Turned(float degrees) => Quaternion.CreateFromAxisAngle(Axis, float.DegreesToRadians(degrees));
}
