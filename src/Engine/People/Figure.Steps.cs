namespace Brindle;

public sealed partial class Figure
{
    const float Walking = .35f,                         // metres a second; from there on, clips move the feet
        Lifted = .02f, Far = .13f, Farthest = .6f, Twisted = .4f, StepSeconds = .26f, StepHeight = .05f;

    /// <summary>How far a foot stands from where its pose has it.</summary>
    struct Foot
    {
        public Vector3 Last, Off;
        public float Turned;
        public float Step;                              // 0: stands; up to 1: on its way
    }

    readonly Foot[] feet = new Foot[2];
    Vector3 stood;
    float faced;

    /// <summary>Of its object, in the last frame.</summary>
    internal Vector3 Velocity { get; private set; }

    float Facing => MathF.Atan2(Object.World.M31, Object.World.M33);

    /// <summary>Feet on the ground stay where they are until they are too far off, and then step: so people turn and shift without sliding.</summary>
    void Stand(in Matrix4x4 inside)
    {
        var (world, seconds) = (Object.World, Time.Delta);
        var moved = world.Translation - stood;
        var turned = MathF.IEEERemainder(Facing - faced, MathF.Tau);
        (stood, faced) = (world.Translation, Facing);
        Velocity = seconds > 0 ? moved / seconds : default;
        var walks = moved.LengthSquared() > Walking * Walking * seconds * seconds;
        for (var i = 0; i < feet.Length; i++)
            Stand(ref feet[i], ref pose[(int)BodyPart.FootL + i], i == 0 ? -1 : 1, world, inside, walks, turned, mayStep: feet[1 - i].Step == 0);
    }

    static void Stand(ref Foot foot, ref Spot spot, int side, in Matrix4x4 world, in Matrix4x4 inside, bool walks, float turned, bool mayStep)
    {
        var seconds = Time.Delta;
        var place = Vector3.Transform(Skeleton.Side(Skeleton.Ankle, side) + spot.At, world);
        var moved = place - foot.Last;
        foot.Last = place;
        if (foot.Step > 0)
        {
            var before = foot.Step;
            foot.Step = MathF.Min(1, before + seconds / StepSeconds);
            Approach(ref foot, (1 - foot.Step) / (1 - before + 1e-6f));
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
        spot.Turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, foot.Turned) * spot.Turn;
    }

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
