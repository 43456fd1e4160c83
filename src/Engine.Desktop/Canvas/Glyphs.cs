using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>
/// The letters, each drawn for exactly the height it is shown at. Small ones are twice as fine as the pixels: so they may stand on half
/// pixels and still come out sharp.
/// </summary>
sealed unsafe class Glyphs(Sheet sheet)
{
    /// <summary>Where it is on the sheet, and how far from its place on the baseline, in pixels of the screen.</summary>
    public readonly record struct Glyph(Rect Source, Vector2 Offset);

    const float Small = 32;
    const int Margin = 2;                               // some clear pixels go along, or the soft outermost ones would be cut

    static readonly char[] usual = [.. Enumerable.Range(33, 91).Select(code => (char)code)];

    readonly Dictionary<(string Face, int Height, char Sign), Glyph> known = [];

    /// <summary>Size is the em in pixels.</summary>
    public Glyph Find(string face, float size, char sign)
    {
        var height = Height(size);
        if (!known.TryGetValue((face, height, sign), out var glyph))
        {
            Draw(face, size, [sign]);
            glyph = known[(face, height, sign)];
        }
        return glyph with { Offset = glyph.Offset / Fine(size) };       // a large letter may be the same drawing as a small, finer one
    }

    /// <summary>Draws all usual letters at once, before they are needed.</summary>
    public void Prepare(string face, float size)
    {
        if (!known.ContainsKey((face, Height(size), usual[0]))) Draw(face, size, usual);
    }

    public void Clear() => known.Clear();

    public static int Fine(float size) => size <= Small ? 2 : 1;

    /// <summary>What Raylib calls the size: from the highest to the lowest point of all letters.</summary>
    static int Height(float size) => (int)MathF.Round(size * Typeface.Full * Fine(size));

    void Draw(string face, float size, char[] signs)
    {
        var height = Height(size);
        var file = Typeface.Of(face).File;
        int[] codes = [.. signs];
        GlyphInfo* glyphs;
        fixed (byte* data = file) fixed (int* wanted = codes)
            glyphs = Raylib.LoadFontData(data, file.Length, height, wanted, codes.Length, FontType.Default);
        var above = MathF.Round(Typeface.Ascent / Typeface.Full * height);
        for (var i = 0; i < signs.Length; i++)
        {
            var (image, offset) = (glyphs[i].Image, new Vector2(glyphs[i].OffsetX, glyphs[i].OffsetY));
            var empty = image.Data == null || image.Width <= 1 || signs[i] is ' ' or '\u00a0';
            var source = empty ? default : sheet.Add(image.Width + 2 * Margin, image.Height + 2 * Margin, Pixels(image)) ?? default;
            known[(face, height, signs[i])] = new(source, new Vector2(offset.X - Margin, offset.Y - Margin - above));
        }
        Raylib.UnloadFontData(glyphs, codes.Length);
    }

    /// <summary>White with the letter's cover as alpha.</summary>
    static byte[] Pixels(Raylib_cs.Image letter)
    {
        var width = letter.Width + 2 * Margin;
        var pixels = new byte[width * (letter.Height + 2 * Margin) * 4];
        for (var y = 0; y < letter.Height; y++)
            for (var x = 0; x < letter.Width; x++)
                pixels.AsSpan(((y + Margin) * width + x + Margin) * 4, 4).Fill(((byte*)letter.Data)[y * letter.Width + x]);
        return pixels;
    }
}
