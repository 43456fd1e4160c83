namespace Brindle.Desktop;

sealed partial class CanvasPainter
{
    void Paint(Text text, in Display.Item item, Rect box)
    {
        var (writing, ink) = (text.Writing, Ink(text, item.Ink));
        if (item.Place.Control is TextInput { Typing: true } && Time.Real % 1 < .6) PaintCaret(text, item, box, ink);
        if (writing.Letters.Count == 0 || ink.W <= 0) return;
        var pose = brush.Pose;
        // Letters are drawn for the size they are seen at; while that changes, only in steps.
        var seen = new Vector2(pose.M11, pose.M12).Length();
        var fine = seen is > .9f and < 1.12f ? 1 : MathF.Abs(seen - text.Seen) < .001f ? seen : MathF.Pow(2, MathF.Round(MathF.Log2(MathF.Max(seen, .05f)) * 4) / 4);
        text.Seen = seen;
        var size = writing.Lettering.Size * text.Shrink * scale;
        brush.Pose = Matrix3x2.CreateScale(1 / fine) * Matrix3x2.CreateTranslation(box.X, box.Y) * pose;
        var (low, shown) = (item.Place.Low + new Vector2(0, item.Place.Room.Y), text.Shown < 0 ? int.MaxValue : text.Shown);
        for (var i = 0; i < writing.Lines.Count; i++)
        {
            var start = (text.Start(i) - low) * new Vector2(scale, -scale);
            start.Y += size * Typeface.Baseline;
            // Light letters cast a shadow.
            if (ink.Y > .4f) Write(writing, i, start * fine, size * fine, shown, MathF.Max(1, MathF.Round(size * fine / 24)), new(0, 0, .03f, .45f * ink.W), false);
            Write(writing, i, start * fine, size * fine, shown, 0, ink, true);
        }
        brush.Pose = pose;
    }

    /// <summary>One line, from a point on its baseline.</summary>
    void Write(Writing writing, int index, Vector2 start, float size, int shown, float lower, Vector4 ink, bool colored)
    {
        var line = writing.Lines[index];
        var (units, pixel) = (size / writing.Lettering.Size, Glyphs.Fine(size));
        for (var i = line.First; i < Math.Min(line.First + line.Count, shown); i++)
        {
            var letter = writing.Letters[i];
            if (char.IsWhiteSpace(letter.Sign)) continue;
            var face = Writing.Face(writing.Lettering, letter.Style);
            var glyph = glyphs.Find(face, size, letter.Sign);
            if (glyph.Source.W == 0) continue;
            var aside = (letter.Width - Typeface.Of(face).Width(letter.Sign) * writing.Lettering.Size) / 2;         // digits of one width
            var left = MathF.Round((start.X + (letter.X + aside) * units) * pixel) / pixel;
            var place = new Rect(left + glyph.Offset.X, MathF.Round(start.Y) + lower + glyph.Offset.Y, glyph.Source.W / pixel, glyph.Source.H / pixel);
            brush.Picture(glyph.Source, place, colored && letter.Style.Color is { } own ? Vector(own) with { W = own.A * ink.W } : ink);
        }
    }

    void PaintCaret(Text text, in Display.Item item, Rect box, Vector4 ink)
    {
        var last = text.Writing.Lines.Count - 1;
        var start = (text.Start(last) - item.Place.Low - new Vector2(0, item.Place.Room.Y)) * new Vector2(scale, -scale);
        var (x, height) = (start.X + (text.Writing.Lines[last].Width * text.Shrink + 2) * scale, text.Writing.Lettering.Size * Lettering.LineHeight * scale);
        brush.Box(new(box.X + x, box.Y + start.Y, MathF.Max(1, scale * 2), height), 0, ink, ink);
    }
}
