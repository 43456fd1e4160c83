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

    /// <summary>The loading screen stays until the level itself calls <see cref="SetLoadingCompleted"/>.</summary>
    public bool waitForLevel;

    Routine? loading;

    public bool IsLoadingCompleted { get; private set; }
    public void SetLoadingCompleted(bool done) => IsLoadingCompleted = done;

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
    public void GoNextScene() => NextRandomScene();
    public void ReloadSameScene() => NextRandomScene();

    /// <summary>The one that was saved last.</summary>
    public void ReloadCurrentScene() => ReloadLevelsWithLevelNumber(_SaveLoadManager._CurrentSceneIndex);

    /// <summary>After a win, which has counted already.</summary>
    public void ReloadSameSceneInEOL()
    {
        if (currentSceneIndex != sceneStartIndex) currentSceneIndex--;
        NextRandomScene();
    }

    /// <summary>Plays any of them without counting.</summary>
    public void ReloadLevelsWithLevelNumber(int levelNumber) => ReloadThisScene(GetScenePathByCurrentSceneIndex(levelNumber));
    public static string GetScenePathByCurrentSceneIndex(int index) => $"Level{index}";

    public void ReloadThisScene(string sceneName)
    {
        Scenes.Only<PersistentAssetsManager>()?.UnloadNonPersistentAssets();
        BWK_ObjectPooler.instance?.GetParentObjectChildOnMe();
        loading?.Stop();
        loading = Run(LoadAsynchronously(sceneName));
    }

    public void LoadSceneByName(string sceneName) => ReloadThisScene(sceneName);

    /// <summary>Its place among all scenes of the game; -1 if there is none of that name.</summary>
    public static int sceneIndexFromName(string sceneName) => Scenes.Names.ToList().IndexOf(sceneName);
    public static string NameFromIndex(int buildIndex) => Scenes.Names.ElementAt(buildIndex);

    IEnumerator<Wait> LoadAsynchronously(string sceneName)
    {
        foreach (var wait in Close()) yield return wait;
        IsLoadingCompleted = !waitForLevel;
        Log.Say("Scene Name: " + sceneName);
        var load = Scenes.Load(sceneName);
        foreach (var wait in Arrive(load)) yield return wait;
        yield return Wait.Until(() => IsLoadingCompleted || load.Result == null);
        foreach (var wait in Open()) yield return wait;
    }
}
