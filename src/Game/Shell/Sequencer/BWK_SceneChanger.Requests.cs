namespace Brindle.Game;

public sealed partial class BWK_SceneChanger
{
    const string FirstLaunchKey = "SceneChangerFirstTimeLaunch", WonLevel = "SceneChangerWonLevel";

    // What the next request is to load, whatever would come next otherwise
    string ForcedSceneName = "", ForcedChapterName = "", ForcedChapterType = "";

    bool doOnce = true;                                 // nothing was loaded yet
    bool countedInType;                                 // the level that was left last had moved its type on
    bool chapterStartQueue;                             // the next scene begins a chapter

    /// <summary>The first level of a run: where the player was, or where a new game begins.</summary>
    public void LoadNextSceneFirstTime()
    {
        autoLoadFirstPlayableLevel = false;
        if (chapterTypes.Count == 0) Initialize();      // asked before anybody has chosen the levels
        doOnce = false;
        if (!Preferences.Has(FirstLaunchKey))
        {
            GlobalLevelIndex++;
            Preferences.SetInt(FirstLaunchKey, 1);
        }
        if (App.FirstLevel is { } wanted) GoTo(wanted);
        else if (allLevels.Find(scene => scene.SceneName == Won) is { } behind)
        {
            Stand(Holding(behind), behind);
            LoadNextSceneInQueue();
            return;
        }
        else if (LastScene != null) Stand(Holding(LastScene), LastScene);
        chapterStartQueue = LastScene == null;
        ChangeSceneByName(CurrentScene);
        GetGlobalLevelIndex.Raise(GlobalLevelIndex);
        ClearForced();
    }

    /// <summary>For whoever makes that level. A new one needn't stand in any chapter yet.</summary>
    void GoTo(string level)
    {
        var scene = allLevels.Find(scene => scene.SceneName == level);
        if (scene == null)
        {
            allLevels.Add(scene = level);
            chapterTypes[0].Chapters[0].scenes.Add(scene);
        }
        Stand(Holding(scene), scene);

        // what is played beside it leads back here, and a win to the next one
        if (CurrentChapter.chapterName != FirstChapterName) Named(FirstChapterName)?.isChapterCompleted = true;
        CurrentChapterType.RealIndex = CurrentChapterType.AllScenesInThisChapterType.IndexOf(scene);
        CurrentChapter.RealIndex = CurrentChapter.scenes.IndexOf(scene);
        RemapPlayerSceneIndex();
        GlobalLevelIndex = CurrentChapter.chapterName == FirstChapterName ? 1 : Math.Max(chapterTypes[0].AllScenesInThisChapterType.IndexOf(scene), 0) + 2;
    }

    public void LoadNextLevel() => LoadNextSceneInQueue();

    /// <summary>Counts the level that is left, and loads the one that follows or was forced. Whoever asks again before it is there gets it all the same.</summary>
    public void LoadNextSceneInQueue()
    {
        if (doOnce)
        {
            LoadNextSceneFirstTime();
            return;
        }
        if (NextScene != null)
        {
            ClearForced();
            return;
        }
        var forced = ForcedChapterName != "" || ForcedChapterType != "";
        countedInType = !forced;
        if (!forced) CountInType();
        CurrentChapter.RealIndex++;
        RemapPlayerSceneIndex();
        EndChapter(forced);
        DetermineNextChapter();
        if ((ForcedSceneName != "" ? ForcedSceneName : DetermineNextScene()?.SceneName) is not { } next)
        {
            Stand(Holding(CurrentScene), CurrentScene); // otherwise every later request would fail as this one
            ClearForced();
            return;
        }

        // From now on the next run of the game goes on there, also if this one ends before the scene is loaded.
        if (!CurrentChapter.dontSave && allLevels.Find(scene => scene.SceneName == next) is { } known) LastScene = known;
        Save();
        ChangeSceneByName(next);
        GetGlobalLevelIndex.Raise(GlobalLevelIndex);
        ClearForced();
    }

