namespace Brindle.Desktop;

/// <summary>What shines around bright things: the picture's lights, small and blurred.</summary>
sealed class Glow : IDisposable
{
    readonly Shading bright = new("screen.vert", "bright.frag"), blur = new("screen.vert", "blur.frag");
    Target? one, two;

    public uint Texture => one!.Texture;

    public void Draw(Target picture, Action<Shading> air, Action cover, float least)
    {
        Fit(picture);
        air(bright);
        bright.Set("least", least);
        picture.Show(bright);
        Pass(bright, picture, one!, new(1f / one!.Width, 1f / one.Height), cover);
        foreach (var step in (ReadOnlySpan<float>)[1, 2.5f])
        {
            Pass(blur, one, two!, new(step / one.Width, 0), cover);
            Pass(blur, two!, one, new(0, step / one.Height), cover);
        }
    }

    static void Pass(Shading shading, Target from, Target to, Vector2 step, Action cover)
    {
        shading.Texture("scene", from.Texture, 0);
        shading.Set("step", step);
        to.Begin();
        shading.Use();
        cover();
    }

    /// <summary>A quarter of the picture is enough, and as wide on a large window as on a small one.</summary>
    void Fit(Target picture)
    {
        var (wide, high) = (180 * picture.Width / picture.Height, 180);
        if (one != null && one.Width == wide) return;
        one?.Dispose();
        two?.Dispose();
        (one, two) = (new(wide, high), new(wide, high));
    }

    public void Dispose()
    {
        bright.Unload();
        blur.Unload();
        one?.Dispose();
        two?.Dispose();
    }
}
