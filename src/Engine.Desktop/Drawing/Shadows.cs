namespace Brindle.Desktop;

/// <summary>
/// What the sun sees around the place that the eye looks at. What stands still is drawn only when that place has changed,
/// and what moves on a copy of it in each frame.
/// </summary>
sealed class Shadows(int size) : IDisposable
{
    const float Deep = 130;                                     // metres towards and away from the sun

    readonly Target still = Target.Depth(size), moving = Target.Depth(size);
    Vector3 middle;
    float reach;
    Vector3 sun;
    View view;
    (Vector2 Low, Vector2 High) drawn;                          // the part of the moving map that differs from the still one
    bool alone;                                                 // nothing that moves casts a shadow

    /// <summary>From the world into the map, a little towards the sun so that nothing shades itself.</summary>
    public Matrix4x4 Map { get; private set; }

    /// <summary>Metres that a texel covers.</summary>
    public float Texel => reach * 2 / size;

    /// <summary>Whether what stands still has to be drawn anew.</summary>
    public bool Look(Vector3 middle, float reach, Vector3 sun)
    {
        if (this.reach == reach && this.sun == sun && Vector3.Distance(middle, this.middle) < reach * .2f) return false;
        (this.middle, this.reach, this.sun) = (middle, reach, sun);
        var turned = Matrix4x4.CreateLookAt(default, -sun, MathF.Abs(sun.Y) > .99f ? Vector3.UnitX : Vector3.UnitY);
        var at = Vector3.Transform(middle, turned);
        at = new(MathF.Round(at.X / Texel) * Texel, MathF.Round(at.Y / Texel) * Texel, at.Z);          // whole texels, so that edges stay where they are
        var matrix = turned * Matrix4x4.CreateTranslation(-at) * View.Parallel(reach, -Deep, Deep);
        view = new(matrix, middle, Layers.All, float.PositiveInfinity);
        Map = matrix * Matrix4x4.CreateScale(.5f) * Matrix4x4.CreateTranslation(.5f, .5f, .5f - .03f / Deep / 2);
        return true;
    }

    public void DrawStill(Shading depth, Landscape land)
    {
        still.Begin();
        Raylib_cs.Rlgl.ClearScreenBuffers();
        depth.Set("view", view.Matrix);
        land.Draw(view, Landscape.Part.Shadows);
        drawn = (-Vector2.One, Vector2.One);
    }

    /// <summary>Where something moving was drawn before, the map of what stands still comes back first.</summary>
    public void DrawMoving(Shading depth, MovingModels movers, int hands)
    {
        var now = movers.Cast(view, hands);
        alone = now == null;
        if (now is not { } part) return;
        still.CopyDepthTo(moving, drawn.Low, drawn.High);
        drawn = part;
        moving.Begin();
        depth.Set("view", view.Matrix);
        movers.Draw(depth, view, MovingModels.Part.Shadows, hands);
    }

    /// <param name="softness">How many texels from a point its shadow is looked up, at most.</param>
    public void Set(Shading shading, float softness)
    {
        shading.Set("shadowView", Map);
        shading.Set("texel", 1f / size);
        shading.Set("lift", Texel * (softness + .5f));
        shading.Texture("shadows", (alone ? still : moving).Texture, 3);
    }

    public void Dispose()
    {
        still.Dispose();
        moving.Dispose();
    }
}
