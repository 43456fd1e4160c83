/*
 * Gathers what a clip inherits and what its own text changes, before frames are computed. ClipBook
 * starts from the plan of the clip it is like, calls Mirror if the sides change, then Take, and at
 * the end AddHalf, which needs the final Length and tracks.
 */
namespace Brindle;

/// <summary>A clip with all that it takes from others, ready to be worked out.</summary>
sealed class ClipPlan(int count)
{
    static readonly (BodyPart, BodyPart)[] pairs = [(BodyPart.FootR, BodyPart.FootL), (BodyPart.HandR, BodyPart.HandL)];
    static readonly BodyPart[] middle = [BodyPart.Hips, BodyPart.Belly, BodyPart.Chest, BodyPart.Head];

    public readonly List<Keyframe>?[] Tracks = new List<Keyframe>?[count];
    public string? Pose;
    public float Length = 1;
    public bool Loop, Adds, Backwards;
    public ClipCall[] Calls = [];
    bool halves;

    public void Take(ClipText text, string[] moved)
    {
        Pose = text.Pose ?? Pose;
        Length = text.Length ?? Length;
        halves = text.Halves ?? halves;
        // A written loop wins, even false; without one, halves is enough to make it loop.
        Loop = text.Loop ?? Loop || halves;
        Adds = text.Adds ?? Adds;
        Backwards = text.Backwards ?? Backwards;
        Calls = text.Calls ?? Calls;
        if (text.Parts != null) foreach (var (path, keys) in text.Parts) Tracks[Array.IndexOf(moved, path)] = Line(keys);
        foreach (var (part, keys) in text.Body.Index()) if (keys != null) Tracks[part] = Line(keys);
    }

    static List<Keyframe> Line(Keyframe[] keys)
    {
        var line = new List<Keyframe>();
        // After gets the key just completed, so a value carries on over several keys that leave it
        // out.
        foreach (var key in keys) line.Add(key.After(line.LastOrDefault()));
        return line;
    }

    /// <summary>Body and feet change sides; arms and weapon stay, since nobody shoots left-handed.</summary>
    public void Mirror()
    {
        foreach (var part in middle) Tracks[(int)part] = Mirrored(Tracks[(int)part], 0);
        var (left, right) = ((int)BodyPart.FootL, (int)BodyPart.FootR);
        (Tracks[left], Tracks[right]) = (Mirrored(Tracks[right], 0), Mirrored(Tracks[left], 0));
    }

    /// <summary>A step left is a step right half a cycle later.</summary>
    public void AddHalf()
    {
        if (!halves) return;
        // In a clip of 1 second, keys at 0 and 0.25 gain mirrored ones at 0.5 and 0.75. They
        // aren't sorted, so times keep rising only if the written keys lie in the first half.
        foreach (var part in middle) Tracks[(int)part]?.AddRange(Mirrored(Tracks[(int)part], Length / 2)!);
        foreach (var (right, left) in pairs)
            Tracks[(int)left] ??= Mirrored(Tracks[(int)right], Length / 2)?.OrderBy(key => key.Time).ToList();
    }

    /// <summary>
    /// Without a shift the time is kept, as % would move a key at the very end to 0.
    /// </summary>
    List<Keyframe>? Mirrored(List<Keyframe>? track, float later) => track?.Select(key => key.Mirrored(later == 0 ? key.Time : (key.Time + later) % Length)).ToList();
}
