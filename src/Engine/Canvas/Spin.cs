namespace Brindle;

/// <summary>Turns its object without end, as the rays behind a reward or goods on their stand.</summary>
public sealed class Spin : Component
{
    public float DegreesPerSecond = 5;
    public Vector3 Axis = Vector3.UnitZ;

    const float ReturnSeconds = .4f;

    Quaternion? first;
    Tween? back;

    protected override void OnCreated() => first = Object.LocalRotation;

    /// <summary>Comes round to how it stood at first, and goes on from there.</summary>
    public void Return()
    {
        if (first is not { } turn) return;              // it hasn't begun yet
        back?.Kill();
        back = Object.TurnLocalTo(turn, ReturnSeconds);
    }

    protected override void OnFrame() => Object.LocalRotation *= Quaternion.CreateFromAxisAngle(Axis, DegreesPerSecond * MathF.PI / 180 * Time.RealDelta);
}