    public void ForceChangeLevelByChapterName(string chapterName)
    {
        if (Named(chapterName) == null) return;
        ForcedChapterName = chapterName;
        LoadNextSceneInQueue();
    }

    public void ForceChangeLevelByChapterNameWithRandomIndex(string chapterName, int index)
    {
        if (Named(chapterName) is not { } chapter) return;
        if (index < 0 || index >= chapter.scenes.Count)
        {
            Log.Error($"Chapter '{chapterName}' has no level {index}.");
            return;
        }
        (ForcedChapterName, ForcedSceneName) = (chapterName, chapter.scenes[index].SceneName);
        LoadNextSceneInQueue();
    }

    public void ForceChangeLevelByChapterType(string chapterTypeName)
    {
        if (chapterTypes.All(type => type.ChapterTypeName != chapterTypeName))
        {
            Log.Error($"There is no chapter type '{chapterTypeName}'.");
            return;
        }
        ForcedChapterType = chapterTypeName;
        LoadNextSceneInQueue();
    }

    /// <summary>Goes to the chapter that has the scene, at the place that the player has reached there.</summary>
    public void ForceChangeSceneByName(string sceneName)
    {
        if (allLevels.Find(scene => scene.SceneName == sceneName) is not { } scene)
        {
            Log.Error($"There is no level '{sceneName}'.");
            return;
        }
        ForcedChapterName = Holding(scene).chapterName;
        LoadNextSceneInQueue();
    }

    public void LoadSameScene()
    {
        if (NextScene != null) return;
        ChangeSceneByName(CurrentScene);
        if (CurrentChapter.IsFirstScene(CurrentScene)) CurrentChapter.OnThisChapterStartRepeatable.Raise(CurrentChapter.chapterName);
    }

    /// <summary>Back to the level that was played before this one, with all counts.</summary>
    public void LoadPreviousLevel()
    {
        if (PreviousScene is not { } previous || previous.SceneName == CurrentScene.SceneName)
        {
            Log.Say("There is no previous scene");
            return;
        }
        Stand(Holding(previous), CurrentScene);
        if (countedInType)
        {
            CurrentChapterType.RealIndex--;
            if (CurrentChapter.increaseGloablIndex) GlobalLevelIndex--;
        }
        CurrentChapter.RealIndex--;
        CurrentChapter.isChapterCompleted = false;
        CurrentRealIndex.Raise(CurrentChapterType.RealIndex);
        RemapPlayerSceneIndex();
        if (!CurrentChapter.dontSave) LastScene = previous;
        Save();
        ChangeSceneByName(previous);
        PreviousScene = null;                           // what was before that isn't known
        GetGlobalLevelIndex.Raise(GlobalLevelIndex);
    }

    /// <summary>The level is won. Who ends the game before he goes on begins behind it next time, also if he was playing it again, or something beside the story.</summary>
    public void OnPlayerWin()
    {
        if (!skipSaveLoad && NextScene == null && !StoryIsWon)          // one that he has left already is counted
        {
            Preferences.SetText(WonLevel, CurrentScene);
            Preferences.Flush();
        }
        if (CurrentChapter.playUntillCompleted && CurrentChapter.IsLastScene(CurrentScene)) CurrentChapter.OnThisChapterCompletedByWin.Raise(CurrentChapter.chapterName);
    }

    /// <summary>The level that he has won and not left behind, if there is one.</summary>
    static string Won => Preferences.GetText(WonLevel);

    /// <summary>It is the one where the story stands.</summary>
    bool StoryIsWon => chapterTypes[0].Next?.SceneName == Won;

    /// <summary>The next request goes to that chapter.</summary>
    public void ForceChapter(string chapterName) => ForcedChapterName = Named(chapterName)?.chapterName ?? "";
    public void ClearForcedChapter() => ForcedChapterName = "";

    void ClearForced() => (ForcedSceneName, ForcedChapterName, ForcedChapterType) = ("", "", "");
}
