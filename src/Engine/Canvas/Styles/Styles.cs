namespace Brindle;

/// <summary>All colours, letterings and looks of the game: content/assets/styles/game.json.</summary>
public sealed class Styles : Asset
{
    const string File = "styles/game";

    /// <summary>"#ffb42e", or another colour with its share in per cent: "white/26". They come first, since the others use them.</summary>
    public Dictionary<string, Color> Colors = [];
    public Dictionary<string, Lettering> Letterings = [];
    public Dictionary<string, Look> Looks = [];

    readonly Dictionary<string, Look> variants = [];        // "point done", put together once

    static readonly PerRun<Styles> none = new(() => new());
    internal static Styles Now => Assets.Get<Styles>(File) ?? none.Value;

    /// <summary>Null if there is no such look; a game without styles has them all, and all are plain.</summary>
    internal Look? Find(string words)
    {
        if (variants.TryGetValue(words, out var known)) return known;
        if (Looks.Count == 0) return variants[words] = new();
        var look = default(Look);
        foreach (var word in words.Split(' '))
            if ((look?.Variants ?? Looks).TryGetValue(word, out var next)) look = look?.With(next) ?? next;
            else return null;
        return variants[words] = look!;
    }
}
