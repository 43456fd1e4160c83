namespace Brindle;

/// <summary>What a person wears: pieces from the wardrobes, in paints of its own.</summary>
public sealed class Outfit : Asset
{
    public Garment[] Wears = [];
    public Dictionary<string, Paint> Paints = [];

    internal Task<Mesh> Sew() => Tailor.Sew([(Wears, Paints)]);

    protected internal override void Check() => _ = Sew().Result;
}
