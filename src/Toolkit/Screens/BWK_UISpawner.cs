namespace Brindle.Toolkit;

/// <summary>Makes screen pieces from templates and keeps a list of them by tag.</summary>
public static class BWK_UISpawner
{
    static readonly PerRun<List<BWK_UIElement>> spawned = new(() => []);

    static List<BWK_UIElement> All
    {
        get
        {
            spawned.Value.RemoveAll(element => element == null);
            return spawned.Value;
        }
    }

    /// <summary>Null if there is no such template.</summary>
    public static BWK_UIElement? Spawn(string templateName, SceneObject? parent, string tag, bool open) =>
        Find(templateName) is { } template ? Spawn(template, parent, tag, open) : null;

    /// <summary>It stands before all others with that tag, but for those of higher order.</summary>
    public static BWK_UIElement Spawn(Template template, SceneObject? parent, string tag, bool open)
    {
        var copy = template.Make(parent: parent);
        if (copy.Get<BWK_UIElement>() is not { } element)
        {
            copy.DestroyNow();                          // nobody could close it
            throw new ArgumentException($"Template {template.Path} has no {nameof(BWK_UIElement)}.");
        }
        (element.Template, element.Tag) = (template, tag);
        All.Add(element);
        foreach (var other in GetspawnedUIsWithTag(tag).OrderBy(other => other.order)) other.Object.Index = int.MaxValue;
        if (open) element.ForceOpen();
        else element.Object.Active = false;
        return element;
    }

    internal static Template? Find(string templateName)
    {
        var template = Template.Find(templateName);
        if (template == null) Log.Error("Prefab not found: " + templateName);
        return template;
    }

    /// <summary>Closes it and destroys its object when that is done.</summary>
    public static void Destroy(BWK_UIElement element)
    {
        All.Remove(element);
        element.CloseForGood();
    }

    /// <summary>The first one that was made from that template.</summary>
    public static void Destroy(string templateName)
    {
        if (All.Find(element => element.Template!.Path == templateName) is { } found) Destroy(found);
    }

    public static void DestroyAllWithTag(string tag) => GetspawnedUIsWithTag(tag).ForEach(Destroy);
    public static void DestroyAll() => GetAllspawnedUIs().ForEach(Destroy);

    public static List<BWK_UIElement> GetspawnedUIsWithTag(string tag) => All.FindAll(element => element.Tag == tag);
    public static List<BWK_UIElement> GetAllspawnedUIs() => [.. All];
    public static List<SceneObject> GetAllSpawnedObjects() => All.ConvertAll(element => element.Object);
    public static List<SceneObject> GetSpawnedObjectsWithTag(string tag) => GetspawnedUIsWithTag(tag).ConvertAll(element => element.Object);

    /// <summary>Forgets the first one that was made from that template. It stays where it is.</summary>
    public static void RemoveFromSpawned(string templateName)
    {
        if (All.Find(element => element.Template!.Path == templateName) is { } found) spawned.Value.Remove(found);
    }
}
