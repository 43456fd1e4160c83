namespace Brindle.Toolkit;

/// <summary>Brings what its scene needs into the pool.</summary>
[Order(100)]
public sealed class BWK_AddItemToPooler : Component
{
    public ObjectPoolItem[] Items = [];

    protected override void OnCreated()
    {
        foreach (var item in Items) BWK_ObjectPooler.instance?.AddItemToPooler(item);
    }
}
