using QuillmoorGames;
namespace Brindle.Game;

/// <summary>Hands the remote values to all who use them, as soon as they are known or won't come any more.</summary>
public sealed class RemoteDataManager : Component
{
    public BrindleRemoteConfig _brindleRemoteConfig;

    /// <summary>Each with the number of a variant.</summary>
    public EventList<int> StoreABTestIndexAssignEvent, ChestSystemABAssignEvent, SceneChangerRemoteDataAssignEvent;
    public EventList DatasAssignCompletedEvent;

    public int StoreABTestIndex => _brindleRemoteConfig.StoreEconomy;
    public int ChestSystemAB => _brindleRemoteConfig.ChestSystemAB;
    public int SceneChangerABTestIndex => _brindleRemoteConfig.LevelTest;
    public float EnemyDamageMultipliar => _brindleRemoteConfig.EnemyDamageMultipliar;

    protected override void OnCreated()
    {
        Zephyr.RegisterConfig(_brindleRemoteConfig);
        Zephyr.Instance.WhenReady(_ =>
        {
            _brindleRemoteConfig.OnInitialized();
            Log.Say("Remote Data Fetched and Assigned as Success!!!");
            AssignDatas();
        });
    }

    /// <summary>Hands them over once more.</summary>
    public void DataFetched() => AssignDatas();

    void AssignDatas()
    {
        StoreABTestIndexAssignEvent.Raise(StoreABTestIndex);
        ChestSystemABAssignEvent.Raise(ChestSystemAB);
        SceneChangerRemoteDataAssignEvent.Raise(SceneChangerABTestIndex);

        var hub = GManager.instance;
        hub.Remote_EnemyDifficultyIndex = _brindleRemoteConfig.EnemyDifficultyIndex;
        hub.Remote_EnemyDamageMultipliar = EnemyDamageMultipliar;
        hub.Remote_GoldBarReward = Reward(_brindleRemoteConfig.GoldBarReward);
        hub.Remote_AccuracyReward = Reward(_brindleRemoteConfig.AccuracyReward);
        hub.Remote_HeadshotReward = Reward(_brindleRemoteConfig.HeadshotReward);
        hub.Remote_KillReward = Reward(_brindleRemoteConfig.KillReward);
        hub.Remote_BonusLevelEOLMultipliar = Math.Clamp(_brindleRemoteConfig.BonusLevelEOLMultipliar, 0, 100);
        hub.RemoteDatasAssigned();
        DatasAssignCompletedEvent.Raise();
    }

    const int HighestReward = 100_000;

    /// <summary>A slip outside must not cost players what they have: with one below 0 a win takes money, and with a huge one the sum turns negative.</summary>
    static int Reward(int amount)
    {
        var sound = Math.Clamp(amount, 0, HighestReward);
        if (sound != amount) Log.Error($"A remote value asks for a reward of {amount}: {sound} counts.");
        return sound;
    }
}
