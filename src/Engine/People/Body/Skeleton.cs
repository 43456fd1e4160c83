/*
 * The measures here feed both posing and mesh building. Stand adds them up once into Upright, the
 * start of each bone counted from the ground between the feet. Static fields are set in the order
 * they are written, so Upright has to stay below the places that Stand reads. Stand also reads
 * Sway.Links, which in turn take Hip from here.
 */
namespace Brindle;

/// <summary>Lengths of an upright figure with its arms hanging, in metres. Each place counts from the bone above.</summary>
static class Skeleton
{
    /// <summary>
    /// Used as an array length that bones index, so the values of Bone have to run from 0 without
    /// gaps.
    /// </summary>
    public static readonly int Bones = Enum.GetValues<Bone>().Length;

    /// <summary>
    /// Places off the middle are those of the right side, and Side mirrors them. Ankle is counted
    /// from the ground, not from the knee.
    /// </summary>
    public static readonly Vector3
        Ahead = -Vector3.UnitZ,
        Hips = new(0, .92f, 0), Belly = new(0, .1f, 0), Chest = new(0, .16f, 0), Neck = new(0, .215f, .01f), Head = new(0, .06f, -.015f), Eyes = new(0, .132f, -.1155f), Brow = new(.0405f, .163f, -.11f), Mouth = new(0, .0555f, -.1185f),
        Shoulder = new(.18f, .168f, .005f), Hip = new(.095f, -.03f, 0), Ankle = new(.095f, .08f, 0), Ball = new(0, -.055f, -.125f), Heel = new(0, -.08f, .05f);
    /// <summary>
    /// The upright leg has to close: the hip is at .92 - .03 = .89, and less .41 and .4 that leaves
    /// .08, the height of Ankle. Change one of these and the others have to follow.
    /// </summary>
    public const float UpperArm = .275f, Forearm = .25f, Thigh = .41f, Shin = .4f;

    public static readonly Vector3
        Index = new(0, -.088f, -.03f), Fingers = new(0, -.09f, .012f), FingerTip = new(0, -.042f, 0), Thumb = new(-.012f, -.03f, -.036f), ThumbTip = new(.003f, -.034f, 0), Palm = new(-.022f, -.07f, -.002f);

    /// <summary>
    /// With the lengths above this is (.18, -.357, .005).
    /// </summary>
    public static readonly Vector3 HangingHand = Shoulder - new Vector3(0, UpperArm + Forearm, 0);      // from the chest

    /// <summary>What is said of the right side, for either. Side: 1 right, -1 left.</summary>
    public static Vector3 Side(Vector3 right, int side) => right with { X = right.X * side };

    /// <summary>Where each bone starts in the upright figure, for building meshes.</summary>
    public static readonly Vector3[] Upright = Stand();

    /// <summary>A bone by its name, for parts of meshes.</summary>
    public static (int Number, Vector3 Joint)? Find(string name) => Enum.TryParse<Bone>(name, ignoreCase: true, out var bone) ? ((int)bone, Upright[(int)bone]) : null;

    static Vector3[] Stand()
    {
        var at = new Vector3[Bones];
        // Fills consecutive bones from the first one on, so the places have to be listed in the
        // order of the Bone values.
        void Put(Bone first, params ReadOnlySpan<Vector3> places) => places.CopyTo(at.AsSpan((int)first));
        var (belly, chest) = (Hips + Belly, Hips + Belly + Chest);
        var neck = chest + Neck;
        var head = neck + Head;
        Put(Bone.Hips, Hips, belly, chest, neck, head, head + Eyes, head + Side(Brow, -1), head + Brow, head + Mouth, head + Mouth);
        foreach (var (side, arm, leg) in ((int, Bone, Bone)[])[(-1, Bone.UpperArmL, Bone.ThighL), (1, Bone.UpperArmR, Bone.ThighR)])
        {
            var shoulder = chest + Side(Shoulder, side);
            var (elbow, wrist) = (shoulder - new Vector3(0, UpperArm, 0), shoulder - new Vector3(0, UpperArm + Forearm, 0));
            var (index, fingers) = (wrist + Side(Index, side), wrist + Side(Fingers, side));
            // Two bones in a row start at the elbow, so it is given twice; the knee below
            // likewise.
            Put(arm, shoulder, elbow, elbow, wrist, index, index + FingerTip, fingers, fingers + FingerTip, wrist + Side(Thumb, side), wrist + Side(Thumb + ThumbTip, side));
            var hip = Hips + Side(Hip, side);
            var (knee, ankle) = (hip - new Vector3(0, Thigh, 0), Side(Ankle, side));
            Put(leg, hip, knee, knee, ankle, ankle + Ball);
        }
        at.AsSpan((int)Bone.Hem, 5).Fill(Hips);
        // Comes last, because each link adds its offset to the place of the bone that carries it,
        // which has to be known by then.
        foreach (var loose in Sway.Links) at[(int)loose.Bone] = at[(int)loose.By] + loose.At;
        return at;
    }
}
