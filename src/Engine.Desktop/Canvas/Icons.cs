using System.Collections.Concurrent;
namespace Brindle.Desktop;

/// <summary>Icons, drawn to the pixel at the size they are shown. A thread draws them, the small ones first; until one is ready, its place stays empty.</summary>
sealed class Icons(Sheet sheet)
{
    const int Largest = 768;                            // beyond it an icon is stretched

    readonly Dictionary<(Sprite, int), Rect?> known = [];
    readonly PriorityQueue<(Sprite Sprite, int Pixels, int Round), int> wanted = new();
    readonly ConcurrentQueue<(Sprite Sprite, int Pixels, int Round, byte[] Picture)> drawn = [];
    bool busy;
    int round;

    public Rect? Find(Sprite sprite, float pixels)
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

    /// <summary>Takes in what has become ready.</summary>
    public void Gather()
    {
        while (drawn.TryDequeue(out var icon))
            if (icon.Round == round) known[(icon.Sprite, icon.Pixels)] = sheet.Add(icon.Pixels, icon.Pixels, icon.Picture);
    }

    public void Clear()
    {
        known.Clear();
        lock (wanted) wanted.Clear();
        round++;
    }
}
