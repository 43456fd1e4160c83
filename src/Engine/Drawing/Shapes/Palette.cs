namespace Brindle;

/// <summary>Paints that all models know: content/assets/models/palette.json.</summary>
public sealed class Palette : Asset
{
    public Dictionary<string, Paint> Paints = [];

    internal static IReadOnlyDictionary<string, Paint> Shared => Assets.Get<Palette>("models/palette")?.Paints ?? [];
}
