/*
 * Writes the level's name and switches the simple screens when a game starts, is lost or is won.
 * OnStarted calls NewLevelStart, which takes the number and name from the SaveLoadManager, shows
 * the first screen and then lets DisableUIInStart apply the recording switches on top.
 * StartGameFunc, DeadGameFunc and WinGameFunc swap one screen for another through Change, which
 * also raises their event.
 */
namespace Brindle.Game;

// The name of the level, and screens for games that are simpler than the hub's.
public sealed partial class MenuController
{
    public List<Text> LevelName = [];

    /// <summary>Levels begin with the home screen instead of the game.</summary>
    public bool _StartWithHome;
    public SceneObject? HomeStartScreen, InGame, StartAgainScreen, WinScreen;
    public EventList StartGameEvent, DeadGameEvent, WinGameEvent;

    // ---- What is left out of recordings; the last one that is on decides
    public bool CursorHand, DisableAllUIForRecord, ExceptMoneyUIForRecord, ExceptLevelNameUIForRecord;
    public SceneObject? CursorFingerObject, SettingsRoot, HandTutorials, GameStart, CaseLevel, BackgroundHome;

    public string CurrentSceneName { get; private set; } = "";

    public void NewLevelStart()
    {
        // SaveForNextIndexWhenWin counts on from this number, so it has to be taken over before a
        // win.
        OutputSceneIndexNumber = _SaveLoadManager._OutputSceneIndexNumber;
        CurrentSceneName = _SaveLoadManager._CurrentSceneName;
        foreach (var text in LevelName) text.Value = CurrentSceneName;
        Show(true, _StartWithHome ? HomeStartScreen : InGame);
        DisableUIInStart();
    }

    public void DisableUIInStart()
    {
        if (CursorHand) Show(true, CursorFingerObject);
        // With this and ExceptLevelNameUIForRecord on, InGame is hidden here and shown again below
        // together with CaseLevel. In the reverse order it would stay hidden.
        if (DisableAllUIForRecord) Show(false, SettingsRoot, HomeStartScreen, InGame, HandTutorials, GameStart);
        if (ExceptMoneyUIForRecord)
        {
            Show(true, InGame);
            Show(false, CaseLevel, BackgroundHome);
        }
        if (ExceptLevelNameUIForRecord) Show(true, InGame, CaseLevel);
    }

    public void StartGameFunc()
    {
        Change(HomeStartScreen, InGame, StartGameEvent);
        NextRandomScene();
    }

    public void DeadGameFunc() => Change(InGame, StartAgainScreen, DeadGameEvent);
    public void WinGameFunc() => Change(InGame, WinScreen, WinGameEvent);

    static void Change(SceneObject? from, SceneObject? to, EventList news)
    {
        Show(false, from);
        Show(true, to);
        news.Raise();
    }

    static void Show(bool shown, params ReadOnlySpan<SceneObject?> items)
    {
        // Fields left null are passed over, so a game only has to wire the screens it has.
        foreach (var item in items)
            if (item != null) item.Active = shown;
    }
}
