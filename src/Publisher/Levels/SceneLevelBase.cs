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

    Load<Scene>? level;

    private protected override void Bring(Action<bool> done) => level = Follow(Scenes.Load(_scene, add: true), LevelLoadingProgress).Then(scene =>
    {
        if (scene != null && _setAsActiveScene) Scenes.Current = scene;
        done(scene != null);
    });

    /// <summary>One that is still on its way goes as soon as it has come.</summary>
    private protected override void TakeAway(Action done)
    {
        var leaving = level;
        level = null;
        if (leaving == null) done();
        else leaving.Then(scene =>
        {
            if (scene == null) done();
            else Follow(Scenes.Unload(scene), LevelUnloadingProgress).Then(_ => done());
        });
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
