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

    /// <summary>It is only to be looked at, or doesn't pulse when it is pressed.</summary>
    public bool DisableButton, DisableButtonAnimation;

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

    /// <summary>The last skill that leads to it was learned.</summary>
    public EventList OnSkillUnlocked;
    public EventList<bool> OnSkillLockedStatusChanged, OnSkillCompletedStatusChanged;

    /// <summary>With the first item that is missing.</summary>
    public EventList<string> NotEnoughItemsEvent;

    /// <summary>Each item that was paid, for trees without an inventory.</summary>
    public EventList<string, int> RemoveItemsEvent;

    BWK_SkillTreeManager Tree => Object.GetAbove<BWK_SkillTreeManager>()!;
    IEnumerable<BWK_SkillData> Missing => Tree.Nodes.Where(node => node.ChildNodes.Contains(this)).Select(node => node._skillData).Where(skill => !skill._IsCompleted);

    bool IsLocked => Tree.Nodes.Any(node => node.ChildNodes.Contains(this)) ? Missing.Any() : _skillData._IsLocked;
    public bool IsAvailable => !_skillData._IsCompleted && !IsLocked;

    protected override void OnCreated()
    {
        UpdateTextAndSprite();
        foreach (var button in Buttons) button.OnClick += Press;
        foreach (var (item, amount) in _skillData._RequiredItems)
        {
            if (PriceTemplate?.Make(parent: Prices) is not { } price) break;
            price.GetBelow<Image>(inactive: true)!.Sprite = BWK_Inventory.Find(item)?.Icon;
            price.GetBelow<Text>(inactive: true)!.Value = $"{amount}";
        }
    }

    protected override void OnEnabled()
    {
        CheckMyStatus(false);
        SetButtonActivated(!DisableButton);
    }

    /// <summary>Lines lie below all nodes.</summary>
    protected override void OnStarted()
    {
        foreach (var child in ChildNodes)
        {
            var line = sliderTemplate.Make(parent: Object.Parent);
            line.Object.Index = 0;
            (line.mainNode, line.childNode) = (Get<Place>(), child.Get<Place>());
            line.Link();
            sliders.Add(line.slider);
        }
        SliderMoveNoAnim();
    }
}
