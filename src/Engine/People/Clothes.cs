namespace Brindle;

/// <summary>
/// Worn by the figure above while its object is active: a piece from the wardrobes, or a whole outfit. Taken out from there, it stays
/// where its object is: one that is to fall off needs a <see cref="BoneHolder"/>.
/// </summary>
[Short("clothes")]
public sealed class Clothes : Boned
{
    public Garment[] Wears = [];
    public Outfit? Outfit;

    /// <summary>The paints of its own pieces, by name.</summary>
    public Dictionary<string, Paint> Paints = [];

    Above above;
    Matrix4x4[] bones = [];
    Mesh[] loose = [];
    Task<Mesh>? sewing;                                 // what it shows by itself, from the moment it is ready

    public override ReadOnlySpan<Matrix4x4> Bones => bones;

    public override IReadOnlyList<Mesh> Meshes
    {
        get
        {
            if (sewing != null && (sewing.IsCompleted || Time.Clock is DrivenClock)) Finish();
            return loose;
        }
    }

    protected override void OnEnabled()
    {
        above.Look(Object);
        if (above.Figure == null) Loosen();
        else above.Figure.Wear(this, true);
    }

    protected override void OnDisabled()
    {
        above.Figure?.Wear(this, false);
        base.OnDisabled();
    }

    protected override void OnFollow()
    {
        var figure = above.Figure;
        if (!above.Look(Object)) return;
        figure?.Wear(this, false);
        base.OnDisabled();
        OnEnabled();
    }

    void Loosen()
    {
        base.OnEnabled();
        sewing = Outfit != null ? Outfit.Sew() : Tailor.Sew([(Wears, Paints)]);
    }

    /// <summary>Shows itself, seen from the bone on which most of it hangs.</summary>
    void Finish()
    {
        var sewn = sewing!;
        sewing = null;                                  // what can't be sewn is told once
        var mesh = sewn.Result;
        if (mesh.Corners.Length == 0) return;
        var middle = Skeleton.Upright[mesh.Corners.CountBy(corner => corner.Bone).MaxBy(bone => bone.Value).Key];
        bones = [.. Skeleton.Upright.Select(bone => Matrix4x4.CreateTranslation(bone - middle))];
        loose = [mesh];
    }
}
