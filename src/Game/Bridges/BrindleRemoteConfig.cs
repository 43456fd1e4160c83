using QuillmoorGames;
namespace Brindle.Game;

/// <summary>What can be tuned from outside while people play. Without remote values it counts as it stands in its file.</summary>
public sealed class BrindleRemoteConfig : Asset
{
    /// <summary>What all begin with, until the file or a remote value says otherwise. These numbers stand nowhere else.</summary>
    public const int GoldBars = 12, ForAccuracy = 1, ForHeadshot = 10, ForKill = 5, BonusMultiplier = 2;

    // ---- Variants that are tried out, by their places
    [RemoteSetting("LevelTest", UseAsDefault = true)] public int LevelTest;
    [RemoteSetting("StoreEconomy", UseAsDefault = true)] public int StoreEconomy;
    [RemoteSetting("ChestSystemAB", UseAsDefault = true)] public int ChestSystemAB;
    [RemoteSetting("EnemyDifficultyIndex", UseAsDefault = true)] public int EnemyDifficultyIndex;

    /// <summary>Of a reward. With one below 0 a win would take money from the player, and with a huge one his sum would turn negative.</summary>
    const int Highest = 10_000;

    // ---- See the hub's values of these names
    [RemoteSetting("EnemyDamageMultipliar", UseAsDefault = true, Least = 0, Most = 100)] public float EnemyDamageMultipliar = 1;
    [RemoteSetting("GoldBarReward", UseAsDefault = true, Least = 0, Most = Highest)] public int GoldBarReward = GoldBars;
    [RemoteSetting("AccuracyReward", UseAsDefault = true, Least = 0, Most = Highest)] public int AccuracyReward = ForAccuracy;
    [RemoteSetting("HeadshotReward", UseAsDefault = true, Least = 0, Most = Highest)] public int HeadshotReward = ForHeadshot;
    [RemoteSetting("KillReward", UseAsDefault = true, Least = 0, Most = Highest)] public int KillReward = ForKill;
    [RemoteSetting("BonusLevelEOLMultipliar", UseAsDefault = true, Least = 0, Most = 100)] public float BonusLevelEOLMultipliar = BonusMultiplier;

    public EventList OnInitializedEvent = new();

    /// <summary>The remote values have come, or won't any more.</summary>
    public bool IsInitialized { get; private set; }

    public void OnInitialized()
    {
        OnInitializedEvent.Raise();
        IsInitialized = true;
    }
}
