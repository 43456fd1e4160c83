namespace Brindle.Game;

/// <summary>Lets claimed daily rewards count for quests and reach the stores.</summary>
public sealed class DailyRewardBridge : Component
{
    static StoreOnlyPrdouctUnlockBridge Stores => GManager.instance._storeOnlyPrdouctUnlockBridge;

    /// <summary>The rewards themselves are paid elsewhere.</summary>
    public void GetRewardFromDailyReward(List<string> names, List<int> reward, List<Sprite> sprites, SceneObject spawnPoint)
    {
        foreach (var name in names.Take(reward.Count))
            if (name == "Detective") GManager.instance.IncreaseDailyQuest(name);
    }

    public void UnlockProductInStore(string storeType, string productName) => Stores.UnlockAProduct(storeType, productName, true);
    public void EquipProductInStore(string storeType, string productName) => Stores.EquipAProduct(storeType, productName);
}
