namespace Brindle.Meta;

/// <summary>Gives a day's button a place of its own.</summary>
public sealed class SetDifferentSize
{
    /// <summary>0 is the first day.</summary>
    public int SelectIndex;
    public Vector2 _size = Vector2.One;
    public SceneObject _SpawnPoint;
}
