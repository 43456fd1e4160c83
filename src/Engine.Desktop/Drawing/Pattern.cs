using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>A square texture that goes on beyond its edges. It is worked out beside the game's start.</summary>
/// <param name="afar">Whether it is also seen much smaller than it is, and then has to be smooth.</param>
sealed unsafe class Pattern(string name, int slot, int side, bool afar, Func<byte[]> make)
{
    Task<byte[]>? pixels;
    uint texture;

    /// <summary>A new window has no textures yet.</summary>
    public void Begin() => (pixels, texture) = (pixels ?? Task.Run(make), 0);

    public void Set(Shading shading)
    {
        if (texture == 0) texture = Load(pixels!.Result);
        shading.Texture(name, texture, slot);
    }

    uint Load(byte[] pixels)
    {
        fixed (byte* first = pixels)
        {
            var made = new Texture2D { Id = Rlgl.LoadTexture(first, side, side, PixelFormat.UncompressedR8G8B8A8, 1), Width = side, Height = side, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
            if (afar) Raylib.GenTextureMipmaps(&made);
            Raylib.SetTextureFilter(made, afar ? TextureFilter.Trilinear : TextureFilter.Bilinear);
            Raylib.SetTextureWrap(made, TextureWrap.Repeat);
            return made.Id;
        }
    }
}
