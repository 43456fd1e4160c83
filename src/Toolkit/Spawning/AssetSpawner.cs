namespace Brindle.Toolkit;

/// <summary>Makes copies of templates for one who knows only their paths, and tells him when they are there.</summary>
public sealed class AssetSpawner : Component
{
    public EventList<SceneObject> OnLoadingCompleted;

    /// <summary>What hangs below a parent lives as long as that does.</summary>
    public void LoadAsset(string addressableKey, bool isPersistent, SceneObject? parent) => Template.Load(addressableKey).Then(template =>
    {
        if (template == null) Log.Error($"{this}: there is no template '{addressableKey}'.");
        else if (this != null && (parent is null || parent != null)) Make(template, isPersistent, parent);
    });

    void Make(Template template, bool isPersistent, SceneObject? parent)
    {
        var item = template.Make(parent: parent);
        if (isPersistent && parent is null) item.Keep();
        OnLoadingCompleted.Raise(item);
    }
}
