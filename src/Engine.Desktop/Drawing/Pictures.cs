using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>Pictures of the game's models for the canvas: upright, with premultiplied alpha and nothing behind them.</summary>
static class Pictures
{
    internal static readonly Dictionary<(Sprite Sprite, Outfit? Face, int Width, int Height), Target?> Sprites = [];
    internal static readonly Dictionary<Image, Target> Cameras = [];

    /// <summary>A sprite's model, as many pixels large. It is drawn once, in a later frame; until then there is none.</summary>
    public static Texture2D? Of(Sprite sprite, int width, int height)
    {
        if (width <= 0 || height <= 0) return null;
        var wanted = (sprite, sprite.Face, width, height);
        if (Sprites.TryGetValue(wanted, out var picture)) return picture?.Picture;
        Sprites[wanted] = null;
        return null;
    }

    /// <summary>What a camera draws into this image, as of this frame; null if none does.</summary>
    public static Texture2D? Of(Image image) => Cameras.GetValueOrDefault(image)?.Picture;

    /// <summary>A window of another size needs pictures of other sizes.</summary>
    internal static void Forget()
    {
        foreach (var picture in Sprites.Values) picture?.Dispose();
        Sprites.Clear();
    }
}
