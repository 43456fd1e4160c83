namespace Brindle;

/// <summary>All that the canvases show now, from back to front: what the pointer can meet, and what the window paints.</summary>
sealed class Display
{
    /// <summary>A place on the screen, or the beginning or end of a group that fades as a whole.</summary>
    public readonly record struct Item(Place Place, Matrix3x2 Pose, float Alpha, Vector4 Ink, Control? Control, int Clip, Reach Reach, Mark Mark = Mark.None);

    public enum Mark { None, GroupBegins, GroupEnds }

    /// <summary>Lower left and upper right corner.</summary>
    public readonly record struct Box(Vector2 Low, Vector2 High)
    {
        public static readonly Box All = new(new(float.NegativeInfinity), new(float.PositiveInfinity));

        public bool Has(Vector2 point) => point.X >= Low.X && point.Y >= Low.Y && point.X < High.X && point.Y < High.Y;
        public Box And(Box other) => new(Vector2.Max(Low, other.Low), Vector2.Min(High, other.High));
    }

    /// <summary>What an element takes from those above it.</summary>
    readonly record struct Inherited(Matrix3x2 Canvas, float Alpha, Vector4 Ink, Control? Control, int Clip, Reach Reach, bool Grouped);

    static readonly PerRun<Display> now = new(() => new());
    public static Display Now => now.Value;

    public readonly List<Item> Items = [];

    /// <summary>What is cut off. The first one is all there is.</summary>
    public readonly List<Box> Clips = [Box.All];

    public void Find()
    {
        using var counted = Spent.On("layout");
        Items.Clear();
        Clips.RemoveRange(1, Clips.Count - 1);
        foreach (var canvas in Canvas.All)
            if (Stand(canvas) is { } pose)
            {
                var root = canvas.Object.Place!;
                Layout.Run(root, canvas.World ? null : Canvas.Size);
                Show(root, new(pose, 1, Vector4.One, null, 0, Reach.Full, false));
            }
    }

    /// <summary>From the world to the screen; null if it can't be seen.</summary>
    static Matrix3x2? Stand(Canvas canvas)
    {
        var item = canvas.Object;
        if (!canvas.World)
        {
            if (item.Position != default) item.Position = default;          // whatever stands above it
            return Matrix3x2.Identity;
        }
        if (Camera.Main is not { } camera) return null;
        if (item.Parent is { } turned) item.LocalRotation = Quaternion.Inverse(turned.Rotation);        // it faces the camera however that stands
        var middle = camera.ToCanvas(item.Position);
        if (middle.Z <= 0 || ScopeView.Hides(new(middle.X, middle.Y)) || canvas.HiddenBy != Layers.None && Physics.Line(camera.Position, item.Position, canvas.HiddenBy) != null) return null;
        var metre = (camera.ToCanvas(item.Position + camera.Object.Up) - middle).Y;
        if (!Matrix4x4.Invert(item.World, out var back)) return null;
        return Flat(back) * Matrix3x2.CreateScale(metre / canvas.UnitsPerMetre) * Matrix3x2.CreateTranslation(middle.X, middle.Y);
    }

    static Matrix3x2 Flat(in Matrix4x4 m) => new(m.M11, m.M12, m.M21, m.M22, m.M41, m.M42);

    void Show(Place place, in Inherited above)
    {
        var way = above;
        var alpha = 1f;
        if (place.Entrance is { } entrance)
        {
            alpha *= entrance.Alpha;
            way = way with { Canvas = entrance.Pose(Flat(place.Object.World)) * way.Canvas, Reach = entrance.Responds ? way.Reach : Less(way.Reach, Reach.Stopped) };
        }
        if (place.Group is { } group)
        {
            alpha *= group.Alpha;
            way = way with { Reach = Less(way.Reach, !group.Blocks ? Reach.Through : group.Interactable ? Reach.Full : Reach.Stopped) };
        }
        if (alpha <= 0) return;
        alpha *= way.Alpha;
        if (alpha == 1 || way.Grouped || place.Object.ChildSpan.Length == 0)
        {
            ShowAll(place, way with { Alpha = alpha });
            return;
        }
        // Its parts would show through each other if each was faded alone.
        Items.Add(new(place, default, alpha, default, null, way.Clip, way.Reach, Mark.GroupBegins));
        ShowAll(place, way with { Alpha = 1, Grouped = true });
        Items.Add(new(place, default, alpha, default, null, way.Clip, way.Reach, Mark.GroupEnds));
    }

    void ShowAll(Place place, Inherited way)
    {
        if (place.Control is { } control) way = way with { Control = control };
        var pose = Flat(place.Object.World) * way.Canvas;
        foreach (var element in place.Elements)
            if (element is Image image && (image.Sprite?.Look ?? image.Look)?.At(way.Control) is { Ink.W: > 0 } surface) way = way with { Ink = surface.Ink };
        Items.Add(new(place, pose, way.Alpha, way.Ink, way.Control, way.Clip, way.Reach));
        if (place.Scroll != null) way = way with { Clip = Cut(place, pose, way.Clip) };
        foreach (var child in place.Object.ChildSpan)
            if (child.Place is { Shown: true } item) Show(item, way);
    }

    static Reach Less(Reach one, Reach other) => (Reach)Math.Max((int)one, (int)other);

    int Cut(Place place, in Matrix3x2 pose, int outer)
    {
        var (a, b) = (Vector2.Transform(place.Low, pose), Vector2.Transform(place.Low + place.Room, pose));
        Clips.Add(new Box(Vector2.Min(a, b), Vector2.Max(a, b)).And(Clips[outer]));
        return Clips.Count - 1;
    }
}
