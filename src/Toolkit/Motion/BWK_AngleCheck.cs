namespace Brindle.Toolkit;

/// <summary>Tells when a target comes into the view of a source, and when it leaves it. To be asked in each frame.</summary>
public sealed class BWK_AngleCheck : Component
{
    public SceneObject Source, Target;

    /// <summary>Degrees from where the source looks.</summary>
    public float MaxAngle = 180;
    public float MaxDistance;
    public EventList InAngleTrue, InAngleFalse;

    bool? inside;

    public void UpdateThis()
    {
        var way = Target.Position - Source.Position;
        var now = Angles.Between(Source.Forward, way) < MaxAngle && way.Length() <= MaxDistance;
        if (now == inside) return;
        inside = now;
        (now ? InAngleTrue : InAngleFalse).Raise();
    }

    public void ChangeTarget(SceneObject target) => Target = target;
    public void ChangeSource(SceneObject source) => Source = source;
    public void ChangeMaxAngle(float degrees) => MaxAngle = degrees;
}
