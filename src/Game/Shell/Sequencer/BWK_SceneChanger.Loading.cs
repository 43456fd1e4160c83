/*
 * Carries out one change of scene at a time. ChangeSceneByName drops the change under way, notes
 * the target in NextScene and starts LoadSceneAsync, which covers the screen, brings the scene in
 * and uncovers it. CurrentScene moves on in SceneLoadCompleted; after a failure Stay keeps the old
 * scene or, if that is gone, a level that needs no download is tried. NextScene must become null
 * again, as LoadNextSceneInQueue and LoadSameScene load nothing while it is set.
 */
namespace Brindle.Game;

public sealed partial class BWK_SceneChanger
{
    public bool loadingScreen = true;

    Routine? sceneChangeRoutine;
    Load<Scene>? LoadOperation;
    bool Loading => sceneChangeRoutine is { Done: false };

    /// <summary>Loads a level without counting it.</summary>
    public void ChangeSceneByName(string sceneName)
    {
        if (allLevels.Find(scene => scene.SceneName == sceneName) is not { } scene)
        {
            Log.Error($"There is no level '{sceneName}'.");
            return;
        }
        // The mark of a win stays while the story still points to the won level, or when that
        // level is loaded again. Once the place has moved from A to B, asking for B deletes it.
        if (!StoryIsWon && Won != sceneName) Preferences.Delete(WonLevel);
        sceneChangeRoutine?.Stop();
        LoadOperation?.Held = true;                     // it would arrive after the one that is wanted now, if that is smaller
        NextScene = scene;
        OnSceneLoadStarted.Raise(sceneName);
        PreviousScene = CurrentScene;
        sceneChangeRoutine = Run(LoadSceneAsync(scene));
    }

    IEnumerator<Wait> LoadSceneAsync(SceneField scene)
    {
        var chapter = Holding(scene);
        var download = chapter.loadByAddress ? Downloads.Fetch(Holding(chapter).scenesPath + scene.SceneName) : null;
        // A scene that is downloaded can't be loaded yet, so LoadOperation is null until the
        // download has ended.
        var load = LoadOperation = download == null ? Scenes.Load(scene.SceneName) : null;
        load?.Held = true;                              // until nobody sees the change
        if (loadingScreen) foreach (var wait in Close()) yield return wait;
        if (download != null)
        {
            foreach (var wait in Arrive(download)) yield return wait;
            // A failed download doesn't end the routine: the load is tried all the same, and its
            // result decides what follows.
            if (!download.Succeeded) Log.Error($"Scene Changer Cant Find The Scene: {download.Problem}");
        }
        load ??= LoadOperation = Scenes.Load(scene.SceneName);
        load.Held = false;
        foreach (var wait in Arrive(load)) yield return wait;
        if (waitForInit) yield return WaitForSceneChangeReady();

        if (load.Result != null) SceneLoadCompleted(scene);
        else if (scene != CurrentScene && Scenes.Current.Name == CurrentScene.SceneName) Stay(scene);
        else if (allLevels.Prepend(chapterTypes[0].Next!).FirstOrDefault(other => !Holding(other).loadByAddress && other != scene) is { } sure)
        {
            Log.Error($"Scene Changer Cant Load The Scene: {scene.SceneName}");          // the run began with it: there is nothing to stay in
            // Standing there first makes PreviousScene the same level, so LoadPreviousLevel finds
            // nothing to go back to.
            Stand(Holding(sure), sure);
            ChangeSceneByName(sure);
            yield break;
        }
        if (loadingScreen) foreach (var wait in Open()) yield return wait;
        SceneChangeCompleted();
    }

    public void SceneChangeCompleted() => OnSceneChangedCompleted.Raise(CurrentScene);

    /// <summary>The new scene is there, still covered.</summary>
    void SceneLoadCompleted(SceneField scene)
    {
        (CurrentScene, NextScene) = (scene, null);
        if (!CurrentChapter.ContainsScene(scene)) Stand(Holding(scene), scene);         // somebody has asked for the scene itself
        if (chapterStartQueue)
        {
            chapterStartQueue = false;
            Stand(Holding(scene), scene);
            OnChapterStart.Raise(CurrentChapter.chapterName);
            CurrentChapter.OnThisChapterStart.Raise(CurrentChapter.chapterName);
        }
        if (!CurrentChapter.dontSave) LastScene = scene;
        Save();
        TellPlace();
        OnSceneLoadCompleted.Raise(scene);
    }

    /// <summary>The scene couldn't be loaded, and the old one is still there.</summary>
    void Stay(SceneField missing)
    {
        Log.Error($"Scene Changer Cant Load The Scene: {missing.SceneName}");
        NextScene = null;
        // The request may have moved CurrentChapter on already. It must fit the scene that stays,
        // as dontSave is read from it next.
        Stand(Holding(CurrentScene), CurrentScene);
        if (!CurrentChapter.dontSave) LastScene = CurrentScene;
        Save();
        OnSceneLoadFailed.Raise(missing);
    }
}
