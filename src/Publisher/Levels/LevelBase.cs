namespace QuillmoorGames;

/// <summary>A level that <see cref="LevelUtility"/> can bring in and take away again.</summary>
public abstract class LevelBase : Asset
{
    /// <summary>The first action is called when it is there; never, if there is no such level. The second one is called at once.</summary>
    public void Load(Action? onLoaded = null, Action? onLoading = null) => Load(there =>
    {
        if (there) onLoaded?.Invoke();
    }, onLoading);

    public void Unload(Action? onUnloaded = null, Action? onUnloading = null)
    {
        onUnloading?.Invoke();
        TakeAway(() => onUnloaded?.Invoke());
    }

    internal void Load(Action<bool> done, Action? onLoading)
    {
        onLoading?.Invoke();
        Bring(done);
    }

    /// <summary>Tells whether it is there.</summary>
    private protected abstract void Bring(Action<bool> done);
    private protected abstract void TakeAway(Action done);
}
