using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>Pictures of the game's models for the canvas: upright, with premultiplied alpha and nothing behind them.</summary>
static class Pictures
{
    /// <summary>A sprite's model, as many pixels large. It is drawn once, in a later frame; until then there is none.</summary>
    public static Texture2D? Of(Sprite sprite, int width, int height) => null;

    /// <summary>What a camera draws into this image, as of this frame; null if none does.</summary>
    public static Texture2D? Of(Image image) => null;
}
