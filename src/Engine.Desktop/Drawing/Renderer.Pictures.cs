using Raylib_cs;
namespace Brindle.Desktop;

sealed partial class Renderer
{
    int pictured;                                               // how high the window was

    /// <summary>Models that the canvas shows: one still picture a frame, and all that cameras see.</summary>
    void DrawPictures()
    {
        if (pictured != (pictured = Raylib.GetRenderHeight())) Pictures.Forget();
        studio.DrawNext();
        foreach (var camera in Shown<Camera>.All)
            if (camera.Into is { Running: true } image) studio.Draw(camera, Find(image), movers, land, Quality.Level == 0 ? 1 : 2);
        foreach (var (image, picture) in Pictures.Cameras)
            if (!image.Running)
            {
                picture.Dispose();
                Pictures.Cameras.Remove(image);
            }
    }

    /// <summary>As large as the image is on the window.</summary>
    static Target Find(Image image)
    {
        var size = (image.Object.Place?.Room ?? new(256, 256)) * (Raylib.GetRenderHeight() / Canvas.Size.Y);
        var (width, height) = (Math.Max(1, (int)size.X), Math.Max(1, (int)size.Y));
        if (Pictures.Cameras.TryGetValue(image, out var picture) && picture.Width == width && picture.Height == height) return picture;
        picture?.Dispose();
        return Pictures.Cameras[image] = new(width, height);
    }
}
