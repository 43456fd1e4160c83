/*
 * Makes the quest window from templates and fills it from the quests' state. CreateQuestWindow
 * opens it, and each Refresh destroys the cards and prizes and makes them anew, so what a card
 * shows is set once, in CreateQuest. QuestWindowTemp is null while no window is open; Refresh and
 * ShowTimeLeft then do nothing, so the quest logic can call them at any time. Buttons hold the
 * index of a quest's type, not the quest itself, which is why the window that offers more for a
 * video is closed when new quests are selected.
 */
namespace Brindle.Meta;

// Its window, made of templates: a card for each quest, and the rewards for having claimed so many.
public sealed partial class DailyQuestManager
{
    public SceneObject QuestWindowParent;
    public Template<QuestWindowView> QuestWindow;
    public Template<QuestView> QuestTemplate;
    public Template<QuestRewardView> QuestPrizeTemplate;
    public Template<QuestDoubleView>? MultiplierWindow;
    public Template<QuestExtraView>? ProgressPrizeTemplate;

    /// <summary>The window's second button leads there.</summary>
    public DailyQuestManager? OpenNextQuest;

    /// <summary>Seconds from one card's entrance to the next.</summary>
    public float _QuestSpawnDelay = .05f;

    /// <summary>Asks for a description in the player's language, by the quest's name. <see cref="GetLocalizationReturnValue"/> answers at once, or it stays as it is.</summary>
    public bool TranslateRequest;
    public EventList<string, Text> GetLocalizationEvent;

    const float SwitchPause = .5f;

    static readonly Color Taken = new(.5f, .5f, .5f);

    readonly List<QuestView> cards = [];
    readonly List<QuestExtraView> prizes = [];
    QuestWindowView? QuestWindowTemp;
    QuestDoubleView? TempMultiplierWindow;
    string CurrentTranslated = "";
    /// <summary>
    /// The whole seconds last written to the window, so that the text is set once a second and not
    /// in each frame.
    /// </summary>
    int secondsShown;

    /// <summary>Leads a button here, once however often it is told to.</summary>
    public void SetDailyQuestButton(Button button)
    {
        // Removing a handler that isn't there does nothing, so the first call works like the later
        // ones.
        button.OnClick -= CreateQuestWindow;
        button.OnClick += CreateQuestWindow;
    }

    public void CreateQuestWindow()
    {
        if (QuestWindowTemp != null) return;
        var window = QuestWindowTemp = QuestWindow.Make(parent: QuestWindowParent);
        // No time left matches -1, so the next frame writes the text of the new window.
        secondsShown = -1;
        window.Extra.Active = Progress_Reward;
        window.Close.OnClick += () => CloseWindow(window, 0);
        window.Other.Object.Active = OpenNextQuest != null;
        window.OtherReady.Active = OpenNextQuest is { HasSomethingToClaim: true };
        window.Other.OnClick += () =>
        {
            CloseWindow(window, SwitchPause);
            OpenNextQuest!.CreateQuestWindow();
        };
        // Has to come after QuestWindowTemp is set, or Refresh would return at once and leave the
        // window empty.
        Refresh(opening: true);
        Report(DailyQuestOpenEventName);
    }

    void CloseWindow(QuestWindowView window, float after)
    {
        // A window that lingers for SwitchPause can still be clicked. It is no longer the current
        // one, so it can't close a newer window or report twice.
        if (QuestWindowTemp != window) return;
        QuestWindowTemp = null;
        // The lists are only emptied, without Clear, which would destroy the cards at once while
        // their window still lingers.
        cards.Clear();
        prizes.Clear();
        window.Object.Destroy(after);
        DestroyMultiplierWindow();
        Report(DailyQuestCloseEventName);
    }

    void ShowTimeLeft()
    {
        if (QuestWindowTemp == null) return;
        var left = endTime - Time.Utc;
        if ((int)left.TotalSeconds == secondsShown) return;
        secondsShown = (int)left.TotalSeconds;
        QuestWindowTemp.TimeLeft.Value = FormatTimeLeft(left);
    }

    public static string FormatTimeLeft(TimeSpan left) => BWK_Utility.Clock((int)left.TotalSeconds);

    void Refresh(bool opening = false)
    {
        if (QuestWindowTemp == null) return;
        Clear(cards);
        // The position in SelectedQuestList is also the index in _typeDailyQuests, and it sets the
        // card's turn to come in.
        for (var type = 0; type < SelectedQuestList.Count; type++) cards.Add(CreateQuest(type, QuestWindowTemp.Quests, opening));
        ProgressRewardUpdate();
    }

    static void Clear<T>(List<T> items) where T : Component
    {
        foreach (var item in items) item.Object.Destroy();
        items.Clear();
    }

    // ---- Quests

