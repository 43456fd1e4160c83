namespace Brindle;

/// <summary>
/// Lets the figure on its object fall. The objects below that keep to its bones and have colliders become loose bodies, held together
/// by joints; after some seconds they lie still and cost nothing.
/// </summary>
public sealed class Ragdoll : Component
{
    /// <summary>A bone, the one it hangs from, its share of the mass, and how far it swings and twists; elbows and knees turn between two angles.</summary>
    readonly record struct Link(Bone Bone, Bone From, float Share, float Swing, float Twist, bool Hinge = false);

    static readonly Link[] links =
    [
        new(Bone.Hips, Bone.Hips, .2f, 0, 0), new(Bone.Chest, Bone.Hips, .3f, 38, 30), new(Bone.Head, Bone.Chest, .08f, 50, 50),
        new(Bone.UpperArmL, Bone.Chest, .035f, 110, 80), new(Bone.ForearmL, Bone.UpperArmL, .025f, 0, 140, true),
        new(Bone.UpperArmR, Bone.Chest, .035f, 110, 80), new(Bone.ForearmR, Bone.UpperArmR, .025f, 0, 140, true),
        new(Bone.ThighL, Bone.Hips, .1f, 60, 45), new(Bone.ShinL, Bone.ThighL, .05f, -115, 0, true),
        new(Bone.ThighR, Bone.Hips, .1f, 60, 45), new(Bone.ShinR, Bone.ThighR, .05f, -115, 0, true),
    ];

    /// <summary>From where a right leg swings as far to all sides: hips bend ahead, hardly backwards, and more outwards than across the other leg.</summary>
    static readonly Quaternion halfRaised = Angles.Turn(new Vector3(38, 0, 12));

    const float Giving = 420;                           // degrees a second

    public float Mass = 75;

    /// <summary>How long it may go on moving.</summary>
    public float Seconds = 6;

    readonly Dictionary<Bone, (SceneObject Object, Body Body)> parts = [];
    readonly List<Joint> joints = [];
    SceneObject? pack;
    double since;

    public bool Fallen { get; private set; }
    internal bool Still { get; private set; }

    /// <summary>The bodies it consists of while it falls, that of the hips first.</summary>
    public IEnumerable<Body> Bodies => parts.Values.Select(part => part.Body);

    internal SceneObject? Find(Bone bone) => parts.TryGetValue(bone, out var part) ? part.Object : null;

    /// <summary>Goes limp, pushed by an impulse in newton seconds: the higher, the more, so that it topples. Someone who has fallen already is only pushed.</summary>
    public void Fall(Vector3 push = default)
    {
        if (!Fallen && !LetGo()) return;
        Wake();
        var hips = parts[Bone.Hips].Object.Position.Y;
        foreach (var (item, body) in parts.Values) body.Add(push / Mass * MathF.Max(1 + item.Position.Y - hips, 0), Push.Velocity);
    }

    /// <summary>Hands the bones back to the animator.</summary>
    public void Rise()
    {
        if (!Fallen) return;
        Get<Figure>()!.Rise();
        foreach (var joint in joints) joint.Break();
        foreach (var (item, body) in parts.Values)
        {
            body.DestroyNow();
            item.Get<BoneHolder>()!.Enabled = true;
        }
        joints.Clear();
        parts.Clear();
        pack?.Destroy();
        Fallen = Still = false;
    }

    protected override void OnFrame()
    {
        if (!Fallen || Still || Time.Now < since + Seconds) return;
        foreach (var body in Bodies) body.Kinematic = true;
        Still = true;
    }

    void Wake()
    {
        (since, Still) = (Time.Now, false);
        foreach (var body in Bodies) body.Kinematic = false;
    }

