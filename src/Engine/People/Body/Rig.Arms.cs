/*
 * Places one arm of a figure, from the shoulder to the finger tips. The wrist starts where the
 * clip has it, is drawn to a grip as far as the hand holds one, and then to the solver's target,
 * which so has the last word. Limb bends the arm to get there, and hand and fingers are hung on
 * where it really ends. The chest and the parts that are gripped must have their bones before this
 * runs.
 */
namespace Brindle;

/// <summary>Where an <see cref="ArmSolver"/> wants a hand, in the figure's space.</summary>
struct Reaching
{
    /// <summary>
    /// Where the palm goes; Arm works out the wrist from it.
    /// </summary>
    public Vector3 At;
    public Quaternion Turn;
    /// <summary>
    /// Swivel is in degrees and is added to the clip's bend as it stands, whatever the weights are.
    /// </summary>
    public float AtWeight, TurnWeight, Swivel;
}

static partial class Rig
{
    const float Shrug = .016f;                          // how far a shoulder goes along with its arm

    static void Arm(in Spot hand, Grip[]? grips, in Reaching reaching, Span<Matrix4x4> bones, Bone first, int side, out Vector3 missed)
    {
        // The numbers below follow the order of Bone: 0 to 2 upper arm, elbow and forearm, 3 the
        // hand, 4 and 5 index, 6 and 7 fingers, 8 and 9 thumb.
        var arm = bones[(int)first..];
        ref var chest = ref bones[(int)Bone.Chest];
        var shoulder = Vector3.Transform(Skeleton.Side(Skeleton.Shoulder, side), chest);
        var wrist = Vector3.Transform(Skeleton.Side(Skeleton.HangingHand, side) + hand.At, chest);
        var (held, turn, curl, index, thumb, tip, knuckles) = (0f, Quaternion.Identity, hand.Curl, hand.Curl, hand.Curl, hand.Curl, 1f);
        if (grips is { Length: > 0 } && hand.Hold > 0)
        {
            held = MathF.Min(hand.Hold, 1);
            // Up to 1, Hold brings the hand to the first grip; above that, it moves on along the
            // grips. At .4 the hand is .4 of the way to the first, at 2.3 it is between the second
            // and the third.
            var (grip, at) = Between(grips, MathF.Max(hand.Hold, 1) - 1, bones, side);
            turn = grip.Turn;
            wrist = Vector3.Lerp(wrist, at, held);
            (curl, index, knuckles) = (float.Lerp(curl, grip.Curl, held), float.Lerp(index, grip.Index, held), float.Lerp(1, grip.Knuckles, held));
            (thumb, tip) = (float.Lerp(thumb, grip.Thumb, held), float.Lerp(tip, grip.Tip, held));
        }
        if (reaching.AtWeight > 0) wrist = Vector3.Lerp(wrist, reaching.At - Vector3.Transform(Skeleton.Side(Skeleton.Palm, side), reaching.Turn), reaching.AtWeight);
        var way = Vector3.Normalize(wrist - shoulder);
        // For an arm that hangs straight down the two directions cancel out and the shoulder
        // stays; for one straight up they add to .032.
        shoulder += (way + Out(Vector3.UnitY, chest)) * Shrug;
        var elbow = Elbow(way, (hand.Bend + reaching.Swivel) * -side, side, chest);
        Limb.Place(arm, shoulder, wrist, Skeleton.UpperArm, Skeleton.Forearm, elbow, -elbow);

        var reached = Limb.End(arm, Skeleton.Forearm);
        // An arm slows down before it is straight: asked for its full length, it reaches about
        // .988 of it. The caller gets the difference.
        missed = reached - wrist;
        // The clip's turn is relative to the forearm, a grip's is already in the figure's space.
        var turned = Quaternion.Slerp(Turn(arm[2]) * hand.Turn, turn, held);
        if (reaching.TurnWeight > 0) turned = Quaternion.Slerp(turned, reaching.Turn, reaching.TurnWeight);
        arm[3] = Frame(turned, reached);
        Finger(arm[4..], arm[3], Skeleton.Index, index, knuckles, side);
        Finger(arm[6..], arm[3], Skeleton.Fingers, curl, knuckles, side);
        arm[8] = Frame(About(Skeleton.Ahead, side * (.25f + thumb * .55f)) * About(Vector3.UnitX, .5f - thumb * .2f), Skeleton.Side(Skeleton.Thumb, side)) * arm[3];
        arm[9] = Frame(About(Vector3.Normalize(new(-.5f, 0, -side)), tip), Skeleton.Side(Skeleton.ThumbTip, side)) * arm[8];
    }

    /// <summary>Elbows point down, outwards and back, and forwards under a raised hand.</summary>
    static Vector3 Elbow(Vector3 arm, float turned, int side, in Matrix4x4 chest)
    {
        var raised = MathF.Max(0, Vector3.Dot(arm, Out(Vector3.UnitY, chest)));
        // Ahead is -z, so the elbow swings from back to front once raised passes about .36.
        return Vector3.Transform(Out(new Vector3(side * .3f, -1, .5f - raised * 1.4f), chest), About(arm, turned * Degree));
    }

    /// <summary>The hand on its way from one grip to the next: 1.3 is a third of the way from the second to the third.</summary>
    static (Grip Grip, Vector3 Wrist) Between(Grip[] grips, float number, Span<Matrix4x4> bones, int side)
    {
        // Past the last grip, both ends are that grip, and the hand stays on it.
        var last = Math.Min((int)number, grips.Length - 1);
        var (a, from) = Take(grips[last], bones, side);
        var (b, to) = Take(grips[Math.Min(last + 1, grips.Length - 1)], bones, side);
        var part = number - (int)number;
        // The place is left out of the grip, as it is in the wrist already.
        return (new(a.Part, default, Quaternion.Slerp(a.Turn, b.Turn, part), float.Lerp(a.Curl, b.Curl, part), float.Lerp(a.Index, b.Index, part), float.Lerp(a.Thumb, b.Thumb, part), float.Lerp(a.Tip, b.Tip, part), float.Lerp(a.Knuckles, b.Knuckles, part)), Vector3.Lerp(from, to, part));
    }

    static (Grip, Vector3 Wrist) Take(in Grip grip, Span<Matrix4x4> bones, int side)
    {
        var turn = Turn(bones[(int)(grip.Part == Bone.Slide ? Bone.Weapon : grip.Part)]) * grip.Turn;                    // a bolt turns under the hand
        // The place still follows the slide itself; only the turn is the weapon's.
        return (grip with { Turn = turn }, Vector3.Transform(grip.At, bones[(int)grip.Part]) - Vector3.Transform(Skeleton.Side(Skeleton.Palm, side), turn));
    }

    static void Finger(Span<Matrix4x4> finger, in Matrix4x4 hand, Vector3 at, float curl, float knuckles, int side)
    {
        // With knuckles at 0 this joint stays at .1 and only the tip curls; at 1, a full curl
        // turns it by 1.35 and the tip by another 1.65 radians.
        finger[0] = Frame(About(Skeleton.Ahead, side * (.1f + curl * knuckles * 1.25f)), Skeleton.Side(at, side)) * hand;
        finger[1] = Frame(About(Skeleton.Ahead, side * (.15f + curl * 1.5f)), Skeleton.FingerTip) * finger[0];
    }
}
