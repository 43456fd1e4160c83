namespace Brindle.Toolkit;

/// <summary>A pointer of the game's own, which shows clicks. It stands below a canvas that lies above all others, and its picture below it.</summary>
public sealed class SoftwareCursor : Component
{
    public Image Picture;
    public CursorPicture normalCursor, singleClickCursor;

    /// <summary>Played by a double click.</summary>
    public CursorPicture[] cursorAnimation = [];
    public float doubleClickInterval = .3f;

    const float Pace = .05f;                            // seconds that each of them is seen

    Routine? click;

    protected override void OnEnabled()
    {
        Input.PointerShown = false;
        Show(normalCursor);
    }

    protected override void OnDisabled() => Input.PointerShown = true;

    protected override void OnFollow()
    {
        Position = new(Input.Pointer, 0);
        if (click is not { Done: false } && Input.Pressed(Key.MouseLeft) && !Canvas.UnderPointer) click = Run(Click());
    }

    void Show(CursorPicture picture)
    {
        Picture.Sprite = picture.cursorTexture;
        Picture.Object.LocalPosition = new(-picture.hotSpot.X, picture.hotSpot.Y, 0);
    }

    IEnumerator<Wait> Click()
    {
        Show(singleClickCursor);
        var end = Time.Real + doubleClickInterval;
        do yield return Wait.Frame; while (Time.Real < end && !Input.Pressed(Key.MouseLeft));
        if (Time.Real < end)
            foreach (var picture in cursorAnimation)
            {
                Show(picture);
                yield return Wait.RealSeconds(Pace);
            }
        Show(normalCursor);
    }
}
