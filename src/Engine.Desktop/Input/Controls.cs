/*
 * Turns Raylib's state of keyboard and mouse into calls on Input, once for each Gather. Keys come
 * from Raylib's queue, buttons from Clicks and then from their present state, and movement last.
 * The sets held and clicked remember what the game was told is down, so that presses and releases
 * stay in pairs.
 */
using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>Tells the game what the player does with keyboard and mouse.</summary>
sealed class Controls
{
    /// <summary>
    /// An enum may give one value several names, and ToDictionary throws on a key that comes twice,
    /// hence Distinct.
    /// </summary>
    static readonly Dictionary<KeyboardKey, Key> keys = Enum.GetValues<KeyboardKey>().Distinct()
        .Select(key => (key, known: Known(key))).Where(pair => pair.known != Key.None).ToDictionary(pair => pair.key, pair => pair.known);

    static readonly (MouseButton, Key)[] buttons =
        [(MouseButton.Left, Key.MouseLeft), (MouseButton.Right, Key.MouseRight), (MouseButton.Middle, Key.MouseMiddle)];

    readonly HashSet<KeyboardKey> held = [];
    readonly HashSet<Key> clicked = [];
    bool captured;
    /// <summary>
    /// For how many more frames the mouse's movement is ignored.
    /// </summary>
    int jumps;

    static Key Known(KeyboardKey key) => key switch
    {
        KeyboardKey.LeftShift or KeyboardKey.RightShift => Key.Shift,
        KeyboardKey.LeftControl or KeyboardKey.RightControl => Key.Control,
        KeyboardKey.KpEnter => Key.Enter,
        KeyboardKey.Backspace => Key.Back,
        >= KeyboardKey.Zero and <= KeyboardKey.Nine => Key.D0 + (key - KeyboardKey.Zero),
        _ => Enum.TryParse<Key>(key.ToString(), out var known) ? known : Key.None,
    };

    /// <summary>Asks for what has happened since the frame before, and tells it. Nothing is too quick for it, however long a frame takes.</summary>
    public void Gather()
    {
        // Has to come first: it makes Raylib take the new events, which all the steps below read.
        var clicks = Clicks.Poll();
        ReadKeys();
        ReadButtons(clicks);
        ReadMouse();
        while (Raylib.GetCharPressed() is var letter and > 0) Input.Type(char.ConvertFromUtf32(letter));
    }

    void ReadKeys()
    {
        while ((KeyboardKey)Raylib.GetKeyPressed() is var key and not KeyboardKey.Null)     // also those that are up again
        {
            if (!keys.TryGetValue(key, out var known)) continue;
            if (!held.Add(key)) Input.Release(known);           // it was up in between
            Input.Press(known);
        }
        // A key that was tapped within one frame is pressed above and released here, in the same
        // call. A HashSet allows removal while it is enumerated.
        foreach (var key in held)
            if (!Raylib.IsKeyDown(key))
            {
                held.Remove(key);
                Input.Release(keys[key]);
            }
    }

    void ReadButtons(List<(Key Button, bool Down, Vector2 At)> clicks)
    {
        foreach (var (button, down, at) in clicks)
        {
            // Moves the pointer to where the click happened, so that the press doesn't land where
            // the mouse has gone since.
            if (!captured) Input.MoveTo(OnCanvas(at));
            Hold(button, down);
        }
        // Catches what Clicks didn't report. What it did report changes nothing here, since Hold
        // drops repeats.
        foreach (var (button, key) in buttons) Hold(key, Raylib.IsMouseButtonDown(button));
    }

    void Hold(Key button, bool down)
    {
        if (down ? !clicked.Add(button) : !clicked.Remove(button)) return;
        if (down) Input.Press(button); else Input.Release(button);
    }

    void ReadMouse()
    {
        var wanted = Input.Captured && Raylib.IsWindowFocused();
        if (wanted != captured)
        {
            captured = wanted;
            if (captured) Raylib.DisableCursor(); else Raylib.EnableCursor();
            // Set to 2, it skips the rest of this call and of the next; the third tells movement
            // again.
            jumps = 2;
        }
        if (!captured && Raylib.IsCursorHidden() == Input.PointerShown)
        {
            if (Input.PointerShown) Raylib.ShowCursor(); else Raylib.HideCursor();
        }
        var moved = Raylib.GetMouseDelta();
        if (jumps > 0)                                          // the pointer goes to the middle and back
        {
            jumps--;
            return;
        }
        Input.MoveBy(moved with { Y = -moved.Y });
        Input.Turn(Clicks.Wheel != 0 ? Clicks.Wheel : Raylib.GetMouseWheelMove());
        if (!captured) Input.MoveTo(OnCanvas(Raylib.GetMousePosition()));
    }

    /// <summary>
    /// From pixels counted from the upper left to canvas units from the middle, with Y upwards. In
    /// a window of 1280x720 and with a canvas 360 high, pixel (960, 180) becomes (160, 90).
    /// </summary>
    static Vector2 OnCanvas(Vector2 pixel)
    {
        var size = new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        return new Vector2(pixel.X - size.X / 2, size.Y / 2 - pixel.Y) * (Canvas.Size.Y / size.Y);
    }
}
