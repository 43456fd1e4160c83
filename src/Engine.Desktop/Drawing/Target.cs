using System.Runtime.InteropServices;
using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>A picture that can be drawn into.</summary>
sealed unsafe class Target : IDisposable
{
    const int ReadFrom = 0x8CA8, DrawTo = 0x8CA9, DepthBits = 0x100;

    readonly RenderTexture2D made;

    public Texture2D Picture => made.Texture;
    public readonly uint Buffer, Texture;
    readonly uint depth;
    readonly int wide, high;
    uint over;

    /// <summary>Of the part that is drawn into: new memory for each size would cost a long frame.</summary>
    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <param name="deep">Whether things are drawn into it that hide each other.</param>
    public Target(int width, int height, bool deep = true)
    {
        using var counted = Spent.On("new pictures");
        (Buffer, Texture, depth) = (Rlgl.LoadFramebuffer(), Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1), deep ? Rlgl.LoadTextureDepth(width, height, false) : 0);
        Rlgl.FramebufferAttach(Buffer, Texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        if (deep) Rlgl.FramebufferAttach(Buffer, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        made = new() { Id = Buffer, Texture = new() { Id = Texture, Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 } };
        Raylib.SetTextureFilter(made.Texture, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(made.Texture, TextureWrap.Clamp);
        (Width, Height) = (wide, high) = (width, height);
    }

    Target(int size)
    {
        (Buffer, Texture) = (Rlgl.LoadFramebuffer(), Rlgl.LoadTextureDepth(size, size, false));
        (Width, Height) = (wide, high) = (size, size);
        Rlgl.FramebufferAttach(Buffer, Texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
    }

    /// <summary>Only how far things are, for shadows.</summary>
    public static Target Depth(int size) => new(size);

    public (int Width, int Height) Most => (wide, high);

    public bool IsMadeFor(int width, int height) => (wide, high) == (width, height);

    public void Use(int width, int height) => (Width, Height) = (width, height);

    /// <summary>The same one as long as it is made for the most that it may need.</summary>
    public static Target Fit(Target? target, (int Width, int Height) most, (int Width, int Height) now, bool deep = true)
    {
        if (target?.IsMadeFor(most.Width, most.Height) != true)
        {
            target?.Dispose();
            target = new(most.Width, most.Height, deep);
        }
        target.Use(now.Width, now.Height);
        return target;
    }

    /// <summary>The same one as long as there is room in it.</summary>
    public static Target Grown(Target? old, int width, int height)
    {
        if (old == null || old.wide < width || old.high < height)
        {
            old?.Dispose();
            old = new(Math.Max(width, old?.wide ?? 0), Math.Max(height, old?.high ?? 0));
        }
        old.Use(width, height);
        return old;
    }

    /// <summary>For shaders that include part.glsl.</summary>
    public void Show(Shading shading)
    {
        shading.Texture("scene", Texture, 0);
        shading.Set("part", new Vector2(Width / (float)wide, Height / (float)high));
        shading.Set("texel", new Vector2(1f / Width, 1f / Height));
    }

    public void Begin()
    {
        Rlgl.EnableFramebuffer(Buffer);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    /// <summary>Goes on without measuring how far things are, so that the shading can read it.</summary>
    public void BeginOver(Shading shading)
    {
        if (over == 0)
        {
            over = Rlgl.LoadFramebuffer();
            Rlgl.FramebufferAttach(over, Texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        }
        Rlgl.EnableFramebuffer(over);
        Rlgl.Viewport(0, 0, Width, Height);
        shading.Texture("depth", depth, 0);
    }

    /// <summary>Copies how far things are in a part of it, from -1 to 1.</summary>
    public void CopyDepthTo(Target other, Vector2 low, Vector2 high)
    {
        int At(float place, int size) => Math.Clamp((int)MathF.Round((place + 1) / 2 * size), 0, size);
        var (x, y, right, top) = (At(low.X, Width), At(low.Y, Height), At(high.X, Width), At(high.Y, Height));
        Rlgl.BindFramebuffer(ReadFrom, Buffer);
        Rlgl.BindFramebuffer(DrawTo, other.Buffer);
        rlBlitFramebuffer(x, y, right, top, x, y, right, top, DepthBits);
    }

    [DllImport("raylib")]   // Rlgl.BlitFramebuffer lacks the parameters of the native call
    static extern void rlBlitFramebuffer(int x, int y, int right, int top, int toX, int toY, int toRight, int toTop, int what);

    public void Dispose()
    {
        if (over != 0) Rlgl.UnloadFramebuffer(over);
        if (made.Id != 0) Raylib.UnloadRenderTexture(made);
        else
        {
            Rlgl.UnloadTexture(Texture);
            Rlgl.UnloadFramebuffer(Buffer);
        }
    }
}
