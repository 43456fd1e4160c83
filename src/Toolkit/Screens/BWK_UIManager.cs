namespace Brindle.Toolkit;

/// <summary>Shows popups, which the caller fills, notices, which go by themselves, and the settings menu.</summary>
public sealed partial class BWK_UIManager : Component
{
    /// <summary>Where pieces stand for which the caller names nothing; without them, its own object.</summary>
    public SceneObject? defaultPopupParent, defaultTextBoxParent;

    /// <summary>How many notices are shown at a time, if they don't come from the pool.</summary>
    public int maxTextBoxLimit = 5;

    /// <summary>Keeps notices for the next time instead of destroying them.</summary>
    public bool poolTextBoxes;

    /// <summary>What is pooled in advance, how many of each, and whether more are made when none is free.</summary>
    public List<Template> textBoxTemplates = [];

    /// <summary>The same by their paths, if there are none above.</summary>
    public List<string> textBoxNames = [];
    public int textBoxPoolSize = 5;
    public bool expandPoolSize;

    public EventList<SceneObject> PopupSpawnedEvent, TextBoxSpawnedEvent;

    readonly List<BWK_UIElement> textBoxes = [];        // pooled, or shown

    protected override void OnCreated()
    {
        settingsManager.Initialize();
        if (!poolTextBoxes) return;
        foreach (var template in textBoxTemplates.Count > 0 ? textBoxTemplates : textBoxNames.ConvertAll(BWK_UISpawner.Find).OfType<Template>())
            for (var i = 0; i < textBoxPoolSize; i++) AddToPool(template);
    }

    public void SpawnPopupWithName((string popupName, SceneObject? parent, Vector3 position, bool open) info,
        (List<string> texts, List<Sprite> sprites, List<Action?> actions) content)
    {
        if (BWK_UISpawner.Find(info.popupName) is { } template) SpawnPopupWithTemplate((template, info.parent, info.position, info.open), content);
    }

    public void SpawnPopupWithTemplate((Template popup, SceneObject? parent, Vector3 position, bool open) info,
        (List<string> texts, List<Sprite> sprites, List<Action?> actions) content)
    {
        var popup = BWK_UISpawner.Spawn(info.popup, Parent(info.parent, defaultPopupParent), "Popup", open: false);
        popup.SetButtons(content.actions).SetTexts(content.texts).SetSprites(content.sprites);
        Put(popup, info.position);
        if (info.open) Show(popup);
        PopupSpawnedEvent.Raise(popup.Object);
    }

    /// <summary>Shows a notice for so many seconds.</summary>
    public void SpawnTextboxWithName((string textBoxName, SceneObject? parent, Vector3 position) info,
        (List<string> texts, List<Sprite> sprites) content, float time)
    {
        if (BWK_UISpawner.Find(info.textBoxName) is { } template) SpawnTextboxWithTemplate((template, info.parent, info.position), content, time);
    }

    /// <inheritdoc cref="SpawnTextboxWithName"/>
    public void SpawnTextboxWithTemplate((Template textBox, SceneObject? parent, Vector3 position) info,
        (List<string> texts, List<Sprite> sprites) content, float time)
    {
        textBoxes.RemoveAll(gone => gone == null);
        if ((poolTextBoxes ? FromPool(info.textBox) : Fresh(info.textBox, info.parent)) is not { } box)
        {
            Log.Warn("Max TextBox limit reached");
            return;
        }
        box.SetTexts(content.texts).SetSprites(content.sprites);
        Put(box, info.position);
        Show(box);
        if (poolTextBoxes) box.CloseTimer(time);
        else box.DestroyTimer(time);
        TextBoxSpawnedEvent.Raise(box.Object);
    }

    BWK_UIElement? Fresh(Template template, SceneObject? parent) => textBoxes.Count < maxTextBoxLimit ? Add(template, parent) : null;

    BWK_UIElement? FromPool(Template template) =>
        textBoxes.Find(box => box.Template == template && !box.Object.Active) ?? (expandPoolSize ? AddToPool(template) : null);

    BWK_UIElement AddToPool(Template template)
    {
        var box = Add(template, null);
        box.PostCloseAction += () => box.Object.Active = false;
        return box;
    }

    BWK_UIElement Add(Template template, SceneObject? parent)
    {
        var box = BWK_UISpawner.Spawn(template, Parent(parent, defaultTextBoxParent), "TextBox", open: false);
        textBoxes.Add(box);
        return box;
    }

    SceneObject Parent(SceneObject? asked, SceneObject? usual) => asked != null ? asked : usual != null ? usual : Object;

    static void Put(BWK_UIElement element, Vector3 position) =>
        (element.Get<Place>() ?? element.Object.Add<Place>()).At = new(position.X, position.Y);

    static void Show(BWK_UIElement element)
    {
        element.Object.Active = true;
        element.ForceOpen();
    }
}
