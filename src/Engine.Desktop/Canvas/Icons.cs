using System.Collections.Concurrent;
using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>Icons, drawn to the pixel at the size they are shown. Threads draw them; until one is ready, its place stays empty.</summary>
sealed class Icons(Sheet sheet)
{
    const int Largest = 384;                            // beyond it an icon is stretched

    readonly Dictionary<(Sprite, int), Rect?> known = [];
    readonly ConcurrentQueue<(Sprite Sprite, int Pixels, int Round, byte[] Picture)> drawn = [];
    int round;

    public Rect? Find(Sprite sprite, float pixels)
    {
        var size = Math.Clamp((int)MathF.Round(pixels), 1, Largest);
        if (known.TryGetValue((sprite, size), out var place)) return place;
        known[(sprite, size)] = null;
        var begun = round;
        Task.Run(() => drawn.Enqueue((sprite, size, begun, sprite.Draw(size))));
        return null;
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
        round++;
    }
}
