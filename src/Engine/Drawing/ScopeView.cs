namespace Brindle;

/// <summary>As far as its image is there, the world is seen through the lens of a scope.</summary>
[Short("scope")]
public sealed class ScopeView : Component
{
    /// <summary>How far it reaches on the canvas.</summary>
    public const float Lens = Canvas.Height * .46f;

    Image? image;

    /// <summary>How near the eye is to it: 0 before one looks through it, 1 then.</summary>
    public static float Near
    {
        get
        {
            var near = 0f;
            foreach (var one in Shown<ScopeView>.All) near = MathF.Max(near, one.image?.Color.A ?? 1);
            return near;
        }
    }

    /// <summary>What is at this place of the canvas lies beyond the lens.</summary>
    public static bool Hides(Vector2 place) => Near > 0 && place.Length() > Lens;

    protected override void OnEnabled()
    {
        image = Get<Image>();
        Shown<ScopeView>.All.Add(this);
    }

    protected override void OnDisabled() => Shown<ScopeView>.All.Remove(this);
}
