/*
 * Passes the remote settings on in one fixed sequence. On creation the config is registered, and
 * once the service is ready its values go out: variant numbers through events, tuning numbers into
 * the hub's fields. DataFetched repeats only that second half, so listeners must bear being told
 * more than once.
 */
using QuillmoorGames;
namespace Brindle.Game;

/// <summary>Hands the remote values to all who use them, as soon as they are known or won't come any more.</summary>
public sealed class RemoteDataManager : Component
{
    public BrindleRemoteConfig _brindleRemoteConfig;

    /// <summary>Each with the number of a variant.</summary>
    public EventList<int> StoreABTestIndexAssignEvent, ChestSystemABAssignEvent, SceneChangerRemoteDataAssignEvent;
    public EventList DatasAssignCompletedEvent;

    /// <summary>
    /// Read from the config at each call, so until remote values arrive these give what the asset
    /// holds.
    /// </summary>
    public int StoreABTestIndex => _brindleRemoteConfig.StoreEconomy;
    public int ChestSystemAB => _brindleRemoteConfig.ChestSystemAB;
    public int SceneChangerABTestIndex => _brindleRemoteConfig.LevelTest;
    public float EnemyDamageMultipliar => _brindleRemoteConfig.EnemyDamageMultipliar;

    protected override void OnCreated()
    {
        Zephyr.RegisterConfig(_brindleRemoteConfig);
        Zephyr.Instance.WhenReady(_ =>
        {
            // Its listeners run before the hub has received anything.
            _brindleRemoteConfig.OnInitialized();
            Log.Say("Remote Data Fetched and Assigned as Success!!!");
            AssignDatas();
        });
    }

    /// <summary>Hands them over once more.</summary>
    public void DataFetched() => AssignDatas();

    void AssignDatas()
    {
        // Whoever hears these three must use the number passed along, since the hub's Remote_
        // fields are written only afterwards.
        StoreABTestIndexAssignEvent.Raise(StoreABTestIndex);
        ChestSystemABAssignEvent.Raise(ChestSystemAB);
        SceneChangerRemoteDataAssignEvent.Raise(SceneChangerABTestIndex);

        var hub = GManager.instance;
        hub.Remote_EnemyDifficultyIndex = _brindleRemoteConfig.EnemyDifficultyIndex;
        hub.Remote_EnemyDamageMultipliar = EnemyDamageMultipliar;
        hub.Remote_GoldBarReward = _brindleRemoteConfig.GoldBarReward;
        hub.Remote_AccuracyReward = _brindleRemoteConfig.AccuracyReward;
        hub.Remote_HeadshotReward = _brindleRemoteConfig.HeadshotReward;
        hub.Remote_KillReward = _brindleRemoteConfig.KillReward;
        hub.Remote_BonusLevelEOLMultipliar = _brindleRemoteConfig.BonusLevelEOLMultipliar;
        // Called once all seven fields are set; the completed event follows last.
        hub.RemoteDatasAssigned();
        DatasAssignCompletedEvent.Raise();
    }
}
