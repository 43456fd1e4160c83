namespace Brindle;

/// <summary>Hair, scarves, packs and skirts lag behind the bones that carry them: each is a pendulum on a spring. At the lowest quality they hang still.</summary>
sealed class Sway
{
    /// <summary>
    /// What it hangs from and where, its length, how stiff it is, how far it swings in degrees, the side to which the body lets it, and the
    /// leg that pushes it along, forwards or back.
    /// </summary>
    public readonly record struct Link(Bone Bone, Bone By, Vector3 At, float Length, float Stiff, float Widest, Vector3 Free = default, Bone? Leg = null, bool Front = false);

    const float Skirt = .42f, Loose = .1f;              // metres; radians that its front and its back go along with a leg that goes the other way

    public static readonly Link[] Links =
    [
        new(Bone.Hair, Bone.Head, new(0, .2f, .09f), .2f, 190, 26, Vector3.UnitZ),
        new(Bone.Scarf, Bone.Chest, new(-.03f, .185f, -.115f), .18f, 90, 50, -Vector3.UnitZ),
        new(Bone.Pack, Bone.Chest, new(0, .15f, .12f), .3f, 420, 7, Vector3.UnitZ),
        new(Bone.SkirtL, Bone.Hips, Skeleton.Side(Skeleton.Hip, -1), Skirt, 110, 10, Leg: Bone.ThighL),
        new(Bone.SkirtR, Bone.Hips, Skeleton.Hip, Skirt, 110, 10, Leg: Bone.ThighR),
        new(Bone.SkirtFrontL, Bone.Hips, Skeleton.Side(Skeleton.Hip, -1), Skirt, 110, 10, Leg: Bone.ThighL, Front: true),
        new(Bone.SkirtFrontR, Bone.Hips, Skeleton.Hip, Skirt, 110, 10, Leg: Bone.ThighR, Front: true),
    ];

    const float Air = 4.5f, Weight = 3, Slowest = .05f, Jump = 1;      // it is slowed down; it is heavy; seconds; metres in one frame

    struct Tip
    {
        public Vector3 At, Velocity;
        public Quaternion Turn;                         // away from where it would hang
    }

    readonly Tip[] tips = [.. Links.Select(_ => new Tip { Turn = Quaternion.Identity })];

    /// <summary>Hangs all of them on the other bones, which are where this frame has them.</summary>
    public void Follow(Span<Matrix4x4> bones, in Matrix4x4 world)
    {
        var seconds = MathF.Min(Time.Delta, Slowest);
        var sat = MathF.Min(Drape.Sat(bones[(int)Bone.ThighL..]), Drape.Sat(bones[(int)Bone.ThighR..]));
        for (var i = 0; i < Links.Length; i++)
        {
            ref readonly var link = ref Links[i];
            var by = Matrix4x4.CreateTranslation(link.At) * bones[(int)link.By];
            if (link.Leg is { } leg) by = Pushed(link, by, bones[(int)leg..], sat);
            if (Quality.Level == 0) tips[i] = new() { Turn = Quaternion.Identity };
            else if (seconds > 0) Swing(link, ref tips[i], by * world, seconds);
            bones[(int)link.Bone] = Matrix4x4.CreateFromQuaternion(tips[i].Turn) * by;
            if (link.Leg != null) Drape.Gather(ref bones[(int)link.Bone], link.Length);
        }
    }

    static Matrix4x4 Pushed(in Link link, in Matrix4x4 by, ReadOnlySpan<Matrix4x4> leg, float sat)
    {
        Matrix4x4.Invert(by, out var inside);
        var way = -Vector3.TransformNormal(new(leg[0].M21, leg[0].M22, leg[0].M23), inside);
        var lifted = Drape.Raised(-way.X, -way.Y, -way.Z);
        if (link.Front) lifted = MathF.Max(lifted, -Loose);
        else
        {
            var hanging = MathF.Max(MathF.Min(Drape.Behind(Vector3.Transform(leg[3].Translation, inside)), MathF.Min(lifted, Loose)), -1);
            lifted = float.Lerp(hanging, lifted, sat);
        }
        return Matrix4x4.CreateFromQuaternion(Turn(new(way.X, -MathF.Cos(lifted), -MathF.Sin(lifted)), 120)) * by;
    }

    /// <summary>From hanging down to a direction, up to so many degrees.</summary>
    static Quaternion Turn(Vector3 way, float widest)
    {
        var aside = new Vector3(way.X, 0, way.Z);
        var angle = MathF.Min(MathF.Atan2(aside.Length(), -way.Y), widest * MathF.PI / 180);
        return aside.LengthSquared() < 1e-10f ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(Vector3.Normalize(Vector3.Cross(-Vector3.UnitY, aside)), angle);
    }

    static void Swing(in Link link, ref Tip tip, in Matrix4x4 by, float seconds)
    {
        var rest = Vector3.Transform(new(0, -link.Length, 0), by);
        if (Vector3.DistanceSquared(tip.At, rest) > Jump * Jump) tip = new() { At = rest };
        var speed = (tip.Velocity + ((rest - tip.At) * link.Stiff - Vector3.UnitY * Weight) * seconds) * MathF.Exp(-Air * seconds);
        Matrix4x4.Invert(by, out var inside);
        var way = Vector3.Transform(tip.At + speed * seconds, inside);
        if (link.Free != default) way -= link.Free * MathF.Min(0, Vector3.Dot(way, link.Free));
        tip.Turn = Turn(way, link.Widest);
        var at = Vector3.Transform(Vector3.Transform(new(0, -link.Length, 0), tip.Turn), by);
        (tip.At, tip.Velocity) = (at, (at - tip.At) / seconds);
    }
}
