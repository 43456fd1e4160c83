namespace Brindle.Toolkit;

/// <summary>How a screen piece comes or goes. With none of the three kinds it does so at once.</summary>
public sealed class AnimationOptions
{
    /// <summary>Where to it slides.</summary>
    public enum Direction { None, Up, Right, Down, Left }

    public bool slide, zoom, fade;
    public Direction direction;

    /// <summary>Seconds.</summary>
    public float time = .5f, delay;
    public Ease ease = Ease.QuadOut;

    internal bool Moves => slide || zoom || fade;

    /// <summary>One screen in its direction.</summary>
    internal Vector2 Way => Canvas.Size * direction switch
    {
        Direction.Right => Vector2.UnitX,
        Direction.Down => -Vector2.UnitY,
        Direction.Left => -Vector2.UnitX,
        _ => Vector2.UnitY,
    };
}
