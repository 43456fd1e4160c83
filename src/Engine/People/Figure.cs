namespace Brindle;

/// <summary>A person: clothes on a skeleton that an <see cref="Animator"/> on the same object moves.</summary>
[Short("figure"), Order(-100)]
public sealed partial class Figure : Boned
{
    /// <summary>What it wears besides the <see cref="Clothes"/> below it.</summary>
    public Outfit? Outfit;

    /// <summary>Leans against what carries it. Hands before a camera don't: there it is the look that turns.</summary>
    public bool Balances = true;

    const float BlinkEvery = 4, BlinkSeconds = .1f;

    readonly Matrix4x4[] bones = new Matrix4x4[Skeleton.Bones];
    readonly Pose pose = new(Enum.GetValues<BodyPart>().Length);
    readonly Sway sway = new();
    Animator? animator;
    float blink;

    public override ReadOnlySpan<Matrix4x4> Bones => bones;

    /// <summary>Where a bone is in the world.</summary>
    public Matrix4x4 World(Bone bone) => bones[(int)bone] * Object.World;

    protected override void OnCreated()
    {
        animator = Get<Animator>();
        if (InHand != null) animator?.Clips = InHand.Weapon.Clips;
        animator?.Begin();
        blink = Chance.Between(0, BlinkEvery);
        (stood, faced) = (Object.Position, Facing);
        Solve();
        foreach (ref var foot in feet.AsSpan()) foot = new() { Last = foot.Last };     // it did not walk here
    }

    protected override void OnFollow()
    {
        if (Ragdoll is not { Fallen: true }) Solve();
        else if (!Ragdoll.Still) Lie();
    }

    void Solve()
    {
        if (animator?.Pose is { } played) pose.Take(played);
        else pose.Clear();
        Matrix4x4.Invert(Object.World, out var inside);
        blink = (blink + Time.Delta) % BlinkEvery;
        if (blink < BlinkSeconds || animator?.Over == true) pose[(int)BodyPart.Eyes].Size = 0;
        Look(inside);
        Stand(inside);
        Ride(inside);
        Sling(ref pose[(int)BodyPart.Weapon]);
        Rig.Solve(pose, InHand?.Weapon, gaze, Reach(LeftArm, inside), Reach(RightArm, inside), bones);
        Rising();
        Drape.Follow(bones);
        sway.Follow(bones, Object.World);
        InHand?.Follow(pose, bones[(int)Bone.Weapon], Object);
    }
}
