namespace Brindle.Desktop;

/// <summary>
/// Smooth edges where the processor draws and the camera rests, as in menus: each frame sees the place a part of a pixel aside, and the
/// last four are shown together. People are left out of it, or their arms would trail.
/// </summary>
sealed class Steady : IDisposable
{
    static readonly Vector2[] asides = [new(-.375f, -.125f), new(.125f, -.375f), new(.375f, .125f), new(-.125f, .375f)];     // pixels

    readonly Target?[] frames = new Target?[asides.Length];
    (Matrix4x4 View, (int, int) Most, int Width, int Height) seen;
    int turn, rested;

    /// <summary>Whether the last frames all show the same place.</summary>
    public bool Rests => rested >= frames.Length;

    /// <summary>What this frame is kept in.</summary>
    public Target Frame => frames[turn]!;

    /// <summary>Tells how far aside the next frame is seen, where the picture is two wide and high.</summary>
    /// <param name="may">Whether there is time for it.</param>
    public Vector2 Begin(Target picture, Matrix4x4 view, bool may)
    {
        var now = (view, picture.Most, picture.Width, picture.Height);
        rested = may && now == seen ? rested + 1 : 0;
        seen = now;
        turn = rested % frames.Length;
        frames[turn] = Target.Fit(frames[turn], picture.Most, (picture.Width, picture.Height), deep: false);
        return rested == 0 ? default : asides[turn] * 2 / new Vector2(picture.Width, picture.Height);
    }

    public void Show(Shading shading)
    {
        for (var i = 1; i < frames.Length; i++) shading.Texture($"before{i}", frames[(turn + i) % frames.Length]!.Texture, i);
    }

    public void Dispose()
    {
        foreach (var frame in frames) frame?.Dispose();
    }
}
