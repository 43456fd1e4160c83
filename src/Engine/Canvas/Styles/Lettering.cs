using System.Diagnostics.CodeAnalysis;
namespace Brindle;

/// <summary>A face and size of letters. Styles name them: "body", "title"...</summary>
public sealed class Lettering : IParsable<Lettering>
{
    /// <summary>One of Inter's: "Regular", "Medium", "SemiBold", "Bold"... Others are files in content/fonts.</summary>
    public string Face = "SemiBold";

    /// <summary>In units.</summary>
    public float Size = 18;

    /// <summary>Between letters, as a share of the size.</summary>
    public float Spacing;

    /// <summary>Gives all digits the same width, so that numbers don't jitter while they run.</summary>
    public bool Even;

    internal const float LineHeight = 1.25f;                // as a share of the size

    internal static readonly Lettering Plain = new();
    public static Lettering Body => Styles.Now.Letterings.GetValueOrDefault("body", Plain);

    Lettering? own;

    /// <summary>Whether it stands for another one, whose font lacks the letters of a language.</summary>
    internal bool IsForeign => own != null;

    /// <summary>The same in another font, or back in its own.</summary>
    public Lettering In(string? font) =>
        string.IsNullOrEmpty(font) ? own ?? this : new() { Face = font, Size = Size, Spacing = Spacing, Even = Even, own = own ?? this };

    public static implicit operator Lettering(string name)
    {
        if (TryParse(name, null, out var lettering)) return lettering;
        Log.Error(Missing(name));
        return Plain;
    }

    public static Lettering Parse(string name, IFormatProvider? provider = null) =>
        TryParse(name, provider, out var lettering) ? lettering : throw new FormatException(Missing(name));

    /// <summary>A game without styles has them all, and all are plain.</summary>
    public static bool TryParse([NotNullWhen(true)] string? name, IFormatProvider? provider, [MaybeNullWhen(false)] out Lettering lettering)
    {
        var known = Styles.Now.Letterings;
        lettering = name == null ? null : known.Count == 0 ? Plain : known.GetValueOrDefault(name);
        return lettering != null;
    }

    static string Missing(string name) => $"there is no lettering '{name}'{Nearest.Hint(name, Styles.Now.Letterings.Keys)}";
}
