namespace Brindle.Meta;

// A chest on the screen: it takes a few knocks, then it gives what is in it.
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

    /// <summary>Instead of a screen here, somebody else shows what was in it, and pays it.</summary>
    public bool useExternalAnimForChestOpening;
    public EventList<(List<string> names, List<int> amounts, List<Sprite> sprites), SceneObject> ChestContentsForExternalAnim;

    /// <summary>It has landed; its last knock came; its lid is up.</summary>
    public EventList ChestDroppedEvent, MultipleClicksChestOpenedEvent, ChestOpenedEvent;

    /// <summary>How many knocks it has had, and how many it takes.</summary>
    public EventList<int, int> MultipleClickChestClickedEvent;

    /// <summary>Who leaves before it is open finds it here again, and also one that he was offered.</summary>
    protected override void OnStarted()
    {
        if (Find(OpeningKey) is { } chest) Open(Preferences.GetInt(WholeKey) == 1 ? chest.Whole() : chest);
        if (Find(OfferedKey) is { } offered) CheckSlotsAndTryToAssign(offered, askToOpenIfNoSlotFound: true);
    }

    string OpeningKey => Key("Opening");
    string WholeKey => Key("Opening whole");
    string OfferedKey => Key("Offered");

    internal void Open(BWK_ChestData chest)
    {
        if (!useExternalAnimForChestOpening && chestOpeningAnimTemplate is { } template)
        {
            Preferences.SetInt(OpeningKey, chest.chestID);
            Preferences.SetInt(WholeKey, chest.IsDrawn ? 0 : 1);
            PlayInternalChestOpenAnim(chest, template.Make(parent: chestOpeningAnimTemplateParent));
            return;
        }
        Preferences.Delete(OpeningKey);
        (useExternalAnimForChestOpening ? ChestContentsForExternalAnim : OnChestOpenEvent).Raise(Content.Bundle(chest.GetRandomContent()), chestOpeningAnimTemplateParent);
    }

    void PlayInternalChestOpenAnim(BWK_ChestData chest, ChestOpeningView screen)
    {
        var (stage, drawn, clicks, ready, held) = (screen.Stage, chest.GetRandomContent(), 0, double.MaxValue, false);
        var needed = Math.Clamp(constantMultipleClicksToOpen ? constantMultipleClicksnNeeded : drawn.Count, 1, maxClicksToOpen);
        screen.Chest.Sprite = chest.Closed;
        screen.Chest.Object.Active = chest.Model == null;
        screen.Name.Value = chest.chestName;
        chest.ShowRarity(screen.Rarity);
        Slider[] marks = [.. Enumerable.Range(0, needed).Select(_ => screen.KnockMark.Make(parent: screen.Knocks))];
        stage.Initialize(chest);
        stage.Landed += () =>
        {
            ready = Time.Real;
            ChestDroppedEvent.Raise();
            if (clicks == needed - 1) stage.ChestReadyToOpen();
        };
        stage.Opened += () =>
        {
            screen.Chest.Sprite = chest.Open;
            GiveRewards(drawn, screen);
        };
        stage.DropChest();
        screen.Knock.OnClick += Knock;
        screen.Knock.OnPress += () => held = true;
        screen.Knock.OnRelease += () => held = false;
        screen.Skip.OnClick += () =>
        {
            if (clicks < needed) OpenNow();
        };
        Run(Holding());

        void Knock()
        {
            if (clicks >= needed || Time.Real < ready) return;
            ready = Time.Real + clickDelay;
            marks[clicks++].SlideTo(1, ChestTurnUIBarAnimSpeed).InRealTime();
            MultipleClickChestClickedEvent.Raise(clicks, needed);
            if (clicks == needed) OpenNow();
            else stage.TurnChestAround(clicks);
            if (clicks == needed - 1) stage.ChestReadyToOpen();
        }

        void OpenNow()
        {
            clicks = needed;
            foreach (var part in screen.Closed) part.Active = false;
            MultipleClicksChestOpenedEvent.Raise();
            stage.OpenChest();
        }

        IEnumerator<Wait> Holding()
        {
            for (; clicks < needed; held &= screen.Knock.Object.ActiveInScene)
            {
                if (held) Knock();
                yield return Wait.EndOfFrame;
            }
        }
    }
}
