using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>Takes the picture that the program was started for, tells how fast the game ran, and ends it.</summary>
sealed class Snapshot(string file, double after)
{
    double frame = 1, busy, last;                               // seconds for a frame by the clock and of processor time, of late
    double seen;                                                // seconds in a scene, without a loading screen

    /// <summary>False if the picture couldn't be written.</summary>
    public bool Taken { get; private set; }

    public void Look()
    {
        var total = Environment.CpuUsage.TotalTime.TotalSeconds;
        (frame, busy, last) = (double.Lerp(frame, Time.RealDelta, .05), double.Lerp(busy, total - last, .05), total);
        if (!Curtain.Closed && Scenes.Current.Name != "") seen += Time.RealDelta;
        if (seen < after || !Loop.Running) return;
        var image = Read();
        Taken = Raylib.ExportImage(image, file);
        if (!Taken) Console.Error.WriteLine($"The picture '{file}' can't be written.");
        Raylib.UnloadImage(image);
        Log.Tell($"{1 / frame:0} frames a second, {busy * 1000:0} ms of processor time each, at quality {Quality.Level}");
        Loop.Quit();
    }

    /// <summary>Raylib's own way to do it takes the window for larger than it is where the system draws all things larger.</summary>
    static unsafe Raylib_cs.Image Read()
    {
        var (width, height) = (Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        return new() { Data = Rlgl.ReadScreenPixels(width, height), Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
    }
}
