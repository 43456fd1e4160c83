namespace Brindle.Desktop;

/// <summary>What the window is made of besides itself: the renderer, the canvas, the sound. <see cref="Window"/> lists them.</summary>
interface IPart
{
    /// <summary>Once, when the window is open and before the game starts. <see cref="Raylib_cs.Raylib"/> may be used from here on.</summary>
    void Load();

    /// <summary>Every frame, after the game has moved everything.</summary>
    void Draw();

    /// <summary>Once, after the game has ended and before the window closes.</summary>
    void Close();
}
