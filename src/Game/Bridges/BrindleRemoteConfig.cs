using QuillmoorGames;
namespace Brindle.Game;

/// <summary>What can be tuned from outside while people play. Without remote values it counts as it stands in its file.</summary>
public sealed class BrindleRemoteConfig : Asset
{
    // ---- Variants that are tried out, by their places
    [RemoteSetting("LevelTest", UseAsDefault = true)] public int LevelTest;
    [RemoteSetting("StoreEconomy", UseAsDefault = true)] public int StoreEconomy;
    [RemoteSetting("ChestSystemAB", UseAsDefault = true)] public int ChestSystemAB;
    [RemoteSetting("EnemyDifficultyIndex", UseAsDefault = true)] public int EnemyDifficultyIndex;

    /// <summary>Of a reward. With one below 0 a win would take money from the player, and with a huge one his sum would turn negative.</summary>
    const int Highest = 10_000;

    // ---- See the hub's values of these names
    [RemoteSetting("EnemyDamageMultipliar", UseAsDefault = true, Least = 0, Most = 100)] public float EnemyDamageMultipliar = 1;
    [RemoteSetting("GoldBarReward", UseAsDefault = true, Least = 0, Most = Highest)] public int GoldBarReward = 12;
    [RemoteSetting("AccuracyReward", UseAsDefault = true, Least = 0, Most = Highest)] public int AccuracyReward = 1;
    [RemoteSetting("HeadshotReward", UseAsDefault = true, Least = 0, Most = Highest)] public int HeadshotReward = 10;
    [RemoteSetting("KillReward", UseAsDefault = true, Least = 0, Most = Highest)] public int KillReward = 5;
    [RemoteSetting("BonusLevelEOLMultipliar", UseAsDefault = true, Least = 0, Most = 100)] public float BonusLevelEOLMultipliar = 2;

    public EventList OnInitializedEvent = new();

    /// <summary>The remote values have come, or won't any more.</summary>
    public bool IsInitialized { get; private set; }

    public void OnInitialized()
    {
        OnInitializedEvent.Raise();
        IsInitialized = true;
    }
}
