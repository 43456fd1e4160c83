using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>What is drawn at one level of quality, with everything that depends on it.</summary>
sealed class DrawingQuality : IDisposable
{
    /// <summary>Fast: light is worked out at corners, not for each pixel.</summary>
    sealed record Settings(bool Fast, int Shadows, int ShadowSize, float ShadowReach, float Details, float Clothes);

    const float Wide = 2900;                                    // pixels: a large window has small pixels already

    static readonly Settings[] all =
    [
        new(true, 2, 1024, 24, .01f, .007f),
        new(false, 2, 1024, 24, .04f, .014f),
        new(false, 3, 2048, 32, .1f, .035f),
    ];

    readonly Settings settings;
    readonly int number;
    readonly bool shaded = Quality.Shadows;
    readonly QualityChooser pace;
    readonly Queue<Action> lacking;

    public Shading Still = null!, Moving = null!, StillClear = null!, MovingClear = null!, Water = null!, Puddle = null!, Sprite = null!, Cloud = null!, Hull = null!, Depth = null!, DepthMoving = null!, Edges = null!, Last = null!, Rest = null!, Scope = null!;
    public Shading? Lines, Mirror;                              // the first where light is worked out at corners, the other elsewhere
    public Sky Sky = null!;
    public Glow Glow = null!;
    public Shadows? Shadows;
    public readonly Steady Steady = new();
    Target? picture;

    public bool IsAsWanted => number == Quality.Level && shaded == Quality.Shadows;
    public float ShadowReach => settings.ShadowReach;
    public float Details => settings.Details;
    public float Clothes => settings.Clothes;
    public float Softness => settings.Shadows == 3 ? 2.1f : 1.1f;
    public bool Fast => settings.Fast;

    /// <summary>Whether puddles show the place around them: without a graphics card that costs a fifth of a frame of the level below.</summary>
    public bool Mirrors => number > 1;

    /// <summary>Nothing is there yet: see <see cref="GoOn"/>.</summary>
    public DrawingQuality(int number, QualityChooser pace)
    {
        (this.number, settings, this.pace) = (number, all[number], pace);
        var (fast, shadows) = ($"FAST {(settings.Fast ? 1 : 0)}", $"SHADOWS {(shaded ? settings.Shadows : 0)}");
        lacking = new([
            () => Still = new("solid.vert", "solid.frag", fast, shadows),
            () => Moving = new("solid.vert", "solid.frag", fast, shadows, "MOVING 1"),
            () => StillClear = new("solid.vert", "solid.frag", fast, shadows, "CLEAR 1"),
            () => MovingClear = new("solid.vert", "solid.frag", fast, shadows, "MOVING 1", "CLEAR 1"),
            () => Lines = settings.Fast ? new("line.vert", "solid.frag", fast, shadows, "LINES 1") : null,
            () => Mirror = settings.Fast ? null : new("solid.vert", "solid.frag", fast, "SHADOWS 0", "MIRROR 1"),
            () => Water = new("water.vert", "water.frag", fast),
            () => Puddle = new("puddle.vert", "puddle.frag", fast),
            () => Sprite = new("sprite.vert", "sprite.frag", fast, "CLOUDS 0"),
            () => Cloud = new("sprite.vert", "sprite.frag", fast, "CLOUDS 1"),
            () => Hull = new("hull.vert", "flat.frag", "MOVING 1"),
            () => Depth = new("depth.vert", "depth.frag"),
            () => DepthMoving = new("depth.vert", "depth.frag", "MOVING 1"),
            () => Edges = new("screen.vert", "edges.frag"),
            () => Last = new("screen.vert", "last.frag", fast),
            () => Rest = new("screen.vert", "last.frag", fast, "REST 1"),
            () => Scope = new("screen.vert", "last.frag", fast, "SCOPE 1"),
            () => Glow = new(),
            () => Sky = new(settings.Fast ? 1024 : 2048, fast),
            () => Shadows = shaded ? new(settings.ShadowSize) : null,
            () => Picture(),
        ]);
    }

    /// <summary>Makes one more piece of it, so that a change within a fight spreads over several frames. Tells whether all are there.</summary>
    public bool GoOn()
    {
        if (lacking.TryDequeue(out var make)) make();
        return lacking.Count == 0;
    }

    public DrawingQuality Whole()
    {
        while (!GoOn()) { }
        return this;
    }

    /// <summary>What the world is drawn into, for the window as it is.</summary>
    public Target Picture()
    {
        if (picture != null && !IsAsWanted) return picture;     // the next level is on its way, and the sizes are meant for that
        var (width, height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        (int, int) At(float scale)
        {
            if (scale > 1) scale = Math.Clamp(Wide / width, 1, scale);
            return ((int)(width * scale), (int)(height * scale));
        }
        return picture = Target.Fit(picture, At(pace.Largest), At(pace.Scale));
    }

    /// <summary>The same picture with softer edges.</summary>
    public Target Smooth(Target picture, Action cover)
    {
        picture.Show(Edges);
        Edges.Set("last", new Vector2(picture.Width - 2, picture.Height - 2));
        Steady.Frame.Begin();
        cover();
        return Steady.Frame;
    }

    public void Dispose()
    {
        foreach (var shading in (ReadOnlySpan<Shading?>)[Still, Moving, StillClear, MovingClear, Lines, Mirror, Water, Puddle, Sprite, Cloud, Hull, Depth, DepthMoving, Edges, Last, Rest, Scope]) shading?.Unload();
        Sky?.Dispose();
        Glow?.Dispose();
        Shadows?.Dispose();
        picture?.Dispose();
        Steady.Dispose();
    }
}
