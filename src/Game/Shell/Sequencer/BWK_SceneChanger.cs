namespace Brindle.Game;

/// <summary>
/// Decides which level comes next, loads it behind the loading screen and remembers the player's place. It doesn't know the
/// hub: content wires the hub's requests to it and its news to the hub.
/// </summary>
public sealed partial class BWK_SceneChanger : SceneLoader
{
    public bool initializeOnStart = true;
    public BWK_SceneChangerChapterTypes ChapterTypesData;

    /// <summary>Other sets of levels, which a remote setting chooses among.</summary>
    public List<BWK_SceneChangerChapterTypes> AllPossibleChapterTypes = [];

    /// <summary>Where each chapter start leads until that chapter is completed, as a tutorial. Without one, the game begins with the first chapter.</summary>
    public string FirstChapterName = "";

    /// <summary>Loads the first level by itself, if the game began in this scene.</summary>
    public bool autoLoadFirstPlayableLevel;
    public int FirstPlayableLevelIndex;

    /// <summary>Keeps the loading screen closed until <see cref="SetInitialized"/> is called.</summary>
    public bool waitForInit;
    public bool skipSaveLoad;

    // ---- News: type, chapter, its number from 0 and how many levels it has; scene and its number from 0
    public EventList<string, string, int, int> CurrentChapterInfo;
    public EventList<string, int> CurrentLevelInfo;

    /// <summary>The number of the level that the player sees.</summary>
    public EventList<int> GetGlobalLevelIndex;
    public EventList<int> CurrentRealIndex, RequestedSpecificChapterInfo;
    public EventList<string> OnSceneLoadStarted, OnSceneLoadCompleted, OnSceneChangedCompleted, OnChapterStart, OnChapterEnd;

    /// <summary>It can't be loaded, and the player stays where he is.</summary>
    public EventList<string> OnSceneLoadFailed;
    public EventList ABTestSetupCompletedEvent;
    public EventList<List<string>> ABTestSetupCompletedEventWithDefaultChapterNames;

    readonly List<BWK_SceneChangerChapterType> chapterTypes = [];
    readonly List<SceneField> allLevels = [];
    readonly List<Chapter> allChapters = [];
    bool initialized;

    const string SetKey = "LevelTest", UsedSetKey = "LevelTestInUse";

    public int abTestIndex { get; private set; }
    public BWK_SceneChangerChapterType CurrentChapterType { get; private set; }
    public Chapter CurrentChapter { get; private set; }
    public SceneField CurrentScene { get; private set; }
    public SceneField? PreviousScene { get; private set; }
    public Chapter? PreviousChapter { get; private set; }

    /// <summary>Where the next run of the game goes on.</summary>
    public SceneField? LastScene { get; private set; }

    /// <summary>Until it is there.</summary>
    public SceneField? NextScene { get; private set; }

    protected override void OnCreated()
    {
        if (loadingScreen) ShowClosed();
    }

    protected override void OnStarted()
    {
        if (initializeOnStart) Initialize();
    }

    /// <summary>May be called again, as when remote settings come late: then the player stays where he is.</summary>
    public void Initialize()
    {
        if (chapterTypes.Count == 0) TakeOver(ChooseSet());
        ABTestSetupCompletedEventWithDefaultChapterNames.Raise([.. chapterTypes[0].AllScenesInThisChapterType.Select(scene => scene.SceneName)]);
        if (Scenes.Names.ToList().IndexOf(Scenes.Current.Name) != FirstPlayableLevelIndex) autoLoadFirstPlayableLevel = false;
        if (doOnce) Load();
        RemapPlayerSceneIndex();
        CurrentRealIndex.Raise(chapterTypes[0].RealIndex);
        if (doOnce) FindPlace();
        else if (!Loading) TellPlace();
        if (autoLoadFirstPlayableLevel) LoadNextSceneFirstTime();
    }

