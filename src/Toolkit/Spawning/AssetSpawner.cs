namespace Brindle.Toolkit;

/// <summary>Makes copies of templates for one who knows only their paths, and tells him when they are there. What isn't there is downloaded.</summary>
public sealed class AssetSpawner : Component
{
    /// <summary>Shown while something is downloaded, if that one is to be seen.</summary>
    public SceneObject? LoadingScreen, ObjectToCheck;

    /// <summary>Fills up meanwhile.</summary>
    public Image? Slider;
    public EventList<SceneObject> OnLoadingCompleted;

    /// <summary>What it has made, and what of that outlives the scene.</summary>
    public List<Template> loadedAssets { get; } = [];
    public List<Template> persistentAssets { get; } = [];

    /// <summary>What hangs below a parent lives as long as that does.</summary>
    public void LoadAsset(string addressableKey, bool isPersistent, SceneObject? parent)
    {
        Fetch("templates/" + addressableKey, _ => Take());

        void Take() => Template.Load(addressableKey).Then(template =>
        {
            if (template == null) Log.Error($"{this}: there is no template '{addressableKey}'.");
            else if (this != null && (parent is null || parent != null)) Make(template, isPersistent, parent);
        });
    }

    void Make(Template template, bool isPersistent, SceneObject? parent)
    {
        var item = template.Make(parent: parent);
        loadedAssets.Add(template);
        if (isPersistent && parent is null)
        {
            item.Keep();
            persistentAssets.Add(template);
        }
        OnLoadingCompleted.Raise(item);
    }

    /// <summary>For those who have no spawner.</summary>
    public static void LoadAssetStatic(string addressableKey, bool isPersistent, SceneObject? parent, Action<SceneObject>? callback)
    {
        Downloads.Fetch("templates/" + addressableKey).Then(Take);

        void Take() => Template.Load(addressableKey).Then(template =>
        {
            if (template?.Make(parent: parent) is { } item) callback?.Invoke(item);
        });
    }

    /// <summary>Loads a scene in place of the others, whose files may have to come first.</summary>
    public void LoadAsync(string scene) => Fetch("scenes/" + scene, download =>
    {
        Log.Say($"Scene Downloaded :{download.DownloadedBytes}");
        Run(LoadOperation(Scenes.Load(scene)));
    });

    /// <summary>Only the bar needs the spawner to be active until it is here.</summary>
    void Fetch(string address, Action<Download> then)
    {
        var download = Downloads.Fetch(address);
        download.Then(() =>
        {
            if (this == null) return;
            LoadingScreen?.Active = false;
            if (download.Succeeded) then(download);
            else Log.Error($"Failed to download dependencies. {download.Problem}");
        });
        if (Object.ActiveInScene) Run(DownloadOperation(download));
    }

    IEnumerator<Wait> DownloadOperation(Download download)
    {
        if (ObjectToCheck is { ActiveInScene: true }) LoadingScreen?.Active = true;
        while (!download.Done)
        {
            Slider?.Fill = download.Progress;
            yield return Wait.Frame;
        }
    }

    IEnumerator<Wait> LoadOperation(Load load)
    {
        while (!load.Done)
        {
            Slider?.Fill = load.Progress;
            yield return Wait.Frame;
        }
        Log.Say("Loading Completed !!!");
        LoadingScreen?.Active = false;
    }

    /// <summary>Forgets what only this scene needed.</summary>
    public void UnloadNonPersistentAssets()
    {
        foreach (var template in loadedAssets.Except(persistentAssets)) template.Forget();
        loadedAssets.Clear();
        loadedAssets.AddRange(persistentAssets);
    }
}
