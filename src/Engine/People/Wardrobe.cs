namespace Brindle;

/// <summary>Clothes, heads and things to carry, for outfits to put together. All wardrobes below content/assets/outfits/wardrobes are open to every outfit.</summary>
public sealed class Wardrobe : Asset
{
    public Dictionary<string, Paint> Paints = [];

    /// <summary>Parts hang on bones: "hand" stands for both hands.</summary>
    public Dictionary<string, Part[]> Pieces = [];

    /// <summary>Pieces that flatten hair.</summary>
    public string[] Hats = [];

    /// <summary>What hair becomes under a hat: another piece.</summary>
    public Dictionary<string, string> UnderHats = [];

    const string Folder = "outfits/wardrobes/";
    static readonly PerRun<Wardrobe[]> all = new(() => [.. Content.List("assets").Where(path => path.StartsWith(Folder)).Select(Assets.Get<Wardrobe>).OfType<Wardrobe>()]);

    internal static bool IsHat(string piece) => all.Value.Any(wardrobe => wardrobe.Hats.Contains(piece));
    internal static string UnderHat(string piece) => all.Value.Select(wardrobe => wardrobe.UnderHats.GetValueOrDefault(piece)).FirstOrDefault(flat => flat != null) ?? piece;

    /// <summary>A piece with the paints that are usual for it.</summary>
    internal static (Part[] Parts, Dictionary<string, Paint> Paints) Find(string piece)
    {
        foreach (var wardrobe in all.Value)
            if (wardrobe.Pieces.TryGetValue(piece, out var parts)) return (parts, wardrobe.Paints);
        throw new FormatException($"no wardrobe has a '{piece}'" + Nearest.Hint(piece, all.Value.SelectMany(wardrobe => wardrobe.Pieces.Keys)));
    }
}
