namespace Brindle.Meta;

// A chest on the screen: it takes a few knocks, then it gives what is in it.
public sealed partial class BWK_ChestSystem
{
    public SceneObject chestOpeningAnimTemplateParent;
    public Template<ChestOpeningView> chestOpeningAnimTemplate;

    /// <summary>Knocks that it takes: one for each reward, or always the same number.</summary>
    public bool constantMultipleClicksToOpen;
    public int constantMultipleClicksnNeeded = 3, maxClicksToOpen = 10;

    /// <summary>From one knock to the next. Whoever holds the button goes on knocking.</summary>
    public float clickDelay = .25f;

    /// <summary>Names, amounts and pictures of what was in it, and where it stands.</summary>
    public EventList<(List<string> names, List<int> amounts, List<Sprite> sprites), SceneObject> OnChestOpenEvent;

    /// <summary>Instead of a screen here, somebody else shows what was in it, and pays it.</summary>
    public bool useExternalAnimForChestOpening;
    public EventList<(List<string> names, List<int> amounts, List<Sprite> sprites), SceneObject> ChestContentsForExternalAnim;
    public EventList ChestDroppedEvent, MultipleClickChestClickedEvent, ChestOpenedEvent;

    const float RewardPause = .25f, RewardFlight = .6f;

    /// <summary>Who leaves before it is open finds it here again, and also one that he was offered.</summary>
    protected override void OnStarted()
    {
        if (Find(OpeningKey) is { } chest) Open(chest);
        if (Find(OfferedKey) is { } offered) DropChest(offered);
    }

    string OpeningKey => Key("Opening");
    string OfferedKey => Key("Offered");

    internal void Open(BWK_ChestData chest)
    {
        if (useExternalAnimForChestOpening)
        {
            Preferences.Delete(OpeningKey);
            ChestContentsForExternalAnim.Raise(Content.Bundle(chest.Draw()), chestOpeningAnimTemplateParent);
            return;
        }
        Preferences.SetInt(OpeningKey, chest.chestID);
        var screen = chestOpeningAnimTemplate.Make(parent: chestOpeningAnimTemplateParent);
        var (stage, drawn, clicks, ready, held) = (screen.Stage, chest.Draw(), 0, double.MaxValue, false);
        var needed = constantMultipleClicksToOpen ? constantMultipleClicksnNeeded : Math.Clamp(drawn.Count, 1, maxClicksToOpen);
        screen.Chest.Sprite = chest.chestStateSprites[0];
        screen.Chest.Object.Active = chest.Model == null;
        screen.Name.Value = chest.chestName;
        chest.ShowRarity(screen.Rarity);
        screen.Knocks.Max = needed;
        stage.Initialize(chest);
        stage.Landed += () =>
        {
            ready = Time.Real;
            ChestDroppedEvent.Raise();
        };
        stage.Opened += () =>
        {
            screen.Chest.Sprite = chest.chestStateSprites[2];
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
            screen.Knocks.SlideTo(++clicks, clickDelay).InRealTime();
            MultipleClickChestClickedEvent.Raise();
            if (clicks == needed) OpenNow();
            else stage.TurnChestAround(clicks);
        }

        void OpenNow()
        {
            clicks = needed;
            foreach (var part in screen.Closed) part.Active = false;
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

    /// <summary>They are paid at once, so that nobody loses them by leaving.</summary>
    void GiveRewards(List<Content> contents, ChestOpeningView screen)
    {
        Preferences.Delete(OpeningKey);
        foreach (var part in screen.Opened) part.Active = true;
        foreach (var (i, content) in contents.Index())
        {
            var reward = ChestContentTemplate.Make(parent: screen.Rewards);
            reward.SetContent(content, null);
            if (reward.Get<Entrance>() is { } entrance) (entrance.From, entrance.Delay, entrance.Seconds) = (screen.Chest.Object, i * RewardPause, RewardFlight);
        }
        Pay(contents, screen);
        ChestOpenedEvent.Raise();
        onVideo = () =>
        {
            Pay(contents, screen);
            screen.Object.Destroy();
        };
        screen.Done.OnClick += () =>
        {
            onVideo = null;
            screen.Object.Destroy();
        };
    }

    void Pay(List<Content> contents, ChestOpeningView screen) => OnChestOpenEvent.Raise(Content.Bundle(contents), screen.Chest.Object);
}