    /// <summary>The set that was chosen last, as soon as the player has played the same levels in both: otherwise he would get one twice and miss another.</summary>
    BWK_SceneChangerChapterTypes ChooseSet()
    {
        BWK_SceneChangerChapterTypes Set(int index) => AllPossibleChapterTypes.ElementAtOrDefault(index) ?? ChapterTypesData;
        static string[] Levels(BWK_SceneChangerChapterTypes set) => [.. set.ChapterTypes[0].Chapters.SelectMany(chapter => chapter.scenes).Select(scene => scene.SceneName)];
        var (wanted, before) = (Preferences.GetInt(SetKey, -1), Preferences.GetInt(UsedSetKey, -1));
        var (old, now) = (Levels(Set(before)), Levels(Set(wanted)));
        if (old.SequenceEqual(now)) return Set(wanted);
        var played = Preferences.GetInt(PlaceKey(Set(before).ChapterTypes[0])) % old.Length;
        var won = old.Contains(Won) ? played + 1 : played;              // he may have left on the page of a win
        if (!old.Take(won).ToHashSet().SetEquals(now.Take(won))) return Set(before);
        if (now.Contains(Preferences.GetText(LastSceneKey))) Preferences.SetText(LastSceneKey, now[played % now.Length]);
        if (won > played) Preferences.SetText(WonLevel, now[played % now.Length]);         // another one may end the chapter now
        Preferences.SetInt(UsedSetKey, wanted);
        return Set(wanted);
    }

    /// <summary>A choice that comes after the first level counts from the next start on.</summary>
    public void SetupABTest(int index)
    {
        if (index < 0 || index >= AllPossibleChapterTypes.Count)
        {
            Log.Error("The chapter type does not exist");
            index = 0;
        }
        abTestIndex = index;
        Preferences.SetInt(SetKey, index);
        if (AllPossibleChapterTypes.Count > 0) ChapterTypesData = AllPossibleChapterTypes[index];
        ABTestSetupCompletedEvent.Raise();
        Initialize();
    }

    public void SetInitialized(bool on) => initialized = on;
    public void SetWaitForInit(bool on) => waitForInit = on;

    /// <summary>For routines that go on once it is initialized.</summary>
    public Wait WaitForSceneChangeReady() => Wait.Until(() => initialized);

    /// <summary>Answers before it returns.</summary>
    public void RequestSpecificChapterInfo(string chapterName)
    {
        if (Named(chapterName) is { } chapter) RequestedSpecificChapterInfo.Raise(chapter.RemappedIndex);
    }

    /// <summary>The set that is there at the first start stays for the whole run, with the places reached in it. What types a variant lacks come from the first set.</summary>
    void TakeOver(BWK_SceneChangerChapterTypes set)
    {
        foreach (var type in set.ChapterTypes.UnionBy(AllPossibleChapterTypes.FirstOrDefault()?.ChapterTypes ?? [], type => type.ChapterTypeName))
        {
            foreach (var chapter in type.Chapters) chapter.Reset();
            (type.RealIndex, type.RemappedIndex, type.LoopCount) = (0, 0, 0);
            type.AllScenesInThisChapterType = [.. type.Chapters.SelectMany(chapter => chapter.scenes)];
            chapterTypes.Add(type);
            allLevels.AddRange(type.AllScenesInThisChapterType);
            allChapters.AddRange(type.Chapters);
        }
    }

    /// <summary>Where the player is before anything was loaded.</summary>
    void FindPlace()
    {
        if (FirstChapterName != "" && Named(FirstChapterName) is { } first)
        {
            Stand(first, first.scenes[0]);
            TellPlace();
        }
        else if (allLevels.Find(scene => scene.SceneName == Scenes.Current.Name) is { } open)
        {
            Stand(Holding(open), open);
            TellPlace();
            OnSceneLoadCompleted.Raise(open);
        }
        else Stand(allChapters[0], allChapters[0].scenes[0]);
    }

    void TellPlace()
    {
        CurrentChapterInfo.Raise(CurrentChapterType.ChapterTypeName, CurrentChapter.chapterName, CurrentChapterType.Chapters.IndexOf(CurrentChapter), CurrentChapter.scenes.Count);
        CurrentLevelInfo.Raise(CurrentScene, CurrentChapter.scenes.IndexOf(CurrentScene));
    }

    void Stand(Chapter chapter, SceneField scene) => (CurrentChapterType, CurrentChapter, CurrentScene) = (Holding(chapter), chapter, scene);

    BWK_SceneChangerChapterType Holding(Chapter chapter) => chapterTypes.First(type => type.Chapters.Contains(chapter));
    Chapter Holding(SceneField scene) => allChapters.First(chapter => chapter.ContainsScene(scene));

    Chapter? Named(string chapterName)
    {
        var found = allChapters.Find(chapter => chapter.chapterName == chapterName);
        if (found == null) Log.Error($"There is no chapter '{chapterName}'.");
        return found;
    }
}
