namespace Brindle;

/// <summary>
/// Where an element stands within the one above it. Its object's local place follows from it; when that is moved instead, as by
/// a tween, this follows. An object on a canvas without one gets it by itself.
/// </summary>
[Short("place")]
public sealed partial class Place : Component
{
    public Anchor Anchor = Anchor.Center;

    /// <summary>From the anchor, y up.</summary>
    public Vector2 At;

    /// <summary>0 is as large as its content. Where the anchor is wide or tall it takes all the room there, and -64 leaves 32 free on both sides.</summary>
    public Vector2 Size;

    /// <summary>The point of it that stands there, and about which it turns and grows: [0, 0] is its lower left corner.
    /// Without one it stands as its anchor says and turns about its middle.</summary>
    public Vector2? Pivot;

    /// <summary>In a row or column it takes its share of the room that the others leave, whatever its content.</summary>
    public float Grow;

    /// <summary>Left out by the row, column or grid that it stands in.</summary>
    public bool Free;

    /// <summary>Its true size after the last layout.</summary>
    public Vector2 Room { get; internal set; }

    public Tween<Vector2> SizeTo(Vector2 size, float seconds) => Tween(() => Size, value => Size = value, size, seconds);

    protected override void OnCreated()
    {
        Object.Place = this;
        told = At;
    }

    protected override void OnDestroyed() => Object.Place = null;
}
