namespace Brindle;

/// <summary>
/// Puts what stands below its object on the screen: 720 units high, as wide as the window allows but never too narrow, the middle at 0, 0, y up.
/// An object that is kept across scenes keeps its canvas, too.
/// </summary>
[Short("canvas")]
public sealed class Canvas : CanvasPart
{
    public const float Height = 720;
    const float Narrowest = 960;

    /// <summary>Higher ones are drawn above lower ones. The game's screens have 0, its loading screen 50, popups 100.</summary>
    public int Order;

    /// <summary>Stands in the world instead, where its object stands, and faces the camera.</summary>
    public bool World;
    public float UnitsPerMetre = 200;

    /// <summary>In the world: what hides it when it stands before it.</summary>
    public Layers HiddenBy = Layers.None;

    static readonly PerRun<List<Canvas>> all = new(() => []);

    /// <summary>Those that are on, from back to front.</summary>
    internal static List<Canvas> All => all.Value;

    /// <summary>Of the whole screen, in units. Whoever owns the window sets it.</summary>
    public static Vector2 Size { get; set; } = new(1280, Height);

    /// <summary>For a window of that shape. One that is narrower than most shows everything smaller, where screens would otherwise overlap.</summary>
    public static void Fit(float width, float height) => Size = new Vector2(width, height) * MathF.Max(Height / height, Narrowest / width);

    /// <summary>Whether the pointer is over something that answers to it or keeps it from what lies behind.</summary>
    public static bool UnderPointer => Touch.Now.Covered;

    /// <summary>Raised when something answers to the player, for whoever gives it a sound.</summary>
    public static EventList<SceneObject, Answer> OnAnswer = new();

    /// <summary>Finds all places now instead of at the end of the frame, for whoever must know them at once.</summary>
    public static void LayOut() => Display.Now.Find();

    protected override void OnCreated()
    {
        if (World) Object.LocalScale = new(1 / UnitsPerMetre);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        var after = All.FindIndex(other => Rank(other) > Rank(this));
        All.Insert(after < 0 ? All.Count : after, this);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        All.Remove(this);
    }

    /// <summary>Those in the world are behind all others.</summary>
    static int Rank(Canvas canvas) => canvas.World ? int.MinValue / 2 + canvas.Order : canvas.Order;
}

/// <summary>How something answers to the player.</summary>
public enum Answer { Hover, Press, Refuse }
