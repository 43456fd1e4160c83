namespace QuillmoorGames;

/// <summary>A level that is a scene, which is added to those that are there.</summary>
public sealed class SceneLevelBase : LevelBase
{
    const double Pace = .1;                             // real seconds between two reports

    public string _scene;

    /// <summary>New objects go there then.</summary>
    public bool _setAsActiveScene = true;

    /// <summary>From 0 to 1, for a bar.</summary>
    public static EventList<float> LevelLoadingProgress = new(), LevelUnloadingProgress = new();

    Scene? level;

    private protected override void Bring(Action<bool> done) => Follow(Scenes.Load(_scene, add: true), LevelLoadingProgress).Then(scene =>
    {
        level = scene;
        if (scene != null && _setAsActiveScene) Scenes.Current = scene;
        done(scene != null);
    });

    private protected override void TakeAway(Action done)
    {
        if (level == null) done();
        else Follow(Scenes.Unload(level), LevelUnloadingProgress).Then(_ => done());
        level = null;
    }

    static Load<Scene> Follow(Load<Scene> load, EventList<float> progress)
    {
        Tell(load, progress).Start();
        return load;
    }

    static IEnumerator<Wait> Tell(Load<Scene> load, EventList<float> progress)
    {
        while (!load.Done)
        {
            progress.Raise(load.Progress);
            yield return Wait.RealSeconds(Pace);
        }
        progress.Raise(1);
    }
}
