namespace Brindle.Toolkit;

/// <summary>Lets events place, size and hang up an object.</summary>
public sealed class BWK_Transform : Component
{
    public SceneObject ThisObject;

    /// <summary>Takes over the turn of the object that it is moved to.</summary>
    public new bool Rotation;

    public void MoveHere(Vector3 place) => ThisObject.Position = place;

    public void MoveHerebyTransform(SceneObject place)
    {
        ThisObject.Position = place.Position;
        if (Rotation) ThisObject.Rotation = place.Rotation;
    }

    public void TransformMakeParent(SceneObject parent) => ThisObject.Parent = parent;

    /// <summary>Takes that object, not its own, from what it hangs on.</summary>
    public void TransformMakeNull(SceneObject item) => item.Parent = null;

    public void SetScale(float size) => ThisObject.LocalScale = new(size);
    public void SetScaleX(float size) => ThisObject.LocalScale = ThisObject.LocalScale with { X = size };
    public void SetScaleY(float size) => ThisObject.LocalScale = ThisObject.LocalScale with { Y = size };
    public void SetScaleZ(float size) => ThisObject.LocalScale = ThisObject.LocalScale with { Z = size };
}
