namespace Brindle;

/// <summary>A level surface of water with waves, as high as its object stands.</summary>
[Short("water")]
public sealed class Water : Component
{
    /// <summary>Along x and z, around its object.</summary>
    public Vector2 Size = new(100, 100);
    public Color Color = Color.Parse("#1f4a55");

    /// <summary>How high water stands at a point, if any does.</summary>
    public static float? LevelAt(Vector3 at)
    {
        foreach (var water in Shown<Water>.All)
            if (water.Position is var middle && MathF.Abs(at.X - middle.X) < water.Size.X / 2 && MathF.Abs(at.Z - middle.Z) < water.Size.Y / 2) return middle.Y;
        return null;
    }

    /// <summary>Where a line from above goes into it.</summary>
    public static Vector3? Meets(Vector3 from, Vector3 to)
    {
        foreach (var water in Shown<Water>.All)
        {
            var (above, below) = (from.Y - water.Position.Y, water.Position.Y - to.Y);
            if (above > 0 && below > 0 && Vector3.Lerp(from, to, above / (above + below)) is var at && LevelAt(at) != null) return at;
        }
        return null;
    }

    protected override void OnEnabled() => Shown<Water>.All.Add(this);
    protected override void OnDisabled() => Shown<Water>.All.Remove(this);
}
