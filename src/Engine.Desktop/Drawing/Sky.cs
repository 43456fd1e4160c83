using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>The upper half of the sky with its clouds, painted once for each place.</summary>
sealed class Sky : IDisposable
{
    readonly Target dome;
    readonly Shading paint = new("screen.vert", "dome.frag", "FAST 0"), show;
    Surroundings? painted;

    public Sky(int size, string fast) => (dome, show) = (new(size, size), new("screen.vert", "sky.frag", fast));

    public void Paint(Surroundings around, Action<Shading> air, Action cover)
    {
        if (ReferenceEquals(painted, around)) return;
        painted = around;
        air(paint);
        paint.Set("clouds", around.Clouds);
        paint.Set("cloudLit", around.CloudLit.Light);
        paint.Set("cloudDark", around.CloudDark.Light);
        dome.Begin();
        Rlgl.DisableDepthTest();
        cover();
        Rlgl.EnableDepthTest();
    }

    public void Draw(Matrix4x4 view, Action<Shading> air, Action cover)
    {
        Matrix4x4.Invert(view, out var back);
        air(show);
        show.Set("back", back);
        show.Texture("dome", dome.Texture, 0);
        cover();
    }

    public void Dispose()
    {
        dome.Dispose();
        paint.Unload();
        show.Unload();
    }
}
