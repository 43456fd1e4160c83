namespace QuillmoorGames;

/// <summary>A component of which there is one in each run. Unless the first scene has it, it gets an object that outlives all scenes.</summary>
public abstract class SingletonBehaviour<T> : Component where T : SingletonBehaviour<T>, new()
{
    /// <summary>Null only when it is first asked for after the game has quit.</summary>
    public static T Instance => Only<T>.Instance!;
}

/// <summary>Finds or makes the one instance of a component, and stays with it.</summary>
static class Only<T> where T : Component, new()
{
    sealed class Holder { public T? Item; }

    static readonly PerRun<Holder> holder = new(() => new());

    /// <summary>Null as long as nobody has needed one.</summary>
    public static T? Known => holder.Value.Item ??= Scenes.First<T>();

    public static T? Instance => Known ?? (holder.Value.Item = Make());

    static T? Make()
    {
        if (!Loop.Running)
        {
            Log.Warn($"{typeof(T).Name} has already destroyed, returning null.");
            return null;
        }
        var home = new SceneObject($"[{typeof(T).Name}]");
        home.Keep();
        return home.Add<T>();
    }
}
