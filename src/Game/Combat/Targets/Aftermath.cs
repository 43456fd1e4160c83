namespace Brindle.Game;

/// <summary>What stays where something blew up: on the ground below, or on the water.</summary>
public sealed class Aftermath : Component
{
    public Template? OnGround, OnWater;

    /// <summary>Metres; what blows up higher leaves nothing.</summary>
    public float Reach = 2.5f;

    const float Above = .4f;

    protected override void OnEnabled()
    {
        var start = Position + Vector3.UnitY * Above;
        var ground = Physics.Ray(start, -Vector3.UnitY, Reach + Above, Layers.Of(0));
        if (Water.LevelAt(start) is { } level && level > start.Y - Reach - Above && !(ground?.Point.Y > level)) OnWater?.Make(start with { Y = level });
        else if (ground is { } hit) OnGround?.Make(hit.Point);
    }
}
