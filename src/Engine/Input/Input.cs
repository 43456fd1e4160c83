namespace Brindle;

/// <summary>What the player does with mouse and keys. The window feeds it, or a test; each frame sees one state of it.</summary>
public static class Input
{
    sealed class State
    {
        public readonly HashSet<Key> Held = [], Pressed = [], Released = [];
        public readonly List<(Key Key, bool Down, Vector2 Pointer)> Coming = [];         // without a key: the pointer's new place
        public Vector2 Pointer, Moved, Moving;
        public float Wheel, Wheeling;
        public string Text = "", Typing = "";
        public bool Captured, PointerHidden;
    }

    static readonly PerRun<State> state = new(() => new());

    public static bool Held(Key key) => state.Value.Held.Contains(key);
    public static bool Pressed(Key key) => state.Value.Pressed.Contains(key);
    public static bool Released(Key key) => state.Value.Released.Contains(key);

    /// <summary>In canvas units from the middle of the window, y up.</summary>
    public static Vector2 Pointer => state.Value.Pointer;

    /// <summary>How far the mouse was moved since the frame before, also while it is captured.</summary>
    public static Vector2 Moved => state.Value.Moved;
    public static float Wheel => state.Value.Wheel;

    /// <summary>What was typed.</summary>
    public static string Text => state.Value.Text;

    /// <summary>Hides the pointer and holds it in the window, as while aiming.</summary>
    public static bool Captured { get => state.Value.Captured; set => state.Value.Captured = value; }

    /// <summary>Off while the game draws one of its own.</summary>
    public static bool PointerShown { get => !state.Value.PointerHidden; set => state.Value.PointerHidden = !value; }

    /// <summary>The player has done something in this frame, or is in a fight.</summary>
    public static bool Busy => state.Value is var now && (now.Captured || now.Held.Count > 0 || now.Pressed.Count > 0 || now.Moved != default || now.Wheel != 0);

    // ---- For whoever feeds it

    public static void Press(Key key) => state.Value.Coming.Add((key, true, default));
    public static void Release(Key key) => state.Value.Coming.Add((key, false, default));
    public static void MoveTo(Vector2 pointer) => state.Value.Coming.Add((Key.None, false, pointer));
    public static void MoveBy(Vector2 way) => state.Value.Moving += way;
    public static void Turn(float wheel) => state.Value.Wheeling += wheel;
    public static void Type(string text) => state.Value.Typing += text;

    /// <summary>
    /// Once per frame. A key that goes down and up within one frame is held for that frame, and a click happens where the pointer was
    /// then, however far it has gone since: what is too much for one frame waits for the next.
    /// </summary>
    internal static void Next()
    {
        var now = state.Value;
        now.Pressed.Clear();
        now.Released.Clear();
        var (taken, clicked) = (0, false);
        foreach (var (key, down, pointer) in now.Coming)
        {
            if (key == Key.None ? clicked : down ? now.Released.Contains(key) : now.Pressed.Contains(key)) break;
            taken++;
            clicked |= key is Key.MouseLeft or Key.MouseRight or Key.MouseMiddle;
            if (key == Key.None)
            {
                now.Pointer = pointer;
                continue;
            }
            (down ? now.Pressed : now.Released).Add(key);
            if (down) now.Held.Add(key); else now.Held.Remove(key);
        }
        now.Coming.RemoveRange(0, taken);
        (now.Moved, now.Moving) = (now.Moving, default);
        (now.Wheel, now.Wheeling) = (now.Wheeling, 0);
        (now.Text, now.Typing) = (now.Typing, "");
    }
}
