namespace Brindle;

/// <summary>
/// Somebody falls and somebody walks, far from everything, while the first scene still hides behind its curtain. What has to be
/// compiled for that would otherwise hold up the first fight for several frames.
/// </summary>
static class Rehearsal
{
    const float Seconds = 1, Low = 1;                           // its hips stand in the floor, so that they touch at once

    static readonly Vector3 stage = new(5000, -500, 0);
    static readonly Shape round = Shape.Parse("sphere .13"), limb = Shape.Parse("capsule .06 .3");

    static readonly (Bone Bone, Shape Shape)[] parts =
    [
        (Bone.Hips, round), (Bone.Chest, Shape.Parse("box .3 .4 .2")), (Bone.Head, round),
        (Bone.UpperArmL, limb), (Bone.ForearmL, limb), (Bone.UpperArmR, limb), (Bone.ForearmR, limb),
        (Bone.ThighL, limb), (Bone.ShinL, limb), (Bone.ThighR, limb), (Bone.ShinR, limb),
    ];

    [StartUp(Phase.AfterFirstScene)]
    static void Begin()
    {
        if (Time.Clock is DrivenClock) return;                  // nobody waits for a test's frames
        var all = new SceneObject("Rehearsal") { Position = stage };
        Add("Floor", all, Shape.Parse("box 6 1 6")).Position -= Vector3.UnitY;

        var person = new SceneObject("Falls", all) { LocalPosition = new(0, -Low, 0) };
        person.Add<Figure>();
        foreach (var (bone, shape) in parts) Add(bone.ToString(), person, shape).Add<BoneHolder>(holder => holder.Bone = bone);
        person.Add<Ragdoll>().Fall(Vector3.UnitX * 50);

        new SceneObject("Walks", all).Add<PathAgent>().Destination = stage + new Vector3(2, 0, 2);
        all.Destroy(Seconds);
    }

    static SceneObject Add(string name, SceneObject above, Shape shape)
    {
        var part = new SceneObject(name, above);
        part.Add<Collider>(collider => collider.Shape = shape);
        return part;
    }
}
