namespace Brindle.Toolkit;

/// <summary>Leads whoever holds it to the pooler.</summary>
public sealed class BWK_PoolerManagerCenter : Asset
{
    public BWK_ObjectPooler? Pooler { get; internal set; }

    /// <summary>Puts a free copy somewhere and switches it on. Null if there is none, or nothing to show.</summary>
    public SceneObject? Show(Template? effect, Vector3 at, Quaternion turn = default)
    {
        if (effect == null || Pooler?.GetPooledObject(effect) is not { } copy) return null;
        copy.Position = at;
        copy.Rotation = turn == default ? Quaternion.Identity : turn;
        copy.Active = true;
        return copy;
    }
}
