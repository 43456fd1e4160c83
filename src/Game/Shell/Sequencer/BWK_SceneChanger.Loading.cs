namespace Brindle.Game;

public sealed partial class BWK_SceneChanger
{
    static readonly Vector3 aside = new(700, 0, 0);

    public bool loadingScreen = true;
    public SceneObject? LoadingScreen, SplashRoot, LoadingBarRoot;

    /// <summary>Slide together over the old scene, and apart over the new one.</summary>
    public SceneObject? LeftLoadingScreen, RightLoadingScreen;
    public float CloseSpeed = .5f;
    public float OpenSpeed = 1;
    public Element? Splash, Logo;
    public Text? versionText;
    public Slider? Slider;

    public EventList LoadingStart, LoadingScreenClosedEnd, LoadingScreenOpenedStart, LoadingScreenOpenedEnd;

    Routine? sceneChangeRoutine;

    /// <summary>Whether the screen covers everything.</summary>
    public bool MenuClosed { get; private set; }
    bool Loading => sceneChangeRoutine is { Done: false };

    /// <summary>Loads a level without counting it.</summary>
    public void ChangeSceneByName(string sceneName)
    {
        if (allLevels.Find(scene => scene.SceneName == sceneName) is not { } scene)
        {
            Log.Error($"There is no level '{sceneName}'.");
            return;
        }
        sceneChangeRoutine?.Stop();
        NextScene = scene;
        OnSceneLoadStarted.Raise(sceneName);
        PreviousScene = CurrentScene;
        sceneChangeRoutine = Run(LoadSceneAsync(scene));
    }

    IEnumerator<Wait> LoadSceneAsync(SceneField scene)
    {
        var load = Scenes.Load(scene.SceneName);
        load.Held = true;                               // until nobody sees the change
        if (loadingScreen)
        {
            LoadingStart.Raise();
            if (!MenuClosed) foreach (var wait in Close()) yield return wait;
            if (Slider != null) (Slider.Max, Slider.Value) = (1, 0);
        }
        load.Held = false;
        while (!load.Done)
        {
            if (Slider != null) Slider.Value = MathF.Min(load.Progress / .9f, 1);
            yield return Wait.Frame;
        }
        if (waitForInit) yield return Wait.Until(() => initialized);

        if (load.Result != null) SceneLoadCompleted(scene);
        else Stay(scene);
        if (loadingScreen) foreach (var wait in Open()) yield return wait;
        OnSceneChangedCompleted.Raise(CurrentScene);
    }

    IEnumerable<Wait> Close()
    {
        LoadingScreen?.Active = true;
        SplashRoot?.Active = false;
        LoadingBarRoot?.Active = false;
        Fade(Logo, 0, 1, .5f);
        Slide(LeftLoadingScreen, -aside, default, CloseSpeed);
        Slide(RightLoadingScreen, aside, default, CloseSpeed);
        yield return Wait.RealSeconds(CloseSpeed);
        ShowClosed();
        Fade(Splash, 0, 1, .5f);
        Fade(versionText, 0, 1, .5f);
        LoadingScreenClosedEnd.Raise();
    }

    /// <summary>As the game begins: nothing is there yet that could be covered.</summary>
    void ShowClosed()
    {
        LoadingScreen?.Active = true;
        SplashRoot?.Active = true;
        LoadingBarRoot?.Active = true;
        LeftLoadingScreen?.LocalPosition = default;
        RightLoadingScreen?.LocalPosition = default;
        MenuClosed = true;
    }

    IEnumerable<Wait> Open()
    {
        LoadingBarRoot?.Active = false;
        LoadingScreenOpenedStart.Raise();
        Fade(Splash, 1, 0, .25f);
        Fade(versionText, 1, 0, .25f);
        Fade(Logo, 1, 0, .5f);
        Slide(LeftLoadingScreen, default, -aside, OpenSpeed);
        Slide(RightLoadingScreen, default, aside, OpenSpeed);
        MenuClosed = false;
        yield return Wait.RealSeconds(OpenSpeed);
        LoadingScreen?.Active = false;
        LoadingScreenOpenedEnd.Raise();
    }

    static void Fade(Element? element, float from, float to, float seconds)
    {
        if (element != null) element.FadeTo(to, seconds).From(from).InRealTime();
    }

    static void Slide(SceneObject? half, Vector3 from, Vector3 to, float seconds)
    {
        if (half != null) half.MoveLocalTo(to, seconds).From(from).InRealTime();
    }

    /// <summary>The new scene is there, still covered.</summary>
    void SceneLoadCompleted(SceneField scene)
    {
        CurrentScene = scene;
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
        Stand(Holding(CurrentScene), CurrentScene);
        if (!CurrentChapter.dontSave) LastScene = CurrentScene;
        Save();
    }
}
