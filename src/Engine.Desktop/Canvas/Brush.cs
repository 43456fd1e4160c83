using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>Paints in pixels: pictures, and boxes with round corners, edges and soft shadows. See <see cref="Batches"/> for how they reach the window.</summary>
sealed class Brush(Sheet sheet)
{
    static readonly Vector3 plain = new(0, 1, 0);       // no corners to cut
    static readonly Vector2 endless = new(1e6f);
    static readonly Rect whole = new(0, 0, 1, 1);

    readonly Batches batches = new();
    readonly List<Vector2> outline = [];                // the part of a quad that is shown, as shares of it

    /// <summary>Move, turn and size of all that follows.</summary>
    public Matrix3x2 Pose = Matrix3x2.Identity;
    public float Fade = 1;
    public Rect? Clip;

    /// <summary>How much of everything that follows is shown, and which part.</summary>
    public (float Share, FillWay Way) Part = (1, FillWay.Right);

    public void Load() => batches.Load();
    public void Close() => batches.Close();
    public void Flush(Vector2 size) => batches.Flush(size);

    public void Box(Rect r, float corner, Vector4 top, Vector4 bottom) => Shape(r, r.Grow(1), null, new(corner, 1, 0), top, bottom);

    public void Ring(Rect r, float corner, float width, Vector4 top, Vector4 bottom) =>
        Shape(r, r.Grow(1), r.Grow(-width - Hidden(corner)), new(corner, 1, width), top, bottom);

    /// <summary>A shadow or glow around a box that is painted over it, possibly moved aside.</summary>
    public void Soft(Rect r, float corner, float blur, Vector4 color, float lower = 0) =>
        Shape(r.Move(0, lower), r.Grow(blur).Move(0, lower), r.Grow(-Hidden(corner)), new(corner + blur / 2, blur * 2, 0), color, color);

    /// <summary>So far inside a round corner the box covers everything.</summary>
    static float Hidden(float corner) => corner * .3f + 1;

    /// <summary>From the sheet.</summary>
    public void Picture(Rect source, Rect r, Vector4 color) => Picture(sheet.Picture, source, r, 0, color);

    /// <param name="fading">The share of its height over which it fades out below.</param>
    public void Picture(Texture2D picture, Rect source, Rect r, float corner, Vector4 color, float fading = 0)
    {
        if (color.W <= 0 || r.W <= 0 || r.H <= 0) return;
        var uv = new Rect(source.X / picture.Width, source.Y / picture.Height, source.W / picture.Width, source.H / picture.Height);
        var half = new Vector2(r.W, r.H) / 2;
        Begin(picture.Id, r);
        if (corner > 0) Quad(r, whole, uv, r.Move(-r.Center.X, -r.Center.Y), half, plain with { X = Fit(corner, half) }, color, color);
        else if (fading <= 0 || Part.Share < 1) Quad(r, whole, uv, default, endless, plain, color, color);
        else
        {
            Quad(r, new(0, 0, 1, 1 - fading), uv, default, endless, plain, color, color);
            Quad(r, new(0, 1 - fading, 1, fading), uv, default, endless, plain, color with { W = color.W / fading }, color with { W = 0 });
        }
    }

    /// <summary>Frosted glass with a colour of its own, which hides all behind it.</summary>
    public void Pane(Texture2D behind, Rect source, Rect r, float corner, Vector4 top, Vector4 bottom)
    {
        var uv = new Rect(source.X / behind.Width, source.Y / behind.Height, source.W / behind.Width, source.H / behind.Height);
        var (half, fade) = (new Vector2(r.W, r.H) / 2, Fade);
        Begin(behind.Id, r);
        Fade = 1;                                       // the colour is only mixed in
        Quad(r, whole, uv, r.Move(-r.Center.X, -r.Center.Y), half, new(Fit(corner, half), 1, -fade), top, bottom);
        Fade = fade;
    }

    /// <summary>A beam from a point, fading towards its end.</summary>
    public void Beam(Vector2 from, Vector2 way, float width, Vector4 color)
    {
        var aside = Vector2.Normalize(new(-way.Y, way.X)) * width / 2;
        var reach = new Vector2(way.Length());
        Begin(0, new(from.X - reach.X, from.Y - reach.Y, 2 * reach.X, 2 * reach.Y));
        Add(from, color);
        Add(from + way - aside, color with { W = 0 });
        Add(from + way + aside, color with { W = 0 });

        void Add(Vector2 at, Vector4 paint) => batches.Add(new(Vector2.Transform(at, Pose), default, default, endless, plain, paint with { W = paint.W * Fade }));
    }

