namespace Brindle;

/// <summary>What a person wears: pieces from the wardrobes, in paints of its own.</summary>
public sealed class Outfit : Asset
{
    public Garment[] Wears = [];
    public Dictionary<string, Paint> Paints = [];

    /// <summary>Pictures show that one in its place, such as the face that a player has now.</summary>
    public Outfit? Instead;

    internal Task<Mesh> Sew() => Tailor.Sew([(Wears, Paints)]);

    protected internal override void Check() => _ = Sew().Result;
}
