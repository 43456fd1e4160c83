namespace Brindle.Desktop;

/// <summary>What is drawn at one level of quality, with everything that depends on it.</summary>
sealed class DrawingQuality : IDisposable
{
    /// <summary>Fast: light is worked out at corners, not for each pixel.</summary>
    sealed record Settings(bool Fast, int Shadows, int ShadowSize, float ShadowReach, float Details, float Clothes);

    const float Wide = 2900;                                    // pixels: a large window has small pixels already

    static readonly Settings[] all =
    [
        new(true, 1, 1024, 24, .01f, .007f),
        new(false, 2, 1024, 24, .04f, .014f),
        new(false, 3, 2048, 32, .1f, .035f),
    ];

    readonly Settings settings;
    readonly int number;

    public readonly Shading Still, Moving, StillClear, MovingClear, Mirror, Water, Sprite, Hull, Depth, DepthMoving, Edges, Last, Scope;
    public readonly Sky Sky;
    public readonly Glow Glow = new();
    public readonly Shadows? Shadows;
    Target? picture, smooth;

    public bool IsAsWanted => number == Quality.Level && Shadows != null == Quality.Shadows;
    public float ShadowReach => settings.ShadowReach;
    public float Details => settings.Details;
    public float Clothes => settings.Clothes;
    public float Softness => settings.Shadows == 3 ? 2.1f : settings.Shadows == 2 ? 1.1f : .7f;
    public bool Fast => settings.Fast;

    public DrawingQuality(int number)
    {
        (this.number, settings) = (number, all[number]);
        var (fast, shadows) = ($"FAST {(settings.Fast ? 1 : 0)}", $"SHADOWS {(Quality.Shadows ? settings.Shadows : 0)}");
        Still = new("solid.vert", "solid.frag", fast, shadows);
        Moving = new("solid.vert", "solid.frag", fast, shadows, "MOVING 1");
        StillClear = new("solid.vert", "solid.frag", fast, shadows, "CLEAR 1");
        MovingClear = new("solid.vert", "solid.frag", fast, shadows, "MOVING 1", "CLEAR 1");
        Mirror = new("solid.vert", "solid.frag", fast, "SHADOWS 0", "MIRROR 1");
        Water = new("water.vert", "water.frag", fast);
        Sprite = new("sprite.vert", "sprite.frag", fast);
        Hull = new("hull.vert", "flat.frag", "MOVING 1");
        Depth = new("depth.vert", "depth.frag");
        DepthMoving = new("depth.vert", "depth.frag", "MOVING 1");
        Edges = new("screen.vert", "edges.frag");
        Last = new("screen.vert", "last.frag", fast);
        Scope = new("screen.vert", "last.frag", fast, "SCOPE 1");
        Sky = new(settings.Fast ? 1024 : 2048, fast);
        if (Quality.Shadows) Shadows = new(settings.ShadowSize);
    }

    /// <summary>What the world is drawn into, for a window of that size.</summary>
    public Target Picture(int width, int height, QualityChooser pace)
    {
        (int, int) At(float scale)
        {
            if (scale > 1) scale = Math.Clamp(Wide / width, 1, scale);
            return ((int)(width * scale), (int)(height * scale));
        }
        var (most, now) = (At(pace.Largest), At(pace.Scale));
        picture = Fit(picture, most, now);
        if (settings.Fast) smooth = Fit(smooth, most, now);
        return picture;
    }

    static Target Fit(Target? target, (int Width, int Height) most, (int Width, int Height) now)
    {
        if (target?.IsMadeFor(most.Width, most.Height) != true)
        {
            target?.Dispose();
            target = new(most.Width, most.Height);
        }
        target.Use(now.Width, now.Height);
        return target;
    }

    /// <summary>The same picture with softer edges.</summary>
    public Target Smooth(Target picture, Action cover)
    {
        picture.Show(Edges);
        Edges.Set("last", new Vector2(picture.Width - 2, picture.Height - 2));
        smooth!.Begin();
        cover();
        return smooth;
    }

    public void Dispose()
    {
        foreach (var shading in (ReadOnlySpan<Shading>)[Still, Moving, StillClear, MovingClear, Mirror, Water, Sprite, Hull, Depth, DepthMoving, Edges, Last, Scope]) shading.Unload();
        Sky.Dispose();
        Glow.Dispose();
        Shadows?.Dispose();
        picture?.Dispose();
        smooth?.Dispose();
    }
}
