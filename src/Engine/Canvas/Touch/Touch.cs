namespace Brindle;

/// <summary>What the player does on the canvases: with the pointer here, with the keys in the other half.</summary>
sealed partial class Touch
{
    /// <summary>What lies topmost somewhere. Without a control it only keeps the pointer from what is behind.</summary>
    readonly record struct Met(int Item, Control? Control, string? Link = null);

    const float Slip = 10;                              // so far a press in a scroll view may move before it scrolls
    const float WheelStep = 90;
    const float DoubleClick = .5f;                      // seconds that one may take
    const float Moment = .3f;                           // seconds in which nobody can have meant what has come to his pointer by itself

    static readonly PerRun<Touch> now = new(() => new());
    public static Touch Now => now.Value;

    static List<Display.Item> Items => Display.Now.Items;

    Control? hovered, held, rested, paid, entered;
    Scroll? scrolled;
    TextInput? typing;
    string? link;
    Vector2 began, pointer;
    double calm;                                        // until then nothing is pressed
    double settled;                                     // until then what was paid for isn't paid for again
    double followed;                                    // until then Enter presses nothing that came after what it has pressed

    public bool Covered { get; private set; }

    /// <summary>Once per frame, before the game's own steps.</summary>
    public void Run()
    {
        var met = Input.Captured ? null : UnderPointer();
        Covered = met != null;
        Hover(met?.Control);
        if (Input.Pointer != pointer) Chosen = null;
        if (held != null && !held.Running) held = null;
        if (!Input.Captured && Input.Pressed(Key.MouseLeft)) Press(met);
        if (Input.Pointer != pointer) Drag();
        pointer = Input.Pointer;
        if (Input.Released(Key.MouseLeft)) Release(met);
        if (Input.Wheel != 0 && met is { } at) ScrollOf(at.Item)?.Move(-Input.Wheel * WheelStep);
        Keys();
        foreach (var item in Items) if (item.Place.Control is { Running: true } control) control.Follow(ReferenceEquals(control, Chosen));
    }

    /// <summary>A button may take the place of the one that was just clicked, or slide below a pointer that rests. Whoever clicks twice doesn't press that, too. What he scrolls himself he has seen coming.</summary>
    Met? UnderPointer()
    {
        var met = Meet(pointer);
        if (!ReferenceEquals(ControlOf(met), rested) && Time.Real > Moment && !(met is { } at && ScrollOf(at.Item) is { Moves: true })) calm = Time.Real + Moment;
        rested = ControlOf(met);
        if (Input.Pointer == pointer) return met;
        met = Meet(Input.Pointer);
        if (!ReferenceEquals(ControlOf(met), rested)) calm = 0;         // he has gone there himself
        rested = ControlOf(met);
        return met;
    }

    /// <summary>Also while it can't be pressed.</summary>
    static Control? ControlOf(Met? met) => met is { } at ? Items[at.Item].Control : null;

    void Hover(Control? control)
    {
        if (ReferenceEquals(control, hovered)) return;
        if (hovered is { Running: true } last)
        {
            last.Hovered = false;
            last.Leave();
        }
        hovered = control;
        if (control == null) return;
        control.Hovered = true;
        control.Enter();
        if (control.Interactable) Canvas.OnAnswer.Raise(control.Object, Answer.Hover);
    }

    void Press(Met? met)
    {
        if (typing != null && !ReferenceEquals(met?.Control, typing)) StopTyping();
        (began, link) = (Input.Pointer, met?.Link);
        scrolled = met is { } at ? ScrollOf(at.Item) : null;
        if (met?.Control is not { } control || Time.Real < calm || Settles(control)) return;
        if (control.Interactable) Take(control, InSpaceOf(control, Input.Pointer));
        else Canvas.OnAnswer.Raise(control.Object, Answer.Refuse);
    }

    void Take(Control control, Vector2 point)
    {
        held = control;
        control.Held = true;
        Canvas.OnAnswer.Raise(control.Object, Answer.Press);
        control.Press(point);
    }

    void Drag()
    {
        if (held is Slider slider) slider.Drag(InSpaceOf(slider, Input.Pointer));
        else if (scrolled != null && Input.Held(Key.MouseLeft) && (held == null || Vector2.Distance(Input.Pointer, began) > Slip))
        {
            Let(over: false);
            link = null;
            scrolled.DragBy(Input.Pointer - pointer);
        }
    }

    void Release(Met? met)
    {
        scrolled = null;
        if (link != null && link == met?.Link) TextAt(met.Value.Item)!.OnLink.Raise(link);
        link = null;
        Let(over: held != null && ReferenceEquals(met?.Control, held));
    }

    /// <summary>Ends a press. It only counts where it began.</summary>
    void Let(bool over)
    {
        if (held is not { } control) return;
        held = null;
        Let(control, over);
    }

    void Let(Control control, bool over)
    {
        control.Held = false;
        if (control is TextInput input && over) typing = input;
        if (over && control is Button { Costs: true }) (paid, settled) = (control, Time.Real + DoubleClick);
        control.Release(over);
    }

    bool Settles(Control control) => ReferenceEquals(control, paid) && Time.Real < settled;

    void StopTyping()
    {
        typing?.Finish();
        typing = null;
    }

    // ---- Finding things

    /// <summary>The topmost thing at a point that answers to the pointer or keeps it from what lies behind.</summary>
    static Met? Meet(Vector2 point)
    {
        for (var i = Items.Count - 1; i >= 0; i--)
        {
            var item = Items[i];
            if (item.Reach == Reach.Through || item.Mark != Display.Mark.None || !item.Place.Shown || !Display.Now.Clips[item.Clip].Has(point)) continue;
            if (!Answers(item.Place, out var text) || !Matrix3x2.Invert(item.Pose, out var back)) continue;
            var (spot, place) = (Vector2.Transform(point, back), item.Place);
            var (low, high) = (place.Low, place.Low + place.Room);
            if (spot.X < low.X || spot.Y < low.Y || spot.X >= high.X || spot.Y >= high.Y) continue;
            var link = text?.LinkIn(spot);
            if (text != null && link == null && place.Elements is [Text]) continue;             // only its links are in the way
            return new(i, item.Reach == Reach.Full ? item.Control : null, link);
        }
        return null;
    }

    static bool Answers(Place place, out Text? text)
    {
        text = null;
        if (place.Control is { Responds: true } || place.Scroll != null) return true;
        foreach (var element in place.Elements)
            if (element is Image { Look.Solid: true }) return true;
            else if (element is Text { HasLinks: true } found) text = found;
        return text != null;
    }

    static Text? TextAt(int item) => Items[item].Place.Object.Get<Text>();

    static Scroll? ScrollOf(int item)
    {
        for (var place = Items[item].Place.Object; place != null; place = place.Parent)
            if (place.Place?.Scroll is { } scroll) return scroll;
        return null;
    }

    static Vector2 InSpaceOf(Control control, Vector2 point)
    {
        foreach (var item in Items)
            if (ReferenceEquals(item.Place.Control, control) && Matrix3x2.Invert(item.Pose, out var back)) return Vector2.Transform(point, back);
        return point;
    }
}

/// <summary>How far the pointer gets to something.</summary>
enum Reach { Full, Stopped, Through }
