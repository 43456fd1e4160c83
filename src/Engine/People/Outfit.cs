namespace Brindle;

/// <summary>What a person wears: pieces from the wardrobes, in paints of its own.</summary>
public sealed class Outfit : Asset
{
    public Garment[] Wears = [];
    public Dictionary<string, Paint> Paints = [];

    internal Mesh Mesh => Tailor.Sew([(Wears, Paints)]).Result;

    protected internal override void Check() => _ = Mesh;
}
