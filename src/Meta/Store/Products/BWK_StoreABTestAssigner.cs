namespace Brindle.Meta;

/// <summary>Chooses which variant of their products all stores use.</summary>
public sealed class BWK_StoreABTestAssigner : Asset
{
    public int dataIndexToUse;
    public List<BWK_StoreDataAll> StoreDataAll = [];

    public void AssignStoreData(int index)
    {
        dataIndexToUse = index;
        Initialize();
    }

    public void Initialize()
    {
        foreach (var pack in StoreDataAll) pack.AssignABTestValue(dataIndexToUse);
    }
}
