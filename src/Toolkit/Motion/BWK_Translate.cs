namespace Brindle.Toolkit;

/// <summary>Moves an object in a direction of its own. To be asked in each frame.</summary>
public sealed class BWK_Translate : Component
{
    /// <summary>Without one, its own object.</summary>
    public SceneObject? ThisObject;
    public Vector3 Direction;
    public float Speed = 1;

    public void TranslateDirection()
    {
        var item = ThisObject != null ? ThisObject : Object;
        item.Position += Vector3.Transform(Direction, item.Rotation) * Speed * Time.Delta;
    }
}
