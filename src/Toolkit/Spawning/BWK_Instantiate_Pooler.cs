namespace Brindle.Toolkit;

/// <summary>A spawner that takes its copies from the pool. Where the pool has none, nothing appears.</summary>
public sealed class BWK_Instantiate_Pooler : Spawner
{
    public BWK_PoolerManagerCenter PoolerCenter;

    /// <summary>One copy there; if turned, it stands upright on a surface with that normal.</summary>
    public void SpawnInPoint(Vector3 point, Vector3 normal) => Spawn(SpawnThisObject, point, rotation ? Angles.Turn(Vector3.UnitY, normal) : null);

    private protected override SceneObject? Make(Template template, Vector3 at, Quaternion? turn, SceneObject? parent)
    {
        var copy = PoolerCenter.Pooler?.GetPooledObject(template);
        if (copy == null) return null;
        copy.Position = at;
        if (turn is { } rotation) copy.Rotation = rotation;
        if (parent != null) copy.Parent = parent;
        copy.Active = true;                             // now that it is in its place, for whatever that sets going
        return copy;
    }

    private protected override void Remove(SceneObject copy) => copy.Active = false;
}
