namespace Brindle;

/// <summary>What the layout keeps about each place.</summary>
public sealed partial class Place
{
    /// <summary>The components on its object that matter to a canvas, while they run.</summary>
    internal readonly List<Element> Elements = [];
    internal Lineup? Lineup { get; private set; }
    internal Control? Control { get; private set; }
    internal Scroll? Scroll { get; private set; }
    internal CanvasGroup? Group { get; private set; }
    internal Entrance? Entrance { get; private set; }
    internal Canvas? Canvas { get; private set; }

    /// <summary>One of them came or went.</summary>
    internal bool Stale = true;

    /// <summary>Set by a slider or switch: how much of the width above it takes, or how far along it stands.</summary>
    internal float? Part, Along;

    /// <summary>The size it asks for.</summary>
    internal Vector2 Want;

    /// <summary>Shown with what is above it. Another canvas has its own place on the screen.</summary>
    internal bool Shown => Object.ActiveInScene && Canvas == null;
    internal bool InLine => !Free && Shown;

    SceneObject? under;
    Vector2 from, told, stood;                          // as of the last layout: where At counts from, At, and where its object stood

    /// <summary>The point about which it turns and grows, as a share of its size.</summary>
    internal Vector2 Origin => Pivot ?? new(.5f);

    /// <summary>What a wide or tall one leaves free.</summary>
    internal Vector2 Inset => Vector2.Min(Size, default);

    /// <summary>Its lower left corner in its own space.</summary>
    internal Vector2 Low => -Origin * Room;

    internal void FindParts()
    {
        if (!Stale) return;
        Stale = false;
        Elements.Clear();
        (Lineup, Control, Scroll, Group, Entrance, Canvas) = (null, null, null, null, null, null);
        foreach (var component in Object.Components)
            if (component.Running)
                switch (component)
                {
                    case Element element: Elements.Add(element); break;
                    case Lineup lineup: Lineup = lineup; break;
                    case Control control: Control = control; break;
                    case Scroll scroll: Scroll = scroll; break;
                    case CanvasGroup group: Group = group; break;
                    case Entrance entrance: Entrance = entrance; break;
                    case Canvas canvas: Canvas = canvas; break;
                }
    }

    /// <summary>Gives it its size and the point from which At counts, in the space of the object above.</summary>
    internal void Stand(Vector2 point, Vector2 size, bool inLine)
    {
        Room = size;
        var now = new Vector2(Object.LocalPosition.X, Object.LocalPosition.Y);
        var stays = ReferenceEquals(under, Object.Parent);
        if (inLine)
        {
            // The row decides, but only when it changes: in between, tweens may have their way.
            if (stays && from == point && told == At) return;
        }
        else if (told == At && (now != stood || !stays && under is not null)) At = now - point;      // its object was moved
        (under, from, told) = (Object.Parent, point, At);
        stood = point + At;
        if (now != stood) Object.LocalPosition = new(stood, Object.LocalPosition.Z);
    }
}
