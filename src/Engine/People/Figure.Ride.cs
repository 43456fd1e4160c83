namespace Brindle;

// Who stands or sits on something that moves keeps his balance there.
public sealed partial class Figure
{
    const float Gravity = 9.8f, Tipped = .34f, Giving = .06f;           // radians, and metres that knees give at most
    const float Quick = 7, Loose = .4f, KneesQuick = 12;                // how soon he answers, and how little he overshoots: 1 not at all
    const float Jolt = 4;                                               // metres a second that nothing gains in a frame: it was put there
    const float HipsLow = .4f;                                          // metres below upright hips: there one sits

    SceneObject? carrier;
    Matrix4x4 carriedTo;
    Vector3 carriedSpeed;
    Vector3 balance, balancing;                                         // radians to the right and ahead, metres up; and how fast they change

    void Ride(in Matrix4x4 inside)
    {
        if (!Balances) return;
        if (Time.Delta > 0) Balance(inside, MathF.Min(Time.Delta, .05f));
        if (balance.LengthSquared() < 1e-6f) return;
        var before = ChestFrame();
        ref var hips = ref pose[(int)BodyPart.Hips];
        var stands = Math.Clamp(1 + hips.At.Y / HipsLow, .1f, 1);
        hips.At += new Vector3(balance.X * .22f, balance.Z - MathF.Abs(balance.X) * .1f, -balance.Y * .16f) * stands;
        Lean(ref hips, .2f);
        Lean(ref pose[(int)BodyPart.Belly], .45f);
        Lean(ref pose[(int)BodyPart.Chest], .35f);
        Lean(ref pose[(int)BodyPart.Head], -.7f);
        if (!Matrix4x4.Invert(ChestFrame(), out var after)) return;
        HoldOn(ref pose[(int)BodyPart.HandL], -1, before * after);
        HoldOn(ref pose[(int)BodyPart.HandR], 1, before * after);
    }

    /// <summary>Leans to where "up" is for him, as a spring would.</summary>
    void Balance(in Matrix4x4 inside, float seconds)
    {
        var wanted = Pushed() is { } push ? Upright(Vector3.TransformNormal(push + Vector3.UnitY * Gravity, inside)) : default;
        if (wanted == default && balance.LengthSquared() < 1e-6f && balancing.LengthSquared() < 1e-4f)
        {
            (balance, balancing) = (default, default);
            return;
        }
        var quick = new Vector3(Quick, Quick, KneesQuick);
        balancing += ((wanted - balance) * quick - balancing * (2 * Loose)) * quick * seconds;
        balance += balancing * seconds;
    }

    static Vector3 Upright(Vector3 up)
    {
        var firm = MathF.Max(up.Y, Gravity / 2);
        return Vector3.Clamp(new(up.X / firm, -up.Z / firm, (1 - up.Y / Gravity) * Giving), new(-Tipped, -Tipped, -Giving), new(Tipped, Tipped, Giving));
    }

    /// <summary>How much speed he gains each second by what carries him, unless it stands still.</summary>
    Vector3? Pushed()
    {
        var (on, last, before) = (carrier, carriedTo, carriedSpeed);
        (carrier, carriedTo, carriedSpeed) = (Object.Parent, Object.Parent?.World ?? default, default);
        if (carrier is null || carrier != on || carriedTo == last) return null;
        carriedSpeed = (Object.World.Translation - Vector3.Transform(Object.LocalPosition, last)) / Time.Delta;
        var gained = carriedSpeed - before;
        return gained.LengthSquared() < Jolt * Jolt ? gained / Time.Delta : null;
    }

    Matrix4x4 ChestFrame() => Rig.At(pose[(int)BodyPart.Chest], Skeleton.Chest) * Rig.At(pose[(int)BodyPart.Belly], Skeleton.Belly) * Rig.At(pose[(int)BodyPart.Hips], Skeleton.Hips);

    void Lean(ref Spot spot, float share) =>
        spot.Turn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -balance.X * share) * Quaternion.CreateFromAxisAngle(Vector3.UnitX, -balance.Y * share) * spot.Turn;

    /// <summary>Hands without a weapon stay on the wheel or the handlebar.</summary>
    static void HoldOn(ref Spot hand, int side, in Matrix4x4 change)
    {
        var hangs = Skeleton.Side(Skeleton.HangingHand, side);
        hand.At = Vector3.Lerp(Vector3.Transform(hangs + hand.At, change) - hangs, hand.At, MathF.Min(hand.Hold, 1));
    }
}
