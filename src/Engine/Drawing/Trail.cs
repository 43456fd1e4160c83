namespace Brindle;

/// <summary>Draws a line behind its object as it moves.</summary>
public sealed class Trail : Component
{
    public Color Color = Color.White;
    public float Width = .03f, Seconds = .1f;

    /// <summary>Where it was, for the renderer.</summary>
    internal object? Drawn;

    /// <summary>Forgets where it was, as after a jump.</summary>
    public void Clear() => Drawn = null;

    protected override void OnEnabled() => Shown<Trail>.All.Add(this);

    protected override void OnDisabled()
    {
        Shown<Trail>.All.Remove(this);
        Clear();
    }
}
