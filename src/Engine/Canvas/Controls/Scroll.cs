namespace Brindle;

/// <summary>Shows a part of something larger, which the wheel and dragging move. What stands outside is cut off.</summary>
[Short("scroll")]
public sealed class Scroll : CanvasPart
{
    /// <summary>What is moved; without one, its object's first child.</summary>
    public SceneObject? Content;
    public bool Sideways;

    const float Speed = 14;

    float at = 1, goal = 1, beyond;                     // beyond: by how much the content is larger

    internal bool Moves => at != goal;

    /// <summary>1 shows the top (or the left end), 0 the bottom.</summary>
    public float At { get => at; set => at = goal = Math.Clamp(value, 0, 1); }

    /// <summary>Moves as little as it takes to show something in it.</summary>
    public void Show(SceneObject item)
    {
        if (beyond <= 0 || item.Place is not { } inner || Object.Place is not { } place) return;
        var middle = Vector3.Transform(item.Position, Matrix4x4.Invert(Object.World, out var back) ? back : Matrix4x4.Identity);
        var (low, high) = Sideways
            ? (middle.X + inner.Low.X - place.Low.X, place.Low.X + place.Room.X - middle.X - inner.Low.X - inner.Room.X)
            : (place.Low.Y + place.Room.Y - middle.Y - inner.Low.Y - inner.Room.Y, middle.Y + inner.Low.Y - place.Low.Y);
        if (low < 0) Move(low);                         // it begins before what is shown
        else if (high < 0) Move(MathF.Min(-high, low));
    }

    /// <summary>So many units towards the end.</summary>
    internal void Move(float units)
    {
        if (beyond > 0) goal = Math.Clamp(goal - units / beyond, 0, 1);
    }

    internal void DragBy(Vector2 way)
    {
        if (beyond > 0) At += (Sideways ? way.X : -way.Y) / beyond;
    }

    protected override void OnFrame()
    {
        if (at != goal) at = MathF.Abs(goal - at) * beyond < .5f ? goal : float.Lerp(at, goal, 1 - MathF.Exp(-Time.RealDelta * Speed));
    }

    // ---- For the layout

    internal bool Holds(Place item) => ReferenceEquals(Content ?? Object.ChildSpan[0], item.Object);

    /// <summary>Where the content's lower left corner has to stand.</summary>
    internal Vector2 Shift(Place place, Place item, Vector2 size, Vector2 corner)
    {
        beyond = MathF.Max(Sideways ? size.X - place.Room.X : size.Y - place.Room.Y, 0);
        if (item.At != default)                         // somebody has moved it instead
        {
            At += beyond == 0 ? 0 : (Sideways ? item.At.X : -item.At.Y) / beyond;
            item.At = default;
        }
        return Sideways
            ? corner with { X = place.Low.X - (1 - at) * beyond }
            : corner with { Y = place.Low.Y + place.Room.Y - size.Y + (1 - at) * beyond };
    }
}
