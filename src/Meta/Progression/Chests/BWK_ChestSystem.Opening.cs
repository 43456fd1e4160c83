namespace Brindle.Meta;

// How chests are opened, and what comes of it. What is seen of that is up to ChestOpeningView.
public sealed partial class BWK_ChestSystem
{
    public SceneObject chestOpeningAnimTemplateParent;

    /// <summary>Without one a chest gives at once what is in it.</summary>
    public Template<ChestOpeningView>? chestOpeningAnimTemplate;

    /// <summary>Knocks that it takes: one for each reward, or always the same number.</summary>
    public bool constantMultipleClicksToOpen;
    public int constantMultipleClicksnNeeded = 3, maxClicksToOpen = 10;

    /// <summary>From one knock to the next. Whoever holds the button goes on knocking.</summary>
    public float clickDelay = .25f;

    /// <summary>Seconds in which the mark of a knock fills up.</summary>
    public float ChestTurnUIBarAnimSpeed = .5f;

    /// <summary>How rewards fly out. The delay lies between two of them.</summary>
    public JumpAnimOptions rewardsAnimJumpAnimOptions = new();

    /// <summary>How each one swells when it lands.</summary>
    public AnimOptions rewardsAnimScaleAnimOptions = new();

    /// <summary>When the last one has landed the chest steps back, and the rewards come forward.</summary>
    public bool moveCameraAfterRewardAnim;
    public Vector3 cameraMoveDirection = new(0, 0, 1), rewardsScale = new(1.1f);
    public AnimOptions cameraMoveAnimOptions = new(), rewardsScaleAnimOptions = new();

    /// <summary>It has landed; its last knock came; its lid is up.</summary>
    public EventList ChestDroppedEvent, MultipleClicksChestOpenedEvent, ChestOpenedEvent;

    /// <summary>How many knocks it has had, and how many it takes.</summary>
    public EventList<int, int> MultipleClickChestClickedEvent;

    /// <summary>A reward takes off, and a reward has landed.</summary>
    public EventList RewardsGivenStartEvent, ARewardIsSpawnedEvent;

    /// <summary>Names, amounts and pictures of what was in it, and where it stands.</summary>
    public EventList<(List<string> names, List<int> amounts, List<Sprite> sprites), SceneObject> OnChestOpenEvent;

    /// <summary>Instead of a screen here, somebody else shows what was in it, and pays it.</summary>
    public bool useExternalAnimForChestOpening;
    public EventList<(List<string> names, List<int> amounts, List<Sprite> sprites), SceneObject> ChestContentsForExternalAnim;

    ChestOpeningView? opening;

    /// <summary>One at a time: nothing else is offered meanwhile.</summary>
    internal bool IsOpening => opening != null;

    string OpeningKey => Key("Opening");
    string WholeKey => Key("Opening whole");

    /// <summary>Who leaves before it is open finds it here again.</summary>
    protected override void OnStarted()
    {
        if (Find(OpeningKey) is { } chest) Open(Preferences.GetInt(WholeKey) == 1 ? chest.Whole() : chest);
        LoadUnplaced();
    }

    internal void Open(BWK_ChestData chest, bool seen = true, bool byItself = false)
    {
        DestroySpawnedRVOfferScreen();
        if (seen && !useExternalAnimForChestOpening && chestOpeningAnimTemplate is { } template)
        {
            Preferences.SetInt(OpeningKey, chest.chestID);
            Preferences.SetInt(WholeKey, chest.IsDrawn ? 0 : 1);
            opening = template.Make(parent: chestOpeningAnimTemplateParent);
            opening.Begin(this, chest, byItself);
            return;
        }
        Preferences.Delete(OpeningKey);
        (useExternalAnimForChestOpening ? ChestContentsForExternalAnim : OnChestOpenEvent).Raise(Content.Bundle(chest.GetRandomContent()), chestOpeningAnimTemplateParent);
    }

    /// <summary>Its lid is up. That pays at once, so that nobody loses anything by leaving, and a video pays once more.</summary>
    internal void GiveRewards(List<Content> contents, SceneObject from)
    {
        Preferences.Delete(OpeningKey);
        OnChestOpenEvent.Raise(Content.Bundle(contents), from);
        ChestOpenedEvent.Raise();
        onVideo = () =>
        {
            OnChestOpenEvent.Raise(Content.Bundle(contents), from);
            FinishOpening();
        };
    }

    internal void FinishOpening()
    {
        opening?.Object.Destroy();
        (opening, onVideo) = (null, null);
        OfferUnplaced();
    }
}