    bool LetGo()
    {
        if (Get<Figure>() is not { } figure) return false;
        var holders = Object.GetAllBelow<BoneHolder>().Where(holder => holder.Get<Collider>() != null).DistinctBy(holder => holder.Bone).ToDictionary(holder => holder.Bone);
        if (!holders.ContainsKey(Bone.Hips)) return false;
        Fallen = true;
        figure.Fall(this);

        // Joints count from a figure that stands upright with its legs half raised, so each part takes its place there for a moment.
        var moments = links.Where(link => holders.ContainsKey(link.Bone)).Select(link => (Link: link, Holder: holders[link.Bone], holders[link.Bone].Motion, Place: figure.World(link.Bone))).ToArray();
        foreach (var (link, holder, _, _) in moments)
        {
            holder.Enabled = false;
            holder.Object.StandAt(Upright(link.Bone));
            if (link.Bone == Bone.Chest) pack = Load(figure, holder.Object);
            parts[link.Bone] = (holder.Object, holder.Object.Add<Body>(body => body.Mass = Mass * link.Share));
        }
        foreach (var (link, _, _, _) in moments)
            if (link.Bone != link.From && parts.TryGetValue(link.From, out var from)) joints.Add(Hang(link, from.Body, parts[link.Bone].Body));
        foreach (var (link, holder, motion, place) in moments)
        {
            holder.Object.StandAt(place);
            (parts[link.Bone].Body.Velocity, parts[link.Bone].Body.AngularVelocity) = motion;
        }
        foreach (var (thigh, shin, share) in ((Bone, Bone, float)[])[(Bone.ThighL, Bone.ShinL, 1), (Bone.ThighR, Bone.ShinR, .5f)]) Buckle(thigh, shin, Giving * share);
        return true;
    }

    /// <summary>Knees give way, one before the other, or he would topple like a board.</summary>
    void Buckle(Bone thigh, Bone shin, float speed)
    {
        if (!parts.TryGetValue(thigh, out var upper) || !parts.TryGetValue(shin, out var lower)) return;
        upper.Body.AngularVelocity += Object.Right * speed;
        lower.Body.AngularVelocity -= Object.Right * speed;
    }

    /// <summary>Who carries a pack falls on it, not through it. It gives way a little.</summary>
    static SceneObject? Load(Figure figure, SceneObject chest)
    {
        _ = figure.Meshes;                              // what it wears may not be sewn yet
        if (figure.Pack is not var (low, high)) return null;
        high.Z = float.Lerp(low.Z, high.Z, .6f);
        var pack = new SceneObject("Pack", chest) { Layer = chest.Layer, Tag = chest.Tag, LocalPosition = Skeleton.Upright[(int)Bone.Pack] - Skeleton.Upright[(int)Bone.Chest] };
        pack.Add<Collider>(collider => (collider.Shape, collider.Center) = (new(ShapeKind.Box, high - low), (low + high) / 2));
        return pack;
    }

    Matrix4x4 Upright(Bone bone)
    {
        var at = Skeleton.Upright[(int)bone];
        if (Leg(bone) is not { } thigh) return Matrix4x4.CreateTranslation(at) * Object.World;
        var hip = Skeleton.Upright[(int)thigh];
        return Matrix4x4.CreateTranslation(at - hip) * Matrix4x4.CreateFromQuaternion(Raised(thigh)) * Matrix4x4.CreateTranslation(hip) * Object.World;
    }

    static Bone? Leg(Bone bone) => bone switch { Bone.ThighL or Bone.ShinL => Bone.ThighL, Bone.ThighR or Bone.ShinR => Bone.ThighR, _ => null };
    static Quaternion Raised(Bone? thigh) => thigh switch { Bone.ThighR => halfRaised, Bone.ThighL => halfRaised with { Y = -halfRaised.Y, Z = -halfRaised.Z }, _ => Quaternion.Identity };

    Joint Hang(Link link, Body from, Body body)
    {
        var turn = Object.Rotation * Raised(Leg(link.Bone));
        // The chest bends in the belly and the head in the neck.
        var at = Upright(link.Bone switch { Bone.Chest => Bone.Belly, Bone.Head => Bone.Neck, var own => own }).Translation;
        return link.Hinge ? Joint.Hinge(from, body, at, Vector3.Transform(Vector3.UnitX, turn), link.Swing, link.Twist) : Joint.Ball(from, body, at, Vector3.Transform(Vector3.UnitY, turn), link.Swing, link.Twist);
    }
}
