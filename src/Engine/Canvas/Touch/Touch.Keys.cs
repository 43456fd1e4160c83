namespace Brindle;

sealed partial class Touch
{
    static readonly (Key Key, Vector2 Way)[] arrows = [(Key.Left, -Vector2.UnitX), (Key.Right, Vector2.UnitX), (Key.Up, Vector2.UnitY), (Key.Down, -Vector2.UnitY)];

    readonly List<(Key Key, Control Control)> keyed = [];       // what is held down by keys
    readonly List<Key> taken = [];

    /// <summary>What the arrow keys have led to.</summary>
    public Control? Chosen { get; private set; }

    void Keys()
    {
        for (var i = keyed.Count - 1; i >= 0; i--)
            if (Input.Released(keyed[i].Key) || !keyed[i].Control.Running)
            {
                var (key, control) = keyed[i];
                keyed.RemoveAt(i);
                if (key == Key.Enter) (entered, followed) = (control, Time.Real + Moment);
                if (control.Running) Let(control, over: true);
            }
        if (typing is { Typing: true }) return;                 // its letters are no commands
        PressByKeys();
        if (Input.Captured) return;
        if (Chosen is { Running: false }) Chosen = null;
        foreach (var (key, way) in arrows)
            if (Input.Pressed(key) && !(way.X != 0 && Chosen is { } chosen && chosen.Turn((int)way.X))) Choose(way);
        if (Chosen != null && !taken.Contains(Key.Enter) && Input.Pressed(Key.Enter)) Press(Key.Enter, Chosen);
    }

    /// <summary>Of several buttons with the same key, the topmost gets it, if nothing covers it.</summary>
    void PressByKeys()
    {
        taken.Clear();
        for (var i = Items.Count - 1; i >= 0 && i < Items.Count; i--)
        {
            if (Items[i] is not { Reach: Reach.Full, Place: { Shown: true, Control: Button { Key: not Key.None } button } }) continue;
            PressByKey(button.Key, button, i);
            if (button.Or != Key.None && i < Items.Count) PressByKey(button.Or, button, i);
        }
    }

    void PressByKey(Key key, Button button, int item)
    {
        if (!Input.Pressed(key) || taken.Contains(key) || key is Key.MouseLeft or Key.MouseRight or Key.MouseMiddle && !Input.Captured) return;
        if (key == Key.Enter && Chosen != null) return;
        taken.Add(key);
        if (button.Interactable && (IsFree(item) || Shows(item, Items[item].Place.Low + new Vector2(4)))) Press(key, button);       // what dims a screen lies below its window
    }

    void Press(Key key, Control control)
    {
        if (!control.Interactable || Settles(control) || key == Key.Enter && !ReferenceEquals(control, entered) && Time.Real < followed) return;
        keyed.Add((key, control));
        Take(control, default);
        held = null;                                            // the pointer has nothing to do with it
    }

    /// <summary>Whether nothing lies above its middle.</summary>
    static bool IsFree(int item) => Shows(item, Items[item].Place.Low + Items[item].Place.Room / 2);

    static bool Shows(int item, Vector2 point) => Meet(Vector2.Transform(point, Items[item].Pose)) is not { } met || ReferenceEquals(met.Control, Items[item].Place.Control);

    static Vector2 Middle(int item) => Vector2.Transform(Items[item].Place.Low + Items[item].Place.Room / 2, Items[item].Pose);

    /// <summary>Goes on to the next control in a direction, those straight ahead first.</summary>
    void Choose(Vector2 way)
    {
        var last = Items.FindIndex(item => Chosen != null && ReferenceEquals(item.Place.Control, Chosen));
        var from = last < 0 ? Canvas.Size * new Vector2(-.5f, .5f) : Middle(last);              // the first one is that in the upper left
        var (best, nearest) = (-1, float.MaxValue);
        for (var i = 0; i < Items.Count; i++)
        {
            if (i == last || Items[i] is not { Reach: Reach.Full, Place: { Shown: true, Control: { Responds: true, Interactable: true } } }) continue;
            if (Display.Now.Clips[Items[i].Clip].Has(Middle(i)) ? !IsFree(i) : ScrollOf(i) == null) continue;
            var apart = Middle(i) - from;
            var ahead = Vector2.Dot(apart, way);
            if (last >= 0 && ahead < 1) continue;
            var far = last < 0 ? apart.Length() : ahead + 3 * (apart - way * ahead).Length();
            if (far < nearest) (best, nearest) = (i, far);
        }
        if (best < 0) return;
        Chosen = Items[best].Place.Control;
        followed = 0;                                   // he has gone there himself
        ScrollOf(best)?.Show(Chosen!.Object);
        Canvas.OnAnswer.Raise(Chosen!.Object, Answer.Hover);
    }
}