    /// <summary>Paints a cover around the box, without the hole that nobody would see.</summary>
    void Shape(Rect box, Rect cover, Rect? hole, Vector3 form, Vector4 top, Vector4 bottom)
    {
        if (top.W <= 0 && bottom.W <= 0 || box.W <= 0 || box.H <= 0) return;
        var half = new Vector2(box.W, box.H) / 2;
        form.X = Fit(form.X, half);
        if (Part.Share < 1) (cover, hole) = (box, null);
        var place = cover.Move(-box.Center.X, -box.Center.Y);
        Begin(0, cover);
        if (hole is not { W: > 0, H: > 0 } inner)
        {
            Quad(cover, whole, default, place, half, form, top, bottom);
            return;
        }
        var (left, high) = ((inner.X - cover.X) / cover.W, (inner.Y - cover.Y) / cover.H);
        var (right, low) = (left + inner.W / cover.W, high + inner.H / cover.H);
        foreach (var part in (ReadOnlySpan<Rect>)[new(0, 0, 1, high), new(0, low, 1, 1 - low), new(0, high, left, low - high), new(right, high, 1 - right, low - high)])
            Quad(cover, part, default, place, half, form, top, bottom);
    }

    static float Fit(float corner, Vector2 half) => MathF.Min(corner, MathF.Min(half.X, half.Y));

    void Begin(uint picture, Rect r)
    {
        Vector2 a = Vector2.Transform(new(r.X, r.Y), Pose), b = Vector2.Transform(new(r.X + r.W, r.Y), Pose);
        Vector2 c = Vector2.Transform(new(r.X, r.Y + r.H), Pose), d = Vector2.Transform(new(r.X + r.W, r.Y + r.H), Pose);
        batches.Begin(picture, Clip, Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }

    /// <summary>Part of a rectangle, whose picture and place in the shape stretch over all of it.</summary>
    void Quad(Rect r, Rect part, Rect uv, Rect place, Vector2 half, Vector3 form, Vector4 top, Vector4 bottom)
    {
        outline.Clear();
        if (Part.Share >= 1) Corners(new(part.X, part.Y), new(part.X + part.W, part.Y + part.H));
        else Outline(Part.Share, Part.Way);
        for (var i = 2; i < outline.Count; i++)
        {
            Add(outline[0]);
            Add(outline[i - 1]);
            Add(outline[i]);
        }

        void Add(Vector2 p)
        {
            var color = Vector4.Lerp(top, bottom, p.Y);
            color.W *= Fade;
            batches.Add(new(Vector2.Transform(new(r.X + r.W * p.X, r.Y + r.H * p.Y), Pose), new(uv.X + uv.W * p.X, uv.Y + uv.H * p.Y),
                new(place.X + place.W * p.X, place.Y + place.H * p.Y), half, form, color));
        }
    }

    void Corners(Vector2 low, Vector2 high)
    {
        outline.Add(low);
        outline.Add(new(low.X, high.Y));
        outline.Add(high);
        outline.Add(new(high.X, low.Y));
    }

    void Outline(float share, FillWay way)
    {
        if (share <= 0) return;
        var (low, high) = way switch
        {
            FillWay.Right => (Vector2.Zero, new Vector2(share, 1)),
            FillWay.Left => (new(1 - share, 0), Vector2.One),
            FillWay.Down => (Vector2.Zero, new(1, share)),
            FillWay.Up => (new(0, 1 - share), Vector2.One),
            _ => (Vector2.Zero, Vector2.Zero),
        };
        if (way != FillWay.Around)
        {
            Corners(low, high);
            return;
        }
        outline.Add(new(.5f));
        outline.Add(new(.5f, 0));
        for (var corner = .125f; corner < share; corner += .25f) outline.Add(OnEdge(corner));
        outline.Add(OnEdge(share));
    }

    /// <summary>Where a hand of a clock meets the edge.</summary>
    static Vector2 OnEdge(float turn)
    {
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        return new Vector2(.5f) + new Vector2(sin, -cos) / (2 * MathF.Max(MathF.Abs(sin), MathF.Abs(cos)));
    }
}
