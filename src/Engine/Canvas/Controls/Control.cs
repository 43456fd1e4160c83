namespace Brindle;

/// <summary>Something that answers to the player.</summary>
public abstract class Control : CanvasPart
{
    public bool Interactable = true;

    public bool Hovered { get; internal set; }
    public bool Held { get; internal set; }

    /// <summary>Off for what only shows something.</summary>
    internal virtual bool Responds => true;

    /// <summary>How far its look has come towards the hovered and the pressed one.</summary>
    internal float Warmth, Depth;

    const float HoverSpeed = 18, PressSpeed = 30;

    protected override void OnDisabled()
    {
        base.OnDisabled();
        (Hovered, Held, Warmth, Depth) = (false, false, 0, 0);
    }

    /// <summary>Lets its look follow the player.</summary>
    internal void Follow(bool chosen)
    {
        Warmth = Near(Warmth, Hovered || chosen, HoverSpeed);
        Depth = Near(Depth, Held, PressSpeed);
    }

    protected static float Near(float now, bool on, float speed)
    {
        var aim = on ? 1 : 0;
        return MathF.Abs(now - aim) < .01f ? aim : float.Lerp(now, aim, 1 - MathF.Exp(-Time.RealDelta * speed));
    }

    /// <summary>Called before the places below it are found.</summary>
    internal virtual void Show() { }

    // ---- What the player does, at points of its own space

    internal virtual void Enter() { }
    internal virtual void Leave() { }
    internal virtual void Press(Vector2 point) { }
    internal virtual void Drag(Vector2 point) { }
    internal virtual void Release(bool over) { }

    /// <summary>An arrow key while it is chosen. False leaves it to go on to the next one.</summary>
    internal virtual bool Turn(int steps) => false;
}
