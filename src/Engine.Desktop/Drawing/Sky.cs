/*
 * Paints a sky into a square texture and shows it behind the world. Paint does the costly part,
 * and only when it is given other Surroundings; Draw looks the result up over a coarse grid in
 * each frame. Paint must have run before Draw, and it leaves the dome as the target, so the caller
 * has to begin its own afterwards.
 */
using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>The upper half of the sky with its clouds, painted once for each place.</summary>
sealed class Sky : IDisposable
{
    const int Wide = 24, High = 16;                             // it is looked up at these points of the picture only

    readonly Target dome;
    readonly Shading paint, show = new("sky.vert", "sky.frag");
    readonly Triangles grid = Grid();
    Surroundings? painted;

    public Sky(int size, string fast) => (dome, paint) = (new(size, size), new("screen.vert", "dome.frag", fast));

    static Triangles Grid()
    {
        var corners = new Corner[(Wide + 1) * (High + 1)];
        // Row by row over the whole picture: corner 0 lies at (-1, -1) and the last of the 425,
        // number 424, at (1, 1).
        for (var i = 0; i < corners.Length; i++)
            corners[i] = new(new(i % (Wide + 1) * 2f / Wide - 1, i / (Wide + 1) * 2f / High - 1, 0), Vector3.UnitZ, Color.White);
        var triangles = new List<ushort>();
        for (var y = 0; y < High; y++)
            for (var x = 0; x < Wide; x++)
            {
                // Two triangles for each field, from its lower left corner; the first field gives
                // 0, 1, 26 and 0, 26, 25.
                var a = y * (Wide + 1) + x;
                foreach (var corner in (ReadOnlySpan<int>)[a, a + 1, a + Wide + 2, a, a + Wide + 2, a + Wide + 1]) triangles.Add((ushort)corner);
            }
        return new(new Mesh(corners, [.. triangles]));
    }

    public void Paint(Surroundings around, Action<Shading> air, Action cover)
    {
        // Compares the object, not its values: changes inside the same Surroundings don't repaint
        // the dome.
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

    public void Draw(Matrix4x4 view)
    {
        // Leads from points of the picture back into the world, so that each grid corner can find
        // its direction in the sky.
        Matrix4x4.Invert(view, out var back);
        show.Set("back", back);
        show.Texture("dome", dome.Texture, 0);
        grid.Draw(0, grid.Solid);
    }

    public void Dispose()
    {
        dome.Dispose();
        paint.Unload();
        show.Unload();
        grid.Dispose();
    }
}
