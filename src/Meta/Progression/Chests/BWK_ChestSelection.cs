namespace Brindle.Meta;

/// <summary>
/// A window with some chests, of which the player opens a few. Then he sees what is in the others, and gets that as well for one video. A fresh
/// set lies there each time it is activated.
/// </summary>
public sealed class BWK_ChestSelection : Component
{
    /// <summary>Saved state goes by it.</summary>
    public string SystemName = "Selection";
    public BWK_ChestData[] ChestDatas;

    /// <summary>How many are free.</summary>
    public int maxSelectAmount = 3;

    /// <summary>Then the others are offered for a video.</summary>
    public bool offerOpenAllOnSelectionExhaust = true;

    /// <summary>Otherwise an unfinished set still lies there the next time.</summary>
    public bool resetAndOfferNewOnEnable = true;

    public SceneObject chestSlotsParent;
    public Template<ChestChoiceView> ChestTemplate;
    public Template<BWK_ChestContentUI> ChestContentTemplate;

    /// <summary>What the chests stand on, side by side and so many metres apart, to be seen in the round. Without it their pictures are.</summary>
    public Template<BWK_ChestOpeningAnimControl>? StageTemplate;
    public SceneObject? StagesParent;
    public float StageWidth = 1.5f;

    /// <summary>Shown while there is something to choose, and afterwards; the offer goes when it was taken.</summary>
    public SceneObject Choosing, Chosen, OpenAllOffer;

    /// <summary>Names, amounts and pictures of what was in one, and where it stands.</summary>
    public EventList<(List<string> names, List<int> amounts, List<Sprite> sprites), SceneObject> OnChestOpenEvent;
    public EventList<string> RVSuggestEvent;

    /// <summary>It was to offer a set, but there is none: what comes next can come.</summary>
    public EventList NothingEarnedEvent;
    public EventList OpenAllRVOfferEvent, ChestOpenedEvent, SelectionChestsSelectionOverEvent, OpenAllSuccesfulEvent;

    const float DropPause = .12f;

    sealed record Choice(ChestChoiceView View, BWK_ChestData Chest, List<Content> Contents, BWK_ChestOpeningAnimControl? Stage);

    readonly List<Choice> closed = [];
    int free;                                           // so many more can be opened

    string EarnedKey => SystemName + " Earned";

    /// <summary>The player has won a set, which waits for <see cref="Offer"/>, also over a restart.</summary>
    public void Earn() => Preferences.SetInt(EarnedKey, maxSelectAmount);

    public bool IsEarned => Preferences.Has(EarnedKey);

    public void Offer()
    {
        if (IsEarned) Object.Active = true;
        else NothingEarnedEvent.Raise();
    }

    protected override void OnEnabled()
    {
        if (resetAndOfferNewOnEnable || free == 0) ResetMultipleSelectionChest();
    }

    /// <summary>Lays out a fresh set.</summary>
    public void ResetMultipleSelectionChest()
    {
        foreach (var old in chestSlotsParent.Children) old.Destroy();
        closed.Clear();
        free = Math.Clamp(Preferences.GetInt(EarnedKey, maxSelectAmount), 1, ChestDatas.Length);            // it ends with the last one at the latest
        foreach (var old in StagesParent?.Children ?? []) old.Destroy();
        foreach (var (place, chest) in ChestDatas.Index()) LayOut(chest, place);
        Show(over: false);
    }

    void LayOut(BWK_ChestData chest, int place)
    {
        var choice = new Choice(ChestTemplate.Make(parent: chestSlotsParent), chest, chest.GetRandomContent(), StageTemplate?.Make(parent: StagesParent));
        choice.View.Chest.Sprite = chest.Closed;
        if (choice.Stage is { } stage)
        {
            choice.View.Chest.Enabled = choice.View.Press.Interactable = false;
            stage.Object.LocalPosition = new((place - (ChestDatas.Length - 1) / 2f) * StageWidth, 0, 0);
            stage.Initialize(chest);
            stage.Landed += () => choice.View.Press.Interactable = closed.Contains(choice) && free > 0;
            Run(Drop(stage, place * DropPause));
        }
        choice.View.Press.OnClick += () => Choose(choice);
        closed.Add(choice);
    }

    static IEnumerator<Wait> Drop(BWK_ChestOpeningAnimControl stage, float after)
    {
        yield return Wait.RealSeconds(after);
        stage.DropChest();
    }

    void Choose(Choice choice)
    {
        free--;
        if (free > 0) Preferences.SetInt(EarnedKey, free);
        else Preferences.Delete(EarnedKey);
        Reveal(choice);
        Open(choice);
        if (free > 0) return;
        foreach (var other in closed) Reveal(other);
        Show(over: true);
        SelectionChestsSelectionOverEvent.Raise();
        if (!OpenAllOffer.Active) return;
        RVSuggestEvent.Raise("OpenAllSuggested");
        OpenAllRVOfferEvent.Raise();
    }

    /// <summary>Opens as many as are free, for who doesn't care which.</summary>
    public void OpenAny()
    {
        while (free > 0) Choose(closed[0]);
    }

    void Show(bool over)
    {
        Choosing.Active = !over;
        Chosen.Active = over;
        OpenAllOffer.Active = offerOpenAllOnSelectionExhaust && closed.Count > 0;
    }

    void Reveal(Choice choice)
    {
        var button = choice.View.Press;
        (button.Interactable, button.Key) = (false, Key.None);
        foreach (var same in choice.Contents.GroupBy(content => content.Name))
        {
            var reward = ChestContentTemplate.Make(parent: choice.View.Rewards);
            reward.SetContent(same.Key, same.Sum(content => content.Amount), same.First().Sprite);
            reward.Get<Entrance>()?.From = choice.View.Chest.Object;
        }
    }

    void Open(Choice choice)
    {
        closed.Remove(choice);
        var chest = choice.View.Chest;
        chest.Sprite = choice.Chest.Open;
        if (choice.Stage == null) chest.Object.PunchScale(new(.12f, -.08f, 0), .3f).InRealTime();
        else choice.Stage.OpenChest();
        choice.View.Rays.Active = true;
        choice.View.Rewards.Get<CanvasGroup>()?.Alpha = 1;
        OnChestOpenEvent.Raise(Content.Bundle(choice.Contents), chest.Object);
        ChestOpenedEvent.Raise();
    }

    /// <summary>The video for the others was seen to its end.</summary>
    public void RVSuccesful()
    {
        foreach (var choice in closed.ToArray()) Open(choice);
        OpenAllOffer.Active = false;
        OpenAllSuccesfulEvent.Raise();
    }
}
