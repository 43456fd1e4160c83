namespace QuillmoorGames;

/// <summary>A level that <see cref="LevelUtility"/> can bring in and take away again.</summary>
public abstract class LevelBase : Asset
{
    internal abstract void Load(Action done);
    internal abstract void Unload(Action done);
}

/// <summary>One that is put into the scene that is there.</summary>
public sealed class TemplateLevelBase : LevelBase
{
    public Template _levelTemplate;

    SceneObject? level;

    internal override void Load(Action done)
    {
        level = _levelTemplate.Make();
        done();
    }

    internal override void Unload(Action done)
    {
        level?.Destroy();
        level = null;
        done();
    }
}

/// <summary>One that is a scene, which is added to those that are there.</summary>
public sealed class SceneLevelBase : LevelBase
{
    public string _scene;

    /// <summary>New objects go there then.</summary>
    public bool _setAsActiveScene = true;

    Scene? level;

    internal override void Load(Action done) => Scenes.Load(_scene, add: true).Then(scene =>
    {
        level = scene;
        if (scene != null && _setAsActiveScene) Scenes.Current = scene;
        done();
    });

    internal override void Unload(Action done)
    {
        if (level == null) done();
        else Scenes.Unload(level).Then(_ => done());
        level = null;
    }
}
