using System.Collections.Concurrent;
using System.Diagnostics;
using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>Icons, drawn to the pixel at the size they are shown. A thread draws them, the small ones first; until one is ready, its place stays empty.</summary>
sealed class Icons(Sheet sheet)
{
    public readonly record struct Icon(Texture2D Sheet, Rect Place);

    const int Largest = 768;                            // beyond it an icon is stretched
    const int Large = 256;                              // from there on an icon has a picture of its own

    static readonly TimeSpan patience = TimeSpan.FromMilliseconds(2);

    readonly Dictionary<(Sprite, int), Icon?> known = [];
    readonly List<Texture2D> own = [];
    readonly PriorityQueue<(Sprite Sprite, int Pixels, int Round), int> wanted = new();
    readonly ConcurrentQueue<(Sprite Sprite, int Pixels, int Round, byte[] Picture)> drawn = [];
    bool busy;
    int round;

    public Icon? Find(Sprite sprite, float pixels)
    {
        var size = Math.Clamp((int)MathF.Round(pixels), 1, Largest);
        if (known.TryGetValue((sprite, size), out var place)) return place;
        known[(sprite, size)] = null;
        lock (wanted)
        {
            wanted.Enqueue((sprite, size, round), size);
            if (!busy) new Thread(Draw) { IsBackground = true }.Start();        // the pool may be busy with sounds for seconds
            busy = true;
        }
        return null;
    }

    void Draw()
    {
        while (true)
        {
            (Sprite Sprite, int Pixels, int Round) next;
            lock (wanted)
            {
                busy = wanted.TryDequeue(out next, out _);
                if (!busy) return;
            }
            drawn.Enqueue((next.Sprite, next.Pixels, next.Round, next.Sprite.Draw(next.Pixels)));
        }
    }

    /// <summary>Takes in what has become ready, as much as a frame has time for.</summary>
    public void Gather()
    {
        for (var begun = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(begun) < patience && drawn.TryDequeue(out var icon);)
            if (icon.Round == round) known[(icon.Sprite, icon.Pixels)] = icon.Pixels < Large
                ? sheet.Add(icon.Pixels, icon.Pixels, icon.Picture) is { } place ? new(sheet.Picture, place) : null
                : new(Load(icon.Picture, icon.Pixels), new(0, 0, icon.Pixels, icon.Pixels));
    }

    unsafe Texture2D Load(byte[] picture, int side)
    {
        fixed (byte* first = picture)
            own.Add(Raylib.LoadTextureFromImage(new() { Data = first, Width = side, Height = side, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 }));
        Raylib.SetTextureFilter(own[^1], TextureFilter.Bilinear);
        return own[^1];
    }

    public void Clear()
    {
        known.Clear();
        foreach (var picture in own) Raylib.UnloadTexture(picture);
        own.Clear();
        lock (wanted) wanted.Clear();
        round++;
    }
}
