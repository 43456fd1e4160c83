namespace Brindle;

/// <summary>Keeps its object turned towards its sources, more to those with more weight. Without any weight it looks where it did at first.</summary>
public sealed class AimConstraint : Component
{
    public sealed class Source
    {
        public SceneObject? Target;
        public float Weight = 1;
    }

    public List<Source> Sources = [];

    /// <summary>How much all of its sources together turn it, from 0 to 1.</summary>
    public float Weight = 1;

    /// <summary>How many degrees it turns at most from where it would look without them.</summary>
    public float Widest = 180;

    /// <summary>It keeps to the horizon: what passes close by doesn't pull the view down.</summary>
    public bool Level;

    Quaternion rest;

    /// <summary>Lets a source's weight glide to another.</summary>
    public Tween<float> Fade(Source source, float to, float seconds) => Tween(() => source.Weight, value => source.Weight = value, to, seconds);

    /// <summary>Lets go of one source while it takes up the next one.</summary>
    public void HandOver(int next, SceneObject target, float followDuration, float unfollowDuration, float unfollowDelay)
    {
        while (Sources.Count <= next) Sources.Add(new() { Weight = 0 });
        Sources[next].Target = target;
        Fade(Sources[next], 1, followDuration).From(0);
        if (next > 0) Fade(Sources[next - 1], 0, unfollowDuration).After(unfollowDelay);
    }

    protected override void OnCreated() => rest = Object.LocalRotation;

    protected override void OnFollow()
    {
        var (way, weight) = (Vector3.Zero, 0f);
        foreach (var source in Sources)
            if (source.Target is { } target && target != null && target.Position != Position)
            {
                way += Vector3.Normalize(target.Position - Position) * source.Weight;
                weight += source.Weight;
            }
        var ahead = Object.Parent is { } parent ? parent.Rotation * rest : rest;
        if (Level) way.Y = 0;
        var aside = Angles.Between(Vector3.Transform(-Vector3.UnitZ, ahead), way);
        Rotation = Quaternion.Slerp(ahead, Angles.Look(way, ahead), MathF.Min(weight, 1) * Weight * MathF.Min(Widest / MathF.Max(aside, .01f), 1));
    }
}
