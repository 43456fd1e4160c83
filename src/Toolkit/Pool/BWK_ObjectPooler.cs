namespace Brindle.Toolkit;

/// <summary>
/// Keeps copies of effects and other things that come and go all the time. An inactive copy is free: who gets one puts it in
/// place and activates it, and gives it back by deactivating it. There is one pooler, which outlives all scenes.
/// </summary>
public sealed class BWK_ObjectPooler : Component
{
    public BWK_PoolerManagerCenter? PoolerManagerCenter;

    /// <summary>Seconds from the start until the copies are made.</summary>
    public float PoolTime;
    public SceneObject? CreateUnderThisObject;

    /// <summary>Finds the centre by its path instead.</summary>
    public bool AssetKeyLoad;
    public string _pooler = "PoolerManagerCenter";
    public List<ObjectPoolItem> itemsToPool = [];

    readonly List<(Template Of, SceneObject Copy)> pooledObjects = [];

    public static BWK_ObjectPooler? instance => Scenes.Only<BWK_ObjectPooler>();

    protected override void OnCreated()
    {
        if (instance != this)
        {
            Object.DestroyNow();
            return;
        }
        if (AssetKeyLoad) Assets.Load<BWK_PoolerManagerCenter>(_pooler).Then(Register);
        Register(PoolerManagerCenter);
        Object.Keep();
    }

    void Register(BWK_PoolerManagerCenter? center)
    {
        if (center == null) return;
        PoolerManagerCenter = center;
        center.Pooler = this;
    }

    protected override void OnStarted() => Call(PoolNow, PoolTime);

    /// <summary>Makes the copies that are wanted in advance.</summary>
    public void PoolNow()
    {
        foreach (var item in itemsToPool)
            for (var i = 0; i < item.amountToPool; i++) Make(item, Object);
    }

    /// <summary>Ignored if there is an item for that template already.</summary>
    public void AddItemToPooler(ObjectPoolItem item)
    {
        if (!itemsToPool.Any(known => known.objectToPool == item.objectToPool)) itemsToPool.Add(item);
    }

    /// <summary>A free copy, still inactive; null if there is none and the pool may not grow.</summary>
    public SceneObject? GetPooledObject(Template? template)
    {
        pooledObjects.RemoveAll(pooled => pooled.Copy == null);
        foreach (var (of, copy) in pooledObjects)
            if (of == template && !copy.ActiveInScene)
            {
                copy.Active = false;
                if (copy.Parent is { ActiveInScene: false }) copy.Parent = null;                // what it was put on has gone
                return copy;
            }
        return itemsToPool.Find(item => item.PoolExpand && item.objectToPool == template) is { } item ? Make(item, null) : null;
    }

    SceneObject? Make(ObjectPoolItem item, SceneObject? otherwise)
    {
        if (item.objectToPool is not { } template) return null;
        var copy = template.Make(parent: item.ParentObject && CreateUnderThisObject != null ? CreateUnderThisObject : otherwise);
        copy.Active = false;
        pooledObjects.Add((template, copy));
        return copy;
    }

    /// <summary>Takes a copy back.</summary>
    public void DestroyObject(SceneObject copy)
    {
        if (Copies.Contains(copy)) copy.Active = false;
    }

    public void DestroyAllPooledObjects()
    {
        foreach (var copy in Copies) copy.Destroy();
    }

    public void DisableEnableAllPooledObjects(bool active)
    {
        foreach (var copy in Copies) copy.Active = active;
    }

    /// <summary>Takes all copies back before a scene goes, so that none goes with it.</summary>
    public void GetParentObjectChildOnMe()
    {
        foreach (var copy in Copies)
        {
            copy.Active = false;
            copy.Parent = Object;
        }
    }

    /// <summary>Those that still exist.</summary>
    SceneObject[] Copies => [.. pooledObjects.Select(pooled => pooled.Copy).Where(copy => copy != null)];
}
