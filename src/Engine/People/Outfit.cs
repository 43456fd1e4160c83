namespace Brindle;

/// <summary>What a person wears: pieces from the wardrobes, in paints of its own.</summary>
public sealed class Outfit : Asset
{
    public string[] Wears = [];
    public Dictionary<string, Paint> Paints = [];

    Mesh? mesh;

    internal Mesh Mesh => mesh ??= Sew();

    /// <summary>Puts it together, with some paints changed for one wearer.</summary>
    internal Mesh Sew(params IEnumerable<KeyValuePair<string, Paint>> changed)
    {
        var builder = new MeshBuilder(Skeleton.Find);
        foreach (var piece in Wears)
        {
            var (parts, paints) = Wardrobe.Find(piece);
            paints = new(paints);
            foreach (var (name, paint) in Paints.Concat(changed)) paints[name] = paint;
            builder.Add(parts, paints);
        }
        return Shade.On(builder.Finish());
    }

    protected internal override void OnRead()
    {
        foreach (var piece in Wears) Wardrobe.Find(piece);
    }

    protected internal override void Check() => _ = Mesh;
}
