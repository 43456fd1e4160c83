namespace Brindle;

public sealed partial class Figure
{
    const float Walking = .35f,                         // metres a second; from there on, clips move the feet
        Lifted = .02f, Far = .13f, Farthest = .6f, Twisted = .4f, StepSeconds = .26f, StepHeight = .05f,
        Hurry = .035f, Hastiest = 3,                    // a step is so much shorter for each radian a second of a turn, up to that many
        Lead = .15f,                                    // seconds that a step looks ahead
        Waist = .45f, Widest = .7f;                     // the share of a twist that the waist takes, and of how much at most

    /// <summary>How far a foot stands from where its pose has it.</summary>
    struct Foot
    {
        public Vector3 Last, Off;
        public float Turned;
        public float Step;                              // 0: stands; up to 1: on its way
    }

    readonly Foot[] feet = new Foot[2];
    Vector3 stood;
    float faced, turning;                               // radians a second

    /// <summary>Of its object, in the last frame.</summary>
    public Vector3 Velocity { get; private set; }

    float Facing => MathF.Atan2(Object.World.M31, Object.World.M33);

    /// <summary>Feet on the ground stay where they are until they are too far off, and then step: so people turn and shift without sliding.</summary>
    void Stand(in Matrix4x4 inside)
    {
        var (world, seconds) = (Object.World, Time.Delta);
        var moved = world.Translation - stood;
        var turned = MathF.IEEERemainder(Facing - faced, MathF.Tau);
        (stood, faced) = (world.Translation, Facing);
        Velocity = seconds > 0 ? moved / seconds : default;
        if (seconds > 0) turning = float.Lerp(turning, Math.Clamp(turned / seconds, -Hastiest, Hastiest), MathF.Min(1, seconds * 10));
        var walks = moved.LengthSquared() > Walking * Walking * seconds * seconds;
        foreach (var i in turning < 0 ? (ReadOnlySpan<int>)[1, 0] : [0, 1])             // the foot on that side goes first, or legs cross
            Stand(ref feet[i], ref pose[(int)BodyPart.FootL + i], i == 0 ? -1 : 1, world, inside, walks, turned, turning, mayStep: feet[1 - i].Step == 0);
        Twist();
    }

    /// <summary>Shoulders turn first, hips go half-way along with the feet.</summary>
    void Twist()
    {
        var twist = Math.Clamp((feet[0].Turned + feet[1].Turned) / 2, -Widest, Widest) * Waist;
        TurnBy(ref pose[(int)BodyPart.Hips], twist);
        TurnBy(ref pose[(int)BodyPart.Belly], -twist);
    }

    static void Stand(ref Foot foot, ref Spot spot, int side, in Matrix4x4 world, in Matrix4x4 inside, bool walks, float turned, float turning, bool mayStep)
    {
        var seconds = Time.Delta;
        var place = Vector3.Transform(Skeleton.Side(Skeleton.Ankle, side) + spot.At, world);
        var moved = place - foot.Last;
        foot.Last = place;
        if (foot.Step > 0)
        {
            var before = foot.Step;
            foot.Step = MathF.Min(1, before + seconds / (StepSeconds - MathF.Abs(turning) * Hurry));
            var lead = turning * Lead;                  // it comes down where the body will be
            var stands = place - world.Translation;
            var there = Vector3.Transform(stands, Quaternion.CreateFromAxisAngle(Vector3.UnitY, lead)) - stands;
            var left = (1 - foot.Step) / (1 - before + 1e-6f);
            (foot.Off, foot.Turned) = (Vector3.Lerp(there, foot.Off, left), float.Lerp(lead, foot.Turned, left));
            spot.At.Y += MathF.Sin(foot.Step * MathF.PI) * StepHeight;
            if (foot.Step == 1) foot.Step = 0;
        }
        else if (walks || spot.Hold > 0 || spot.At.Y > Lifted) Approach(ref foot, MathF.Exp(-seconds * 12));
        else
        {
            foot.Off -= moved with { Y = 0 };
            foot.Turned -= turned;
            if (foot.Off.LengthSquared() > Farthest * Farthest) (foot.Off, foot.Turned) = (default, 0);
            else if (mayStep && (foot.Off.LengthSquared() > Far * Far || MathF.Abs(foot.Turned) > Twisted)) foot.Step = 1e-3f;
        }
        spot.At += Vector3.TransformNormal(foot.Off, inside);
        TurnBy(ref spot, foot.Turned);
    }

    static void TurnBy(ref Spot spot, float angle) => spot.Turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle) * spot.Turn;

    static void Approach(ref Foot foot, float left) => (foot.Off, foot.Turned) = (foot.Off * left, foot.Turned * left);

    /// <summary>From one pose to another, feet step to their new place, and a weapon goes round the body, not through it.</summary>
    internal static void StepOver(Pose from, Pose to, Pose now, float share)
    {
        foreach (var foot in (ReadOnlySpan<int>)[(int)BodyPart.FootL, (int)BodyPart.FootR])
        {
            var way = to[foot].At - from[foot].At;
            now[foot].At.Y += MathF.Min(.07f, MathF.Max(0, new Vector2(way.X, way.Z).Length() - .03f) * .4f) * MathF.Sin(share * MathF.PI);
        }
        const int weapon = (int)BodyPart.Weapon;
        if (from[weapon].At.Z < 0 != to[weapon].At.Z < 0) now[weapon].At.X += .35f * MathF.Sin(share * MathF.PI);
    }
}