    QuestView CreateQuest(int type, SceneObject parent, bool comesIn)
    {
        var (card, quest) = (QuestTemplate.Make(parent: parent), ActiveOf(type));
        // On opening, the third card waits 2 * .05 = .1 seconds. On a later rebuild delay and
        // duration are 0, or the entrances would play again with each step of progress.
        if (card.Get<Entrance>() is { } entrance) (entrance.Delay, entrance.Seconds) = comesIn ? (type * _QuestSpawnDelay, entrance.Seconds) : (0, 0);
        CreatePrizeStats(quest.RewardDatas, card.Rewards, times: 1);
        // The number is put in after translation, so translated texts can hold the placeholder
        // too.
        card.Task.Value = Describe(quest, card.Task).Replace("{TaskNumber}", $"{quest.TaskNumber}");

        // The count goes on after the quest is done: 7 of 5 is shown as 5/5.
        var progress = Math.Min(quest.CurrentTaskNumber, quest.TaskNumber);
        card.Number.Value = $"{progress}/{quest.TaskNumber}";
        (card.Bar.Max, card.Bar.Value) = (quest.TaskNumber, progress);
        card.Progress.Active = !quest.IsDone;

        var claim = card.Claim;
        claim.Object.Active = quest.CanBeClaimed;
        claim.OnClick += () =>
        {
            // A card with its own Double button has already made the offer, so its Claim gives the
            // single reward directly.
            if (quests_reward_multiplier_rv && card.Double == null) CreateMultiplierWindow(type, claim.Position);
            else Claim(type, claim.Position);
        };
        card.Double?.Object.Active = quests_reward_multiplier_rv && quest.CanBeClaimed;
        card.Double?.OnClick += () => AskToMultiply(type, claim.Position);
        card.Claimed.Active = quest._Claimed;
        card.Another.Object.Active = quest._Claimed && NewQuestOfferAfterClaimed;
        card.Another.OnClick += () => AskToReplace(type);
        return card;
    }

    string Describe(QuestDatas quest, Text text)
    {
        // The quest's own text is set first and stays if no listener answers. An answer counts
        // only while the event is being raised: one that comes later is overwritten by the next
        // call.
        CurrentTranslated = quest.Description;
        if (TranslateRequest) GetLocalizationEvent.Raise(quest.QuestName, text);
        return CurrentTranslated;
    }

    public void GetLocalizationReturnValue(string value) => CurrentTranslated = value;

    void CreatePrizeStats(List<RewardData> rewards, SceneObject parent, int times)
    {
        foreach (var reward in rewards) Show(reward, reward.RewardNumber * times, QuestPrizeTemplate.Make(parent: parent));
    }

    /// <summary>
    /// Serves quests' rewards and progress rewards alike, since QuestExtraView is a
    /// QuestRewardView.
    /// </summary>
    static void Show(RewardData reward, int amount, QuestRewardView item)
    {
        item.Amount.Value = $"{amount}";
        item.Name.Value = reward.RewardName;
        item.Icon.Sprite = reward.RewardImage;
    }

    // ---- More for a video

    void CreateMultiplierWindow(int type, Vector3 at)
    {
        if (TempMultiplierWindow != null) return;
        // MultiplierWindow must be set wherever multiplied rewards are on and the cards have no
        // Double button.
        var window = TempMultiplierWindow = MultiplierWindow!.Make(parent: QuestWindowParent);
        CreatePrizeStats(ActiveOf(type).RewardDatas, window.Once, times: 1);
        CreatePrizeStats(ActiveOf(type).RewardDatas, window.More, RewardMultiplierValue);
        window.Claim.OnClick += () =>
        {
            DestroyMultiplierWindow();
            Claim(type, at);
        };
        window.Video.OnClick += () => AskToMultiply(type, at);
        window.Close.OnClick += DestroyMultiplierWindow;
    }

    void DestroyMultiplierWindow()
    {
        // May be called with no such window open, as CloseWindow and SelectDailyQuest do.
        if (TempMultiplierWindow != null) TempMultiplierWindow.Object.Destroy();
        TempMultiplierWindow = null;
    }

    // ---- For each claimed quest

    void ProgressRewardUpdate()
    {
        if (!Progress_Reward || QuestWindowTemp is not { } window) return;
        // Full when one quest of each type is claimed: with four types the slider ends at 4.
        window.Claimed.Max = _typeDailyQuests.Length;
        window.Claimed.SlideTo(MostClaimed, .5f).InRealTime();
        Clear(prizes);
        for (var i = 0; i < _Progress_Rewards.Length; i++) prizes.Add(CreateProgressReward(i, window.ExtraRewards));
    }

    QuestExtraView CreateProgressReward(int index, SceneObject parent)
    {
        // With Progress_Reward on and any rewards listed, ProgressPrizeTemplate must be set.
        var item = ProgressPrizeTemplate!.Make(parent: parent);
        var (icon, button) = (item.Icon, item.Claim);
        Show(_Progress_Rewards[index], _Progress_Rewards[index].RewardNumber, item);
        if (IsProgressRewardTaken(index)) icon.Color = Taken;
        // One answer decides both the button and the mark, and below also whether the icon pulses.
        button.Interactable = item.Ready.Active = CanTakeProgressReward(index);
        if (button.Interactable) icon.Object.ScaleTo(new(1.1f), .5f).Repeat(0, Loops.BackAndForth).InRealTime();
        button.OnClick += () => ClaimProgressReward(index, button.Position);
        return item;
    }
}
