namespace Brindle.Meta;

// A chest on the screen: it takes a few knocks, then it gives what is in it.
public sealed partial class BWK_ChestSystem
{
    public SceneObject chestOpeningAnimTemplateParent;
    public Template<ChestOpeningView> chestOpeningAnimTemplate;

    /// <summary>Knocks that it takes, and seconds from one to the next.</summary>
    public int constantMultipleClicksnNeeded = 3;
    public float clickDelay = .25f;

    /// <summary>Names, amounts and pictures of what was in it, and where it stands.</summary>
    public EventList<(List<string> names, List<int> amounts, List<Sprite> sprites), SceneObject> OnChestOpenEvent;
    public EventList ChestDroppedEvent, MultipleClickChestClickedEvent, ChestOpenedEvent;

    const float RewardPause = .2f;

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
        Preferences.SetInt(OpeningKey, chest.chestID);
        var (screen, picture) = (chestOpeningAnimTemplate.Make(parent: chestOpeningAnimTemplateParent), chest.chestStateSprites);
        var (drawn, clicks, ready) = (chest.Draw(), 0, Time.Real + clickDelay);
        screen.Chest.Sprite = picture[0];
        screen.Name.Value = chest.chestName;
        screen.Knocks.Max = constantMultipleClicksnNeeded;
        ChestDroppedEvent.Raise();
        screen.Knock.OnClick += () =>
        {
            if (clicks >= constantMultipleClicksnNeeded || Time.Real < ready) return;
            ready = Time.Real + clickDelay;
            screen.Knocks.SlideTo(++clicks, clickDelay).InRealTime();
            screen.Chest.Object.PunchScale(new(.12f, -.08f, 0), .3f).InRealTime();
            MultipleClickChestClickedEvent.Raise();
            if (clicks < constantMultipleClicksnNeeded) return;
            screen.Chest.Sprite = picture[2];
            GiveRewards(drawn, screen);
        };
    }

    /// <summary>They are paid at once, so that nobody loses them by leaving.</summary>
    void GiveRewards(List<Content> contents, ChestOpeningView screen)
    {
        Preferences.Delete(OpeningKey);
        foreach (var part in screen.Closed) part.Active = false;
        foreach (var part in screen.Opened) part.Active = true;
        foreach (var (i, content) in contents.Index())
        {
            var reward = ChestContentTemplate.Make(parent: screen.Rewards);
            reward.SetContent(content, null);
            reward.Get<Entrance>()?.Delay = i * RewardPause;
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
