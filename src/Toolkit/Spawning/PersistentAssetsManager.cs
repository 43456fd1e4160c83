namespace Brindle.Toolkit;

/// <summary>Makes one thing that outlives scenes, by its path: "Load" on a button or event is enough.</summary>
public sealed class PersistentAssetsManager : Component
{
    public string assetName = "";

    AssetSpawner Spawner => Get<AssetSpawner>() ?? Object.Add<AssetSpawner>();

    public void Load() => LoadAsset(assetName, true);
    public void LoadAsset(string address, bool isPersistent) => Spawner.LoadAsset(address, isPersistent, null);
    public void UnloadNonPersistentAssets() => Spawner.UnloadNonPersistentAssets();
}
