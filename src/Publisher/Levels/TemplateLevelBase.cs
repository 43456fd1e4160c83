namespace QuillmoorGames;

/// <summary>A level that is put into the scene that is there.</summary>
public sealed class TemplateLevelBase : LevelBase
{
    public Template _levelTemplate;

    SceneObject? level;

    /// <summary>What the level's own code is, if it has any.</summary>
    public LevelBehaviourBase? BehaviourBase => level?.Get<LevelBehaviourBase>();

    private protected override void Bring(Action<bool> done)
    {
        level = _levelTemplate.Make();
        done(true);
    }

    private protected override void TakeAway(Action done)
    {
        level?.DestroyNow();
        level = null;
        done();
    }
}

/// <summary>For the root of a level's template: what it does when it comes and when it goes.</summary>
public abstract class LevelBehaviourBase : Component
{
    bool initialized;

    protected override void OnStarted()
    {
        initialized = true;
        Initialize();
    }

    protected override void OnDestroyed()
    {
        if (initialized) Dispose();
    }

    /// <summary>The level knows of it by then, and whoever waited for the level has been told.</summary>
    protected virtual void Initialize() { }
    protected virtual void Dispose() { }
}
