namespace Brindle;

/// <summary>A place to look from. Among those whose objects are active, the rig takes the one of highest priority, and of equals the last one switched on.</summary>
public sealed class VirtualCamera : Component
{
    public int Priority = 10;
    public float FieldOfView = 60;

    /// <summary>Degrees on top of that, as long as something asks for them.</summary>
    public float Wider { get; set; }

    /// <summary>How far it sways, in degrees, and how often per second.</summary>
    public float NoiseAmplitude, NoiseFrequency = 1;

    /// <summary>What it keeps in sight: when a wall of these layers stands between, it comes nearer.</summary>
    public SceneObject? Watches;
    public Layers Walls = Layers.All;

    const float Gap = .25f, Nearer = 6, Back = 1;       // metres before a wall; how much of the way it goes in a second

    float phase;
    float? part;                                        // of the way from what it watches to its place

    protected override void OnEnabled()
    {
        Shown<VirtualCamera>.All.Add(this);
        part = null;
    }

    protected override void OnDisabled() => Shown<VirtualCamera>.All.Remove(this);

    /// <summary>What it sees now. Called once per frame while the rig needs it, even when it is off already.</summary>
    internal View Look()
    {
        phase += Time.Delta * NoiseFrequency * MathF.Tau;
        var place = Watches is { } watched && watched != null ? Before(watched.Position) : Position;
        if (NoiseAmplitude == 0) return new(place, Rotation, FieldOfView + Wider);
        var sway = new Vector3(Wave(0), Wave(2), Wave(4) / 2) * NoiseAmplitude;
        return new(place + Vector3.Transform(new Vector3(Wave(1), Wave(3), 0) * (NoiseAmplitude * .01f), Rotation), Rotation * Angles.Turn(sway), FieldOfView + Wider);
    }

    /// <summary>Its place, or before the wall that hides it from there.</summary>
    Vector3 Before(Vector3 watched)
    {
        var way = Position - watched;
        var length = way.Length();
        var free = Physics.Ray(watched, way, length + Gap, Walls) is { } wall ? MathF.Max(wall.Distance - Gap, 0) / length : 1;
        part = part is { } now ? Math.Clamp(free, now - Time.Delta * Nearer, now + Time.Delta * Back) : free;
        return watched + way * part.Value;
    }

    /// <summary>Between -1 and 1, and never quite the same again.</summary>
    float Wave(int number) => (MathF.Sin(phase + number * 1.7f) + MathF.Sin(phase * 1.618f + number * 2.9f) + MathF.Sin(phase * 2.414f + number)) / 3;
}

/// <summary>From where, whereto and how wide one looks.</summary>
readonly record struct View(Vector3 Position, Quaternion Rotation, float FieldOfView)
{
    public static View Mix(in View from, in View to, float share) => new(Vector3.Lerp(from.Position, to.Position, share),
        Quaternion.Slerp(from.Rotation, to.Rotation, share), float.Lerp(from.FieldOfView, to.FieldOfView, share));
}
