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

    /// <summary>What it keeps in sight: it comes nearer before walls of these layers stand between, and keeps out of them.</summary>
    public SceneObject? Watches;
    public Layers Walls = Layers.All;

    /// <summary>It may swing round him for that, since the player doesn't turn it.</summary>
    public bool Swings;

    float phase;

    protected override void OnEnabled() => Shown<VirtualCamera>.All.Add(this);
    protected override void OnDisabled() => Shown<VirtualCamera>.All.Remove(this);

    /// <summary>What it sees now. Called once per frame while the rig needs it, even when it is off already.</summary>
    internal View Look()
    {
        phase += Time.Delta * NoiseFrequency * MathF.Tau;
        var watched = Watches is { } someone && someone != null ? new Watched(someone.Position, Walls, 1, Swings ? 1 : 0) : default;
        if (NoiseAmplitude == 0) return new(Position, Rotation, FieldOfView + Wider, watched);
        var sway = new Vector3(Wave(0), Wave(2), Wave(4) / 2) * NoiseAmplitude;
        return new(Position + Vector3.Transform(new Vector3(Wave(1), Wave(3), 0) * (NoiseAmplitude * .01f), Rotation), Rotation * Angles.Turn(sway), FieldOfView + Wider, watched);
    }

    /// <summary>Between -1 and 1, and never quite the same again.</summary>
    float Wave(int number) => (MathF.Sin(phase + number * 1.7f) + MathF.Sin(phase * 1.618f + number * 2.9f) + MathF.Sin(phase * 2.414f + number)) / 3;
}

/// <summary>From where, whereto and how wide one looks, and who has to be in sight.</summary>
readonly record struct View(Vector3 Position, Quaternion Rotation, float FieldOfView, Watched Watched)
{
    public static View Mix(in View from, in View to, float share) => new(Vector3.Lerp(from.Position, to.Position, share),
        Quaternion.Slerp(from.Rotation, to.Rotation, share), float.Lerp(from.FieldOfView, to.FieldOfView, share), Watched.Mix(from.Watched, to.Watched, share));
}

/// <summary>Where somebody is who has to be in sight, what could hide him, how much that matters, and whether the view may swing round him.</summary>
readonly record struct Watched(Vector3 At, Layers Walls, float Weight, float Swings)
{
    const float Soon = 4;                               // with a quarter of the way between two cameras it matters fully

    public static Watched Mix(in Watched one, in Watched next, float share) =>
        one.Weight == 0 ? next with { Weight = next.Weight * MathF.Min(share * Soon, 1) } :
        next.Weight == 0 ? one with { Weight = one.Weight * MathF.Min((1 - share) * Soon, 1) } :
        new(Vector3.Lerp(one.At, next.At, share), next.Walls, float.Lerp(one.Weight, next.Weight, share), float.Lerp(one.Swings, next.Swings, share));
}
