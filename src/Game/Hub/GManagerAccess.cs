using QuillmoorGames;

namespace Brindle.Game;

/// <summary>The hub for the events of a level's scene, which can't be wired to it directly.</summary>
public sealed class GManagerAccess : Component
{
    const float News = 2.5f;                            // seconds in which the player reads of it

    /// <summary>The level's first alarm, whoever raised it, once he has heard of it.</summary>
    public EventList OnAlarm;

    bool alarmed;

    /// <summary>The camera's state before a cut.</summary>
    (float Blend, Layers Sees)? beforeCut;

    static GManager Hub => GManager.instance;
    static PlayerManager Player => Hub._playerManager;

    protected override void OnEnabled() => Listen(AlarmDetector.AlarmEvent, Hear);

    void Hear()
    {
        if (alarmed) return;
        alarmed = true;
        Call(OnAlarm.Raise, after: News);
    }

    public void DailyLogin() => IncreaseDailyQuest("DailyLogin");
    public void IncreaseDailyQuest(string questName) => Hub.IncreaseDailyQuest(questName);

    /// <summary>One of those in assets/Chests/Drops.</summary>
    public void DropChest(string chestName) => Hub.intervalChestSystemBridge.Get<BWK_ChestDropper>()!.DropChestWithName(chestName);

    public void GameFail() => LevelFailed("Target Escaped");
    public void LevelFailed(string value) => Hub.LevelFailed(value);

    public void LevelCompleted()
    {
        if (Player.IsZoomedIn) Player.ZoomOutForced();
        Hub.ForceZoomOut();
        Hub.LevelCompleted();
    }

    public void GoNextLevel() => Hub.GoNextLevel();

    public void SendOperatorMessage(string message) => Hub.SendOperatorMessage(message);
    public void SendMessageTitle(string message) => Hub.SendMessageTitle(message);
    public void SendMessageTitleSuccess(string message) => Hub.SendMessageTitle(message, true, 1);

    public void ZoomOut() => Player.ZoomOutForced();
    public void DisableHoldToAimOnTutorial() => Hub.DisableHoldToAimOnTutorial();

    /// <summary>The next camera is there at once, until this is taken back.</summary>
    public void CameraCut()
    {
        beforeCut ??= (Player._cameraBrain.Blend, Player._mainCamera.Sees);
        Player._cameraBrain.Blend = 0;
        Player._mainCamera.Sees = Player.GamePlayLayer;
    }

    public void CameraCutRestoreBack()
    {
        if (beforeCut is not var (blend, sees)) return;
        beforeCut = null;
        Player._cameraBrain.Blend = blend;
        Player._mainCamera.Sees = sees;
    }

    /// <summary>0 is light, 1 medium, 2 heavy.</summary>
    public void Haptic(int type)
    {
        VibrationType[] types = [VibrationType.Light, VibrationType.Medium, VibrationType.Heavy];
        if (type >= 0 && type < types.Length) Vibrator.Vibrate(types[type]);
    }
}
