namespace Brindle.Game;

/// <summary>Moves the map behind the skills as they are scrolled, so that it seems to lie deeper.</summary>
public sealed class SkillTreeBridge : Component
{
    public Place _Map;
    public SceneObject _Content;

    /// <summary>Two heights of the skills, and the map's at each of them.</summary>
    public Vector2 _ContentPos, _MapPos;

    protected override void OnFrame()
    {
        if (_ContentPos.X != _ContentPos.Y) _Map.At = _Map.At with { Y = _Content.LocalPosition.Y.Remap(_ContentPos.X, _ContentPos.Y, _MapPos.X, _MapPos.Y) };
    }
}
