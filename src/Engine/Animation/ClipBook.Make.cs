namespace Brindle;

public sealed partial class ClipBook
{
    const float Centimetre = .01f;                      // people are written in centimetres, things in what their places count in

    /// <summary>Works out all frames of a clip. The set changes the pose it starts from.</summary>
    Clip Make(string name, string set)
    {
        var plan = Whole(name);
        plan.AddHalf();
        var pose = plan.Adds ? Nothing : (set == "" ? null : PoseOf(set + plan.Pose)) ?? PoseOf(plan.Pose ?? "") ?? Rest;
        var curves = plan.Tracks.Select((track, i) => track == null ? null : Curve.Through(track, pose[i], plan.Loop ? plan.Length : null)).ToArray();

        var frames = new Pose[(int)MathF.Ceiling(plan.Length * Clip.Rate) + 1];
        var values = new float[Channels.Count];
        for (var i = 0; i < frames.Length; i++)
        {
            var time = MathF.Min((float)i / Clip.Rate, plan.Length);
            if (plan.Backwards) time = plan.Length - time;
            frames[i] = new(Moved.Length);
            for (var moved = 0; moved < Moved.Length; moved++)
            {
                pose[moved].CopyTo(values, 0);
                if (curves[moved] is { } channels)
                    for (var c = 0; c < Channels.Count; c++)
                        if (channels[c] is { } curve) values[c] = curve.At(time) + (c < Channels.Relative ? values[c] : 0);
                frames[i][moved] = new(values, MovesParts ? 1 : Centimetre);
            }
        }
        return new(name, plan.Length, plan.Loop, plan.Adds, plan.Calls, frames);
    }

    /// <summary>The values of a pose, for all that is moved.</summary>
    float[][]? PoseOf(string name)
    {
        if (Poses.GetValueOrDefault(name) is not { } text) return Base?.PoseOf(name);
        var pose = (text.Like ?? text.Mirror) is { } other ? PoseOf(other) ?? throw NoPose(other) : Rest;
        if (text.Mirror != null) Mirror(pose);
        foreach (var (part, channels) in text.Body.Index())
            if (channels is { } own)
                for (var c = 0; c < Channels.Count; c++) pose[part][c] = own.Of[c] ?? (c < Channels.Relative ? 0 : pose[part][c]);
        return pose;
    }

    static void Mirror(float[][] pose)
    {
        var (left, right) = ((int)BodyPart.FootL, (int)BodyPart.FootR);
        (pose[left], pose[right]) = (pose[right], pose[left]);
        foreach (var part in (BodyPart[])[BodyPart.Hips, BodyPart.Belly, BodyPart.Chest, BodyPart.Head, BodyPart.FootL, BodyPart.FootR])
            foreach (var channel in Keyframe.Sided) pose[(int)part][channel] *= -1;
    }

    float[][] Nothing => [.. Moved.Select(_ => new float[Channels.Count])];

    /// <summary>A figure that stands upright, its weapon in view and its face at ease, or things as they were put together.</summary>
    float[][] Rest
    {
        get
        {
            var rest = Nothing;
            for (var i = 0; i < rest.Length; i++)
                if (MovesParts || (BodyPart)i is BodyPart.Weapon or BodyPart.Eyes or BodyPart.Mouth) (rest[i][(int)Channel.Size], rest[i][(int)Channel.Alpha]) = (1, 1);
            return rest;
        }
    }
}
