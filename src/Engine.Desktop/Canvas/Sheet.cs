using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>One large picture for all letters and icons, so that a screen needs few draw calls. It is filled row by row.</summary>
sealed unsafe class Sheet
{
    const int Margin = 1;                               // keeps neighbours from shining through

    record struct Row(int Y, int Height, int End);

    readonly List<Row> rows = [];
    int side, below;

    public Texture2D Picture { get; private set; }

    /// <summary>Something found no room. It is time to clear it and begin again.</summary>
    public bool Full { get; private set; }

    /// <summary>Empty, and so large.</summary>
    public void Begin(int size)
    {
        rows.Clear();
        below = 0;
        Full = false;
        Close();
        side = size;
        const PixelFormat format = PixelFormat.UncompressedR8G8B8A8;
        Picture = new() { Id = Rlgl.LoadTexture(null, side, side, format, 1), Width = side, Height = side, Mipmaps = 1, Format = format };
        Raylib.SetTextureFilter(Picture, TextureFilter.Bilinear);
        Clear();
    }

    /// <summary>On the graphics card: an empty picture from here would take as long as all letters.</summary>
    void Clear()
    {
        var buffer = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(buffer, Picture.Id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.EnableFramebuffer(buffer);
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableFramebuffer();
        Rlgl.UnloadFramebuffer(buffer);
    }

    /// <summary>Null when it is full.</summary>
    Rect? Find(int width, int height)
    {
        var (w, h) = (width + Margin, height + Margin);
        var best = -1;
        for (var i = 0; i < rows.Count; i++)
            if (rows[i].Height >= h && rows[i].Height <= h * 1.3f + 4 && rows[i].End + w <= side && (best < 0 || rows[i].Height < rows[best].Height)) best = i;
        if (best < 0)
        {
            if (below + h > side)
            {
                Full = true;
                return null;
            }
            best = rows.Count;
            rows.Add(new(below, h, 0));
            below += h;
        }
        var row = rows[best];
        rows[best] = row with { End = row.End + w };
        return new(row.End, row.Y, width, height);
    }

    /// <summary>Takes in a picture of four bytes a pixel, its colours multiplied by their alpha.</summary>
    public Rect? Add(int width, int height, ReadOnlySpan<byte> pixels)
    {
        if (Find(width, height) is not { } place) return null;
        fixed (byte* first = pixels)
            Rlgl.UpdateTexture(Picture.Id, (int)place.X, (int)place.Y, width, height, PixelFormat.UncompressedR8G8B8A8, first);
        return place;
    }

    public void Close()
    {
        if (side != 0) Raylib.UnloadTexture(Picture);
    }
}
