using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>Paints what the canvases show.</summary>
sealed partial class CanvasPainter : IPart
{
    readonly Sheet sheet = new();
    readonly Glass glass = new();
    readonly Brush brush;
    readonly Glyphs glyphs;
    readonly Icons icons;

    RenderTexture2D group;                              // what fades as a whole is painted here first
    Vector2 size;                                       // of the window, in pixels
    float scale;                                        // pixels in a unit
    Matrix3x2 toPixels;
    bool frosted, grouped;                              // whether the glass is up to date, and a group is being painted

    public CanvasPainter() => (brush, glyphs, icons) = (new(sheet), new(sheet), new(sheet));

    public void Load()
    {
        brush.Load();
        glass.Load();
    }

    public void Draw()
    {
        using var counted = Spent.On("canvas");
        Fit(new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight()));
        icons.Gather();
        if (sheet.Full) Renew();
        frosted = false;
        foreach (var item in Display.Now.Items)
            switch (item.Mark)
            {
                case Display.Mark.GroupBegins: Begin(); break;
                case Display.Mark.GroupEnds: End(item); break;
                default: Paint(item); break;
            }
        brush.Flush(size);
    }

    void Fit(Vector2 window)
    {
        var now = window.Y / Canvas.Size.Y;             // which may follow the window a frame later
        if (window == size && now == scale) return;
        var before = scale;
        (size, scale) = (window, now);
        toPixels = Matrix3x2.CreateScale(scale, -scale) * Matrix3x2.CreateTranslation(size / 2);
        if (group.Id != 0) Raylib.UnloadRenderTexture(group);
        group = default;
        if (scale != before) Renew();
    }

    /// <summary>Draws all letters and icons anew, for the window's size. The usual letters are ready before a screen needs them.</summary>
    void Renew()
    {
        sheet.Begin(size.Y > 1300 ? 4096 : 2048);
        glyphs.Clear();
        icons.Clear();
        foreach (var lettering in Styles.Now.Letterings.Values) glyphs.Prepare(lettering.Face, lettering.Size * scale);
    }

    // ---- What fades as a whole

    void Begin()
    {
        grouped = true;
        brush.Flush(size);
        if (group.Id == 0) group = Raylib.LoadRenderTexture((int)size.X, (int)size.Y);
        Raylib.BeginTextureMode(group);
        Raylib.ClearBackground(Raylib_cs.Color.Blank);
    }

    void End(in Display.Item item)
    {
        brush.Flush(size);
        grouped = false;
        Raylib.EndTextureMode();
        (brush.Pose, brush.Fade, brush.Clip) = (Matrix3x2.Identity, item.Alpha, null);
        brush.Picture(group.Texture, new(0, size.Y, size.X, -size.Y), new(0, 0, size.X, size.Y), 0, Vector4.One);
    }

    // ---- One place after the other

    void Paint(in Display.Item item)
    {
        var place = item.Place;
        if (item.Alpha <= 0 || place.Elements.Count == 0) return;
        var pose = Matrix3x2.CreateScale(1 / scale, -1 / scale) * item.Pose * toPixels;
        var box = new Rect(place.Low.X * scale, -(place.Low.Y + place.Room.Y) * scale, place.Room.X * scale, place.Room.Y * scale);
        if (pose is { M11: 1, M22: 1, M12: 0, M21: 0 })                        // it only stands somewhere: on whole pixels, then
            (box, pose) = (box.Move(pose.M31, pose.M32).Snap(), Matrix3x2.Identity);
        (brush.Pose, brush.Fade, brush.Clip) = (pose, item.Alpha, ClipOf(item.Clip));
        foreach (var element in place.Elements)
            switch (element)
            {
                case Brindle.Image image: Paint(image, item, box); break;
                case Text text: Paint(text, item, box); break;
                case Polyline line: Paint(line, box); break;
                case Rays rays: Paint(rays, box); break;
                case Flight flight: Paint(flight); break;
            }
    }

    Rect? ClipOf(int index)
    {
        if (index == 0) return null;
        var (low, high) = Display.Now.Clips[index];
        var (a, b) = (Vector2.Transform(low, toPixels), Vector2.Transform(high, toPixels));
        return new Rect(a.X, b.Y, b.X - a.X, a.Y - b.Y).Snap();
    }

    static Vector4 Vector(Color color) => new(color.R, color.G, color.B, color.A);

    /// <summary>White takes the ink of the look below.</summary>
    static Vector4 Ink(Element element, Vector4 ink) =>
        element.Color is { R: 1, G: 1, B: 1 } white ? ink with { W = ink.W * white.A } : Vector(element.Color);

    void Paint(Brindle.Image image, in Display.Item item, Rect box)
    {
        if (image.Fill <= 0) return;
        var pose = brush.Pose;
        brush.Part = (image.Fill, image.FillWay);
        if (image.Look != null) Paint(image.Look.At(item.Control), box, Vector(image.Color));
        if (Pictures.Of(image) is { } view) brush.Picture(view, new(0, 0, view.Width, view.Height), box, (image.Look?.Radius ?? 0) * scale, Vector(image.Color), image.Fading);
        else if (image.Sprite != null) Paint(image.Sprite, image, item, box);
        else if (image.Look == null) brush.Box(box, 0, Vector(image.Color), Vector(image.Color));
        brush.Part = (1, FillWay.Right);
        brush.Pose = pose;
    }

    void Paint(in Surface look, Rect box, Vector4 tint)
    {
        if (look.Scale != 1) brush.Pose = Matrix3x2.CreateScale(look.Scale, box.Center) * brush.Pose;
        if (look.Slant != 0) brush.Pose = Matrix3x2.CreateSkew(-look.Slant * MathF.PI / 180, 0, box.Center) * brush.Pose;
        var corner = look.Radius * scale;
        if (look.Shadow > 0) brush.Soft(box, corner, look.Shadow * scale, new(0, 0, .02f, .55f * tint.W), lower: look.Shadow * .3f * scale);
        if (look.Glow.W > 0) brush.Soft(box, corner, look.Blur * scale, look.Glow * tint);
        if (look.Glass && (Quality.Level > 0 || Covers(box))) Frost(box, corner, look.Top * tint, look.Bottom * tint);
        else brush.Box(box, corner, look.Top * tint, look.Bottom * tint);
        var (edge, beyond) = (look.EdgeWidth == 0 ? MathF.Max(1, MathF.Round(scale)) : MathF.Abs(look.EdgeWidth) * scale, MathF.Max(-look.EdgeWidth, 0) * scale);
        brush.Ring(box.Grow(beyond), corner + beyond, edge, look.Edge * tint, look.EdgeEnd * tint);
    }

    /// <summary>What covers most of the window blurs all that was painted before; the rest shares what was taken last.</summary>
    void Frost(Rect box, float corner, Vector4 top, Vector4 bottom)
    {
        if (!frosted || Covers(box)) Freeze();
        var (low, high) = (Vector2.Transform(new(box.X, box.Y), brush.Pose), Vector2.Transform(new(box.X + box.W, box.Y + box.H), brush.Pose));
        var (w, h) = (glass.Picture.Width / size.X, glass.Picture.Height / size.Y);
        brush.Pane(glass.Picture, new(low.X * w, (size.Y - low.Y) * h, (high.X - low.X) * w, (low.Y - high.Y) * h), box, corner, top, bottom);
    }

    bool Covers(Rect box) => box.W * box.H > size.X * size.Y / 2;

    void Freeze()
    {
        frosted = true;
        brush.Flush(size);
        glass.Take(grouped ? group.Id : 0, (int)size.X, (int)size.Y);
    }

    void Paint(Sprite sprite, Brindle.Image image, in Display.Item item, Rect box)
    {
        if (sprite.Look != null) Paint(sprite.Look.At(item.Control), box, Vector(image.Color));
        var room = image.Whole ? Whole(box, sprite.Size) : box;
        if (sprite.IsModel)
        {
            if (Pictures.Of(sprite, (int)room.W, (int)room.H) is { } model) brush.Picture(model, new(0, 0, model.Width, model.Height), room, 0, Vector(image.Color));
        }
        else if (sprite.Layers.Count > 0 && image.Color.A > 0 && icons.Find(sprite, MathF.Max(room.W, room.H)) is { } icon)
            brush.Picture(icon.Sheet, icon.Place, room.Snap(), 0, sprite.IsInk ? Ink(image, item.Ink) : Vector(image.Color));
    }

    /// <summary>The largest place in a box that keeps the proportions.</summary>
    static Rect Whole(Rect box, Vector2 picture)
    {
        var fit = MathF.Min(box.W / picture.X, box.H / picture.Y);
        var (w, h) = (picture.X * fit, picture.Y * fit);
        return new(box.Center.X - w / 2, box.Center.Y - h / 2, w, h);
    }

    void Paint(Polyline line, Rect box)
    {
        var (color, half) = (Vector(line.Color), line.Width * scale / 2);
        var (pose, zero) = (brush.Pose, box.Center);
        for (var i = 1; i < line.Points.Count; i++)
        {
            var (from, to) = (line.Points[i - 1] * new Vector2(scale, -scale), line.Points[i] * new Vector2(scale, -scale));
            var way = to - from;
            if (way == default) continue;
            brush.Pose = Matrix3x2.CreateRotation(MathF.Atan2(way.Y, way.X)) * Matrix3x2.CreateTranslation(zero + from) * pose;
            if (line.Dash <= 0) brush.Box(new(-half, -half, way.Length() + 2 * half, 2 * half), half, color, color);
            else
                for (var at = 0f; at < way.Length(); at += line.Dash * 2 * scale)
                    brush.Box(new(at, -half, MathF.Min(line.Dash * scale, way.Length() - at), 2 * half), half, color, color);
        }
        brush.Pose = pose;
    }

    void Paint(Rays rays, Rect box)
    {
        var (reach, color) = (MathF.Min(box.W, box.H) / 2, Vector(rays.Color));
        for (var i = 0; i < rays.Count; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / rays.Count);
            brush.Beam(box.Center, new Vector2(sin, cos) * reach, MathF.Tau * reach / rays.Count * .45f, color);
        }
    }

    void Paint(Flight flight)
    {
        if (flight.Icon == null) return;
        var pose = brush.Pose;
        brush.Pose = Matrix3x2.Identity;
        foreach (var flock in flight.Flocks)
            foreach (var bird in flock)
                if (!bird.Arrived && bird.Size > 0 && icons.Find(flight.Icon, flight.Size * scale) is { } icon)
                {
                    var (at, side) = (Vector2.Transform(bird.At, toPixels), bird.Size * scale);
                    brush.Picture(icon.Sheet, icon.Place, new(at.X - side / 2, at.Y - side / 2, side, side), 0, Vector(flight.Color));
                }
        brush.Pose = pose;
    }

    public void Close()
    {
        if (group.Id != 0) Raylib.UnloadRenderTexture(group);
        glass.Close();
        brush.Close();
        icons.Clear();
        sheet.Close();
    }
}
