using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>Tells the game what the player does with keyboard and mouse.</summary>
sealed class Controls
{
    static readonly Dictionary<KeyboardKey, Key> keys = Enum.GetValues<KeyboardKey>().Distinct()
        .Select(key => (key, known: Known(key))).Where(pair => pair.known != Key.None).ToDictionary(pair => pair.key, pair => pair.known);

    static readonly (MouseButton, Key)[] buttons =
        [(MouseButton.Left, Key.MouseLeft), (MouseButton.Right, Key.MouseRight), (MouseButton.Middle, Key.MouseMiddle)];

    readonly HashSet<KeyboardKey> held = [];
    readonly HashSet<Key> clicked = [];
    bool captured;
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

    /// <summary>Asks for what has happened since, and tells it.</summary>
    public void Gather()
    {
        Raylib.PollInputEvents();
        Read();
    }

    /// <summary>Each answer of the system has to be read once, before the next is asked for.</summary>
    public void Read()
    {
        ReadKeys();
        ReadMouse();
        while (Raylib.GetCharPressed() is var letter and > 0) Input.Type(char.ConvertFromUtf32(letter));
        if (Raylib.IsKeyPressed(KeyboardKey.F11)) Raylib.ToggleBorderlessWindowed();
    }

    void ReadKeys()
    {
        while ((KeyboardKey)Raylib.GetKeyPressed() is var key and not KeyboardKey.Null)     // also those that are up again
            if (keys.TryGetValue(key, out var known) && held.Add(key)) Input.Press(known);
        foreach (var key in held)
            if (!Raylib.IsKeyDown(key))
            {
                held.Remove(key);
                Input.Release(keys[key]);
            }
    }

    void ReadMouse()
    {
        foreach (var (button, key) in buttons)
            if (Raylib.IsMouseButtonDown(button) != clicked.Contains(key))
                if (clicked.Add(key)) Input.Press(key);
                else if (clicked.Remove(key)) Input.Release(key);
        var wanted = Input.Captured && Raylib.IsWindowFocused();
        if (wanted != captured)
        {
            captured = wanted;
            if (captured) Raylib.DisableCursor(); else Raylib.EnableCursor();
            jumps = 2;
        }
        var moved = Raylib.GetMouseDelta();
        if (jumps > 0)                                          // the pointer goes to the middle and back
        {
            jumps--;
            return;
        }
        Input.MoveBy(moved with { Y = -moved.Y });
        Input.Turn(Raylib.GetMouseWheelMove());
        if (captured) return;
        var (size, at) = (new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight()), Raylib.GetMousePosition());
        Input.MoveTo(new Vector2(at.X - size.X / 2, size.Y / 2 - at.Y) * (Canvas.Height / size.Y));
    }
}
