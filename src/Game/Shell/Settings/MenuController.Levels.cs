namespace Brindle.Game;

// The plain count of levels, which goes round, and scenes that are named after it. The story's own levels are the sequencer's matter.
public sealed partial class MenuController
{
    /// <summary>After the last level comes the first one again.</summary>
    public int sceneStartIndex = 1, MaxRandomScene = 1;
    public string DefaultSceneName = "LEVEL ";

    public int currentSceneIndex { get; set; }

    /// <summary>Goes on where the count begins again.</summary>
    public int OutputSceneIndexNumber { get; set; }

    Routine? loading;

    public void SaveForNextIndexWhenWin()
    {
        if (++currentSceneIndex > MaxRandomScene) currentSceneIndex = sceneStartIndex;
        _SaveLoadManager._CurrentSceneIndex = currentSceneIndex;
        SaveLevelNumber(OutputSceneIndexNumber + 1);
    }

    /// <summary>For whoever knows it better: levels can also be repeated or lie outside of the count.</summary>
    public void SaveLevelNumber(int number)
    {
        OutputSceneIndexNumber = _SaveLoadManager._OutputSceneIndexNumber = number;
        _SaveLoadManager._CurrentSceneName = DefaultSceneName + number;
        _SaveLoadManager.SaveData();
    }

    public void NextRandomScene() => ReloadLevelsWithLevelNumber(currentSceneIndex);

    /// <summary>After a win, which has counted already.</summary>
    public void ReloadSameSceneInEOL()
    {
        if (currentSceneIndex != sceneStartIndex) currentSceneIndex--;
        NextRandomScene();
    }

    /// <summary>Plays any of them without counting.</summary>
    public void ReloadLevelsWithLevelNumber(int levelNumber) => ReloadThisScene($"Level{levelNumber}");

    public void ReloadThisScene(string sceneName)
    {
        BWK_ObjectPooler.instance?.GetParentObjectChildOnMe();
        loading?.Stop();
        loading = Run(LoadAsynchronously(sceneName));
    }

    IEnumerator<Wait> LoadAsynchronously(string sceneName)
    {
        foreach (var wait in Close()) yield return wait;
        foreach (var wait in Arrive(Scenes.Load(sceneName))) yield return wait;
        foreach (var wait in Open()) yield return wait;
    }
}
