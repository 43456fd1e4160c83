namespace Brindle.Game;

/// <summary>A spent case: it flies out of a gun, bounces off what it meets, and lies there. Its object looks where the gun does.</summary>
public sealed class SpentCase : Component
{
    /// <summary>Metres a second to the gun's right, up and back.</summary>
    public Vector3 Speed = new(1.4f, 1.8f, .4f);

    /// <summary>How much of its speed it keeps when it bounces, and below which speed it stays.</summary>
    public float Bounce = .4f, Slowest = .5f;

    /// <summary>Degrees a second.</summary>
    public float Spin = 1300;

    static readonly Random random = new(3);             // only for the eye: the game's own chance stays as it is
    static Layers Solid => Layers.Of("Default", "Props");

    Vector3 way, axis;
    float spin;
    bool lies;

    protected override void OnEnabled()
    {
        float Stray() => .8f + .4f * random.NextSingle();
        way = Vector3.Transform(Speed * new Vector3(Stray(), Stray(), Stray()), Rotation);
        axis = Vector3.Normalize(Object.Up + Object.Forward * (random.NextSingle() - .5f));
        (spin, lies) = (Spin * Stray(), false);
    }

    protected override void OnFrame()
    {
        if (lies) return;
        way.Y -= 9.8f * Time.Delta;
        Object.Rotation = Quaternion.CreateFromAxisAngle(axis, float.DegreesToRadians(spin * Time.Delta)) * Rotation;
        var next = Position + way * Time.Delta;
        if (Physics.Line(Position, next, Solid) is { } hit) Strike(hit);
        else Object.Position = next;
    }

    void Strike(in Hit hit)
    {
        Object.Parent = null;                           // no vehicle takes it along any more
        Object.Position = hit.Point + hit.Normal * .006f;
        way = Vector3.Reflect(way, hit.Normal) * Bounce;
        (axis, spin) = (-axis, spin * .6f);
        if (way.Length() > Slowest || hit.Normal.Y < .6f) return;
        lies = true;
        Object.Rotation = Angles.Look(Object.Forward - hit.Normal * Vector3.Dot(Object.Forward, hit.Normal));
    }
}
