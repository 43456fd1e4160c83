namespace Brindle.Meta;

/// <summary>A skill on the screen. It opens when all that lead to it are learned, and is learned for what it costs.</summary>
public sealed partial class BWK_NodeSetting : Component
{
    public BWK_SkillData _skillData;

    /// <summary>The skills that follow it.</summary>
    public List<BWK_NodeSetting> ChildNodes = [];

    // ---- How it looks
    public Text[] _NameText = [];
    public Image[] _Sprites = [];

    /// <summary>One of them is shown: while it is locked, while it can be learned, and afterwards.</summary>
    public List<SceneObject> VisibilityStatus;

    /// <summary>Any of them opens it.</summary>
    public List<Button> Buttons = [];

    /// <summary>For each item that it costs, with a picture and a text, and where they stand.</summary>
    public Template? PriceTemplate;
    public SceneObject? Prices;

    /// <summary>The line to each skill that follows, and the seconds in which it fills.</summary>
    public Template<BWK_NodeSlider> sliderTemplate;
    public float SliderAnimDuration = .5f;

    /// <summary>Its pulse when it is pressed or opens: the seconds of each half, and by how much it grows.</summary>
    public float ButtonAnimationDuration = .1f, ButtonAnimationScale = .2f;
    public Ease ButtonAnimationEase = Ease.BackOut;

    // ---- Popups, by their templates; an empty name shows none. Texts: name, message (or else the description), and what it takes
    public string LockPopUpName = "", CompletedPopUpName = "", PurchaseAreYouSurePopupName = "", NotEnoughItemsPopupName = "";
    public string CompletedText = "It is completed", AreYouSurePopupText = "Are you sure to unlock this skill?", NotEnoughItemsPopupText = "Not enough items";

    // ---- News
    public EventList OnLockedClickEvent, OnCompletedClickEvent, OnUnlockedClickEvent, OnSkillCompleted;
    public EventList<bool> OnSkillLockedStatusChanged, OnSkillCompletedStatusChanged;

    /// <summary>With the first item that is missing.</summary>
    public EventList<string> NotEnoughItemsEvent;

    const int Locked = 0, Available = 1, Completed = 2;

    readonly List<Slider> sliders = [];
    Tween<Vector3>? pulse;

    BWK_SkillTreeManager Tree => Object.GetAbove<BWK_SkillTreeManager>()!;
    IEnumerable<BWK_SkillData> Missing => Tree.Nodes.Where(node => node.ChildNodes.Contains(this)).Select(node => node._skillData).Where(skill => !skill._IsCompleted);

    bool IsLocked => Tree.Nodes.Any(node => node.ChildNodes.Contains(this)) ? Missing.Any() : _skillData._IsLocked;
    public bool IsAvailable => !_skillData._IsCompleted && !IsLocked;

    protected override void OnCreated()
    {
        foreach (var text in _NameText) text.Value = _skillData.name;
        foreach (var image in _Sprites) image.Sprite = _skillData.Icon;
        foreach (var button in Buttons) button.OnClick += Press;
        foreach (var (item, amount) in _skillData._RequiredItems)
        {
            if (PriceTemplate?.Make(parent: Prices) is not { } price) break;
            price.GetBelow<Image>(inactive: true)!.Sprite = BWK_Inventory.Find(item)?.Icon;
            price.GetBelow<Text>(inactive: true)!.Value = $"{amount}";
        }
    }

    protected override void OnEnabled() => CheckMyStatus(false);

    /// <summary>Lines lie below all nodes.</summary>
    protected override void OnStarted()
    {
        foreach (var child in ChildNodes)
        {
            var line = sliderTemplate.Make(parent: Object.Parent);
            line.Object.Index = 0;
            line.Link(Get<Place>()!, child.Get<Place>()!);
            line.slider.Value = _skillData._IsCompleted ? 1 : 0;
            sliders.Add(line.slider);
        }
    }

    public void SetButtonActivated(bool value)
    {
        foreach (var button in Buttons) button.Interactable = value;
    }

    /// <summary>Shows how things stand. Animated, it lights the way to those that follow, and they open.</summary>
    public void CheckMyStatus(bool Anim)
    {
        OnSkillLockedStatusChanged.Raise(IsLocked);
        Show(_skillData._IsCompleted ? Completed : IsLocked ? Locked : Available);
        if (Anim && IsAvailable) ButtonClickAnimation();
        if (Anim && _skillData._IsCompleted) Run(Lead(SliderAnimDuration));
        else foreach (var slider in sliders) slider.Value = _skillData._IsCompleted ? 1 : 0;
    }

    void Show(int look)
    {
        foreach (var (i, item) in VisibilityStatus.Index()) item.Active = i == look;
    }

    IEnumerator<Wait> Lead(float seconds)
    {
        foreach (var slider in sliders) slider.SlideTo(1, seconds);
        yield return seconds;
        foreach (var child in ChildNodes) child.CheckMyStatus(true);
    }

    /// <summary>As if it was learned now.</summary>
    internal IEnumerator<Wait> Replay(float delay, float seconds)
    {
        yield return Wait.EndOfFrame;                   // when the lines are there
        Show(Available);
        foreach (var child in ChildNodes) child.Show(Locked);
        foreach (var slider in sliders) slider.Value = 0;
        yield return delay;
        Show(Completed);
        yield return Run(Lead(seconds));
    }

    public void ButtonClickAnimation()
    {
        pulse?.Kill();
        pulse = Object.ScaleTo(new(1 + ButtonAnimationScale), ButtonAnimationDuration).From(Vector3.One).With(ButtonAnimationEase).Repeat(2, Loops.BackAndForth);
    }
}
