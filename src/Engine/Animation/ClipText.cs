namespace Brindle;

/// <summary>A clip as it is written. What it leaves out is that of the one it is like.</summary>
public sealed class ClipText : IWritten
{
    public string? Like;

    /// <summary>Like another, with the sides changed.</summary>
    public string? Mirror;

    public string? Pose;
    public float? Length;
    public bool? Loop;

    /// <summary>Loops, and its second half is the first one mirrored.</summary>
    public bool? Halves;

    /// <summary>Comes on top of any other clip.</summary>
    public bool? Adds;
    public bool? Backwards;
    public ClipCall[]? Calls;

    public Keyframe[]? Hips, Belly, Chest, Head, HandL, HandR, FootL, FootR, Weapon, Magazine, Slide, Prop, Brows, Eyes, Mouth;

    /// <summary>Of things: what is below them, by its path; "" is the thing itself.</summary>
    public Dictionary<string, Keyframe[]>? Parts;

    internal Data? Written { get; private set; }
    Data? IWritten.Written { set => Written = value; }

    internal Keyframe[]?[] Body => [Hips, Belly, Chest, Head, HandL, HandR, FootL, FootR, Weapon, Magazine, Slide, Prop, Brows, Eyes, Mouth];
}

/// <summary>A pose as it is written: what differs from a figure that stands upright, or from another pose.</summary>
public sealed class PoseText
{
    public string? Like;

    /// <summary>Like another, with the sides changed. Arms and weapon stay, since nobody shoots left-handed.</summary>
    public string? Mirror;

    public Channels? Hips, Belly, Chest, Head, HandL, HandR, FootL, FootR, Weapon, Magazine, Slide, Prop, Brows, Eyes, Mouth;

    internal Channels?[] Body => [Hips, Belly, Chest, Head, HandL, HandR, FootL, FootR, Weapon, Magazine, Slide, Prop, Brows, Eyes, Mouth];
}
