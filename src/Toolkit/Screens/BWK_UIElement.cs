namespace Brindle.Toolkit;

public enum UIType { Popup, TextBox, Settings }
public enum CloseAction { Destroy, Close }

/// <summary>
/// The root of a popup or notice: fills its texts, pictures and buttons, and lets it come and go. It is open when it is made.
/// </summary>
public class BWK_UIElement : Component
{
    public UIType uiType;

    /// <summary>Higher ones stand before lower ones of the same kind.</summary>
    public int order;

    /// <summary>What slides and grows, and what fades; without them, its own object.</summary>
    public Place? AnimationObjectRect;
    public CanvasGroup? AnimationObjectCanvasGroup;

    /// <summary>What darkens the screen behind it.</summary>
    public CanvasGroup? DimGOCanvasGroup;

    /// <summary>Asks before it is destroyed: the first button of that template means yes, the second no. Notices never ask.</summary>
    public bool askForCloseConfirmation;
    public string confirmationTemplateName = "";
    public List<string> confirmationTexts = [];
    public List<Sprite> confirmationSprites = [];

    public List<Text> texts = [];
    public List<Image> images = [];
    public List<Button> buttons = [];

    /// <summary>These close it, or destroy it. Notices have none.</summary>
    public List<Button> closeButtons = [];
    public CloseAction closeAction;

    public AnimationOptions OpenAnimation = new(), CloseAnimation = new();

    /// <summary>Whether opening activates its object, and the end of closing deactivates it.</summary>
    public bool enableOnOpen = true, disableonClose = true;
    public EventList PreOpenAction, PostOpenAction, PreCloseAction, PostCloseAction;

    Vector2 home;                                       // where the panel stands when nothing moves
    Tween<float>? moving;
    (CanvasGroup Group, bool Interactable, bool Blocks)[] groups = [];       // as designed

    public bool IsOpen { get; private set; } = true;

    /// <summary>What it was spawned from, and under which tag.</summary>
    internal Template? Template { get; set; }
    internal string Tag { get; set; } = "";

    protected override void OnCreated()
    {
        if (uiType == UIType.TextBox) return;
        foreach (var button in closeButtons) button.OnClick += closeAction == CloseAction.Destroy ? Destroy : ForceClose;
    }

    // ---- Content

    public BWK_UIElement SetTexts(List<string> values)
    {
        foreach (var (text, value) in texts.Zip(values))
            if (text != null) text.Value = value;
        return this;
    }

    public BWK_UIElement SetSprites(List<Sprite> sprites)
    {
        foreach (var (image, sprite) in images.Zip(sprites))
            if (image != null) image.Sprite = sprite;
        return this;
    }

    /// <summary>What designers have wired to the buttons stays.</summary>
    public BWK_UIElement SetButtons(List<Action?> actions)
    {
        foreach (var (button, action) in buttons.Zip(actions))
        {
            if (button == null) continue;
            button.OnClick.Clear();
            if (action != null) button.OnClick += action;
        }
        return this;
    }

    public BWK_UIElement SetOrder(int value)
    {
        order = value;
        return this;
    }

    // ---- Coming and going

    public void Open()
    {
        if (IsOpen) return;
        IsOpen = true;
        PreOpenAction.Raise();
        if (enableOnOpen) Object.Active = true;
        Play(OpenAnimation, coming: true, PostOpenAction.Raise);
    }

    public void Close()
    {
        if (!IsOpen) return;
        IsOpen = false;
        PreCloseAction.Raise();
        Play(CloseAnimation, coming: false, () =>
        {
            PostCloseAction.Raise();
            if (disableonClose) Object.Active = false;
        });
    }

    /// <summary>Even if it is open.</summary>
    public void ForceOpen()
    {
        IsOpen = false;
        Open();
    }

    /// <summary>Even if it is closed.</summary>
    public void ForceClose()
    {
        IsOpen = true;
        Close();
    }

    /// <summary>Closed from the start.</summary>
    internal void Hide() => Object.Active = IsOpen = false;

    public void CloseTimer(float seconds) => Run(After(seconds, Close));
    public void DestroyTimer(float seconds) => Run(After(seconds, Destroy));

    static IEnumerator<Wait> After(float seconds, Action action)
    {
        yield return seconds;
        action();
    }

    /// <summary>Closes it for good with its object, once the player agrees.</summary>
    public void Destroy()
    {
        if (!askForCloseConfirmation || uiType == UIType.TextBox)
        {
            BWK_UISpawner.Destroy(this);
            return;
        }
        var question = BWK_UISpawner.Spawn(confirmationTemplateName, Object, "", open: true);
        question?.SetTexts(confirmationTexts).SetSprites(confirmationSprites).SetButtons([() =>
        {
            question.Destroy();
            BWK_UISpawner.Destroy(this);
        }, question.Destroy]);
    }

    internal void CloseForGood()
    {
        PostCloseAction += () => Object.Destroy();
        if (IsOpen) Close();
        else if (moving is not { Done: false }) Object.Destroy();
    }

    /// <summary>One tween moves all. Another one that is under way ends, and what it was to bring about doesn't happen.</summary>
    void Play(AnimationOptions how, bool coming, Action done)
    {
        Prepare();
        if (moving is { Done: false }) moving.Kill();
        else home = AnimationObjectRect!.At;
        Show(new(), 1, default);
        if (!how.Moves)
        {
            Answer(coming, coming);
            done();
            return;
        }
        Answer(false, coming);
        var away = coming ? -how.Way : how.Way;
        moving = Tween(() => 0f, there => Show(how, there, away), coming ? 1 : 0, how.time)
            .From(coming ? 0 : 1).After(how.delay).With(how.ease).InRealTime().Then(() =>
            {
                if (coming) Answer(true, true);
                done();
                AnimationObjectRect!.At = home;
            });
    }

    void Prepare()
    {
        if (groups.Length > 0) return;
        if (AnimationObjectCanvasGroup == null) AnimationObjectCanvasGroup = Get<CanvasGroup>() ?? Object.Add<CanvasGroup>();
        if (AnimationObjectRect == null) AnimationObjectRect = Get<Place>() ?? Object.Add<Place>();
        groups = [.. new[] { AnimationObjectCanvasGroup, DimGOCanvasGroup }.OfType<CanvasGroup>().Select(group => (group, group.Interactable, group.Blocks))];
    }

    /// <summary>From 0, gone, to 1, there. Some easings go beyond that on their way.</summary>
    void Show(AnimationOptions how, float there, Vector2 away)
    {
        AnimationObjectRect!.At = home + (how.slide ? away * (1 - there) : default);
        AnimationObjectRect.Object.LocalScale = new(how.zoom ? there : 1);
        var alpha = Math.Clamp(there, 0, 1);
        AnimationObjectCanvasGroup!.Alpha = how.fade ? alpha : 1;
        if (DimGOCanvasGroup != null) DimGOCanvasGroup.Alpha = alpha;
    }

    /// <summary>Whether it can be pressed, and whether it keeps presses from what lies behind it.</summary>
    void Answer(bool pressed, bool blocks)
    {
        foreach (var group in groups) (group.Group.Interactable, group.Group.Blocks) = (pressed && group.Interactable, blocks && group.Blocks);
    }
}
