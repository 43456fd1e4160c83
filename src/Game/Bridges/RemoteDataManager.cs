using QuillmoorGames;
namespace Brindle.Game;

/// <summary>Hands the remote values to all who use them, as soon as they are known or won't come any more.</summary>
public sealed class RemoteDataManager : Component
{
    public BrindleRemoteConfig Config;

    /// <summary>Each with the number of a variant.</summary>
    public EventList<int> StoreABTestIndexAssignEvent, ChestSystemABAssignEvent, SceneChangerRemoteDataAssignEvent;
    public EventList DatasAssignCompletedEvent;

    protected override void OnCreated()
    {
        Zephyr.RegisterConfig(Config);
        Zephyr.Instance.WhenReady(_ => AssignDatas());
    }

    /// <summary>Hands them over once more.</summary>
    public void DataFetched() => AssignDatas();

    void AssignDatas()
    {
        StoreABTestIndexAssignEvent.Raise(Config.StoreEconomy);
        ChestSystemABAssignEvent.Raise(Config.ChestSystemAB);
        SceneChangerRemoteDataAssignEvent.Raise(Config.LevelTest);

        var hub = GManager.instance;
        hub.Remote_EnemyDifficultyIndex = Config.EnemyDifficultyIndex;
        hub.Remote_EnemyDamageMultipliar = Config.EnemyDamageMultipliar;
        hub.Remote_GoldBarReward = Config.GoldBarReward;
        hub.Remote_AccuracyReward = Config.AccuracyReward;
        hub.Remote_HeadshotReward = Config.HeadshotReward;
        hub.Remote_KillReward = Config.KillReward;
        hub.Remote_BonusLevelEOLMultipliar = Config.BonusLevelEOLMultipliar;
        hub.RemoteDatasAssigned();
        DatasAssignCompletedEvent.Raise();
    }
}
