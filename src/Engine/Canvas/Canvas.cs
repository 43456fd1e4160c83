namespace Brindle;

/// <summary>Puts what stands below its object on the screen: 720 units high, as wide as the window allows, the middle at 0, 0, y up.</summary>
[Short("canvas")]
public sealed class Canvas : Component
{
    /// <summary>Higher ones are drawn above lower ones.</summary>
    public int Order;

    /// <summary>Stands in the world instead, where its object stands, and turns to the camera.</summary>
    public bool World;
    public float UnitsPerMetre = 200;

    /// <summary>Of the whole screen, in units.</summary>
    public static Vector2 Size => new(1280, 720);
}
