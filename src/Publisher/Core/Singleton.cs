namespace QuillmoorGames;

/// <summary>An object of which there is one in each run, made when it is first asked for.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    static readonly PerRun<T> instance = new(() => new());

    public static T Instance => instance.Value;
}
