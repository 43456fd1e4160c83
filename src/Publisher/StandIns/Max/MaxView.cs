/*
 * Holds the state of one banner or rectangle and draws it. Place and size are kept in the units of
 * ads, with y running down from the top, and are turned into canvas units when drawn. Show builds
 * a new strip each time and Hide destroys it, so a view has one picture at most.
 */
using static QuillmoorGames.MaxSdkBase;
namespace QuillmoorGames;

/// <summary>A banner or a medium rectangle of the stand-in. It stands at an edge of the screen or, measured from its upper left corner, anywhere.</summary>
sealed class MaxView(string unit, BannerPosition? position, Vector2 at, float width, float height)
{
    AdStrip? strip;

    public string Unit => unit;
    public object Place => position ?? (object)at;
    public string Placement = "";
    public float Width = width;

    /// <summary>What it has loaded, and what was paid for last.</summary>
    public AdInfo? Ad, Paid;
    public bool Shown { get; private set; }

    public MaxView(string unit, BannerPosition position, float width, float height) : this(unit, position, default, width, height) { }
    public MaxView(string unit, Vector2 at, float width, float height) : this(unit, null, at, width, height) { }

    static float Scale => MaxSdkUtils.GetScreenDensity();

    public (float, float, float, float) Layout
    {
        get
        {
            var free = Canvas.Size / Scale - new Vector2(Width, height);
            // On a canvas of 1280 x 720 at scale 2, a banner of 320 x 50 leaves 320 x 310 free; an
            // anchor point of (.5, 0) then puts its corner at (160, 310).
            var corner = position == null ? at : free * new Vector2(Anchor.Point.X, 1 - Anchor.Point.Y);
            return (corner.X, corner.Y, Width, height);
        }
    }

    /// <summary>
    /// A view placed by a point has no position and falls to the top left, from where its point is
    /// measured.
    /// </summary>
    Anchor Anchor => position switch
    {
        BannerPosition.TopCenter => "top",
        BannerPosition.TopRight => "top right",
        BannerPosition.Centered => "center",
        BannerPosition.CenterLeft => "left",
        BannerPosition.CenterRight => "right",
        BannerPosition.BottomLeft => "bottom left",
        BannerPosition.BottomCenter => "bottom",
        BannerPosition.BottomRight => "bottom right",
        _ => "top left",
    };

    public void Show(Template<AdStrip>? picture)
    {
        Hide();
        // Set after Hide, which clears it, and before the check for an ad: a view shown too early
        // is drawn when its ad arrives.
        Shown = true;
        if (Ad == null || picture?.Make() is not { } made) return;
        strip = made;
        strip.Object.Keep();
        // The canvas counts y upwards, so the point (10, 20) becomes an offset of (20, -40).
        strip.Put(Anchor, at * new Vector2(Scale, -Scale), new Vector2(Width, height) * Scale, $"{Ad.NetworkName}: {unit}");
    }

    public void Hide()
    {
        Shown = false;
        strip?.Object.Destroy();
        strip = null;
    }
}
