namespace Brindle;

/// <summary>Draws a line behind its object as it moves.</summary>
public sealed class Trail : Component
{
    public Color Color = Color.White;
    public float Width = .03f, Seconds = .1f;

    /// <summary>The most that is seen of it, in metres.</summary>
    public float Length = float.PositiveInfinity;

    /// <summary>Where it was, for the renderer, and where that begins.</summary>
    internal object? Drawn;
    internal Vector3? Origin;

    /// <summary>Forgets where it was, as after a jump, and begins here.</summary>
    public void Clear() => (Drawn, Origin) = (null, Position);

    protected override void OnEnabled() => Shown<Trail>.All.Add(this);

    protected override void OnDisabled()
    {
        Shown<Trail>.All.Remove(this);
        (Drawn, Origin) = (null, null);
    }
}
