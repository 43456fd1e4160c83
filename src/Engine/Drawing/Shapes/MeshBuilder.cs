namespace Brindle;

/// <summary>Puts parts together to a mesh, with a simpler one for afar.</summary>
public sealed class MeshBuilder
{
    const float Thin = .06f, Slim = .21f;                       // from afar, ropes, gaps and buckles only flicker; farther off, window sills too
    const int Many = 4;

    readonly Sculptor fine = new(coarse: false), coarse = new(coarse: true), distant = new(coarse: true, distant: true);
    readonly bool stands;
    readonly Func<string, (int Number, Vector3 Joint)?> bones;
    readonly List<IReadOnlyDictionary<string, Paint>> paints = [];
    readonly List<ModelAsset> inside = [];
    int parts;

    /// <param name="bones">
    /// For meshes that hang on bones: finds one by name, with its number and where its joint is while the body stands upright.
    /// Where there is a "handR" and a "handL", parts on a "hand" are built on the right and mirrored to the left.
    /// </param>
    public MeshBuilder(Func<string, (int Number, Vector3 Joint)?>? bones = null) => (this.bones, stands) = (bones ?? (_ => null), bones == null);

    /// <summary>Adds parts in these paints, or else in those of the palette. What is wrong with one is reported, and the others are still added.</summary>
    public MeshBuilder Add(IEnumerable<Part> parts, IReadOnlyDictionary<string, Paint>? paints = null)
    {
        Add(parts, paints, Matrix4x4.Identity);
        return this;
    }

    internal MeshBuilder Add(ModelAsset model, Matrix4x4 place)
    {
        if (inside.Contains(model)) throw new FormatException($"'{model.Path}' contains itself");
        inside.Add(model);
        Add(model.Parts, model.Paints, place);
        inside.Remove(model);
        return this;
    }

    /// <summary>Corners are measured from the joints of their bones.</summary>
    public Mesh Finish()
    {
        var outline = stands ? distant.Finish(MathF.Min(fine.Size * .025f, Slim)) : null;
        if (outline?.Triangles.Length == 0) outline = null;     // a row of stakes is slim all over, and would vanish
        return fine.Finish(farther: coarse.Finish(MathF.Min(fine.Size * .025f, Thin), outline));
    }

    void Add(IEnumerable<Part> parts, IReadOnlyDictionary<string, Paint>? own, Matrix4x4 place)
    {
        paints.Add(own ?? new Dictionary<string, Paint>());
        foreach (var part in parts)
            try { Add(part, place); }
            catch (FormatException e) { Content.Report(part.Written, e.Message); }
        paints.RemoveAt(paints.Count - 1);
    }

    void Add(Part part, Matrix4x4 above)
    {
        parts++;
        if (part.Shape.Name == "use")
        {
            var model = Assets.Get<ModelAsset>(part.Of) ?? throw new FormatException($"there is no model '{part.Of}'" + Nearest.Hint(part.Of, Content.List("assets")));
            foreach (var place in part.Places) Add(model, place * above);
            return;
        }
        foreach (var side in IsOnBothSides(part) ? (char?[])['R', 'L'] : [null])
            foreach (var sculptor in part.Near ? (ReadOnlySpan<Sculptor>)[fine] : stands ? [fine, coarse, distant] : [fine, coarse]) Shape(part, above, sculptor, side);
    }

    void Shape(Part part, Matrix4x4 above, Sculptor sculptor, char? side)
    {
        (int Number, Vector3 Joint) Find(string name)
        {
            var (number, joint) = bones(name) ?? bones(name + side) ?? throw new FormatException($"there is no bone '{name}'");
            sculptor.Joints[number] = joint;
            return (number, side == 'L' && bones(name) == null ? joint with { X = -joint.X } : joint);
        }
        sculptor.Find = Find;
        sculptor.Detail = part.Detail;
        (sculptor.Near, sculptor.Bends) = (part.Near, !stands);
        sculptor.Common = part.Places.Length >= Many;
        (sculptor.Bone, var origin) = part.Bone != null ? Find(part.Bone) : default;
        sculptor.Take(FindPaint(part.Of), parts);
        var mirror = side == 'L' ? Matrix4x4.CreateScale(-1, 1, 1) : Matrix4x4.Identity;
        foreach (var place in part.Places)
        {
            sculptor.Place = place * Matrix4x4.CreateTranslation(origin) * mirror * above;
            sculptor.Vary();
            part.Shape.Build(sculptor, part);
            sculptor.Keep();
        }
    }

    bool IsOnBothSides(Part part) => part.Points.Select(point => point.Bone).Append(part.Bone).Any(name => name != null && bones(name) == null && bones(name + 'R') != null);

    /// <summary>Whoever uses a model may paint it anew: the outermost paint of a name counts.</summary>
    Paint FindPaint(string name)
    {
        if (name[0] == '#') return Paint.Parse(name);
        foreach (var known in paints.Append(Palette.Shared))
            if (known.TryGetValue(name, out var paint)) return paint;
        throw new FormatException($"there is no paint '{name}'" + Nearest.Hint(name, paints.Append(Palette.Shared).SelectMany(known => known.Keys)));
    }
}
