using QuillmoorGames;
namespace Brindle.Meta;

/// <summary>
/// Quests for a day or a week: one of each type at a time. The game tells it by name what the player does, and hears by events what he is to get.
/// </summary>
public sealed partial class DailyQuestManager : Component
{
    /// <summary>Saved state goes by it.</summary>
    public string QuestGenericName = "DailyQuest";
    public TypeDailyQuest[] _typeDailyQuests;

    /// <summary>How long a period lasts.</summary>
    public int hours = 24, minutes;

    /// <summary>Shown while there is something to claim, also in the window that this one's leads to.</summary>
    public SceneObject? NotificationIcon;

    // ---- The level from which there are quests; 0 is always
    public int UnlockLevel;
    public SceneObject? DailyQuestButton;

    /// <summary>Shown in its place until then.</summary>
    public bool LockButton;
    public QuestLockView? LockButtonObject;
    public EventList<string> LockButtonClick;

    // ---- Analytics
    public BWK_Analytics? _BWKAnalytics;
    public bool _EnableAnalytics = true;
    public string DailyQuestGlobalEventName = "DailyQuest", DailyQuestOpenEventName = "Open", DailyQuestCloseEventName = "Closed";
    public string DailyQuestClaimEventName = "Claim", DailyQuestClaimWithRVEventName = "ClaimWithRV";

    /// <summary>For each type, which of its quests has its turn.</summary>
    public List<int> SelectedQuestList { get; } = [];
    public int CurrentLevel { get; private set; }

    /// <summary>Whether they have to be reached.</summary>
    public bool unlockLevelCheck => UnlockLevel > 0;

    DateTime endTime;

    TimeSpan Period => new(hours, minutes, 0);
    string TimerKey => QuestGenericName + ":DailyQuestTimerCheck";
    IEnumerable<QuestDatas> Active => SelectedQuestList.Select((_, type) => ActiveOf(type));
    QuestDatas ActiveOf(int type) => _typeDailyQuests[type].QuestDatas[SelectedQuestList[type]];

    protected override void OnCreated()
    {
        LoadQuests();
        ReadTime();
        if (LockButtonObject is { } locked) locked.Press.OnClick += () => LockButtonClick.Raise($"{UnlockLevel}");
        ShowWhatCanBeClaimed();
        DebugPanel.Offer("Progress", $"{QuestGenericName}: all done", CompleteAllQuest);
        DebugPanel.Offer("Progress", $"{QuestGenericName}: begin anew", DeleteAllKey);
    }

    void ReadTime() => endTime = SavedTime.End(TimerKey, Period, Time.Utc) ?? default;

    protected override void OnFocus(bool focused)
    {
        if (focused) ReadTime();
    }

    protected override void OnFrame()
    {
        if (endTime <= Time.Utc) StartPeriod();
        ShowTimeLeft();
    }

    void StartPeriod()
    {
        ClaimWhatWaits();
        endTime = Time.Utc + Period;
        SavedTime.Write(TimerKey, endTime);
        SelectDailyQuest();
        Preferences.Flush();
        Refresh();
    }

    /// <summary>Each type goes on to its next quest. When all had their turn, they begin again.</summary>
    void SelectDailyQuest()
    {
        SelectedQuestList.Clear();
        foreach (var type in _typeDailyQuests)
        {
            if (type.QuestDatas[^1]._DayStart)
                foreach (var quest in type.QuestDatas) quest.Reset();
            SelectedQuestList.Add(Array.FindIndex(type.QuestDatas, quest => !quest._DayStart));
            type.QuestDatas[SelectedQuestList[^1]]._DayStart = true;
        }
        ForgetProgressRewards();
        Save();
        DestroyMultiplierWindow();
    }

    public void SetUnlockLevel(int currentLevel)
    {
        CurrentLevel = currentLevel;
        if (!unlockLevelCheck) return;
        var open = currentLevel >= UnlockLevel;
        DailyQuestButton?.Active = open;
        if (!LockButton || LockButtonObject == null) return;
        LockButtonObject.Object.Active = !open;
        LockButtonObject.Level.Value = $"{UnlockLevel}";
    }

    /// <summary>The player has done something once more.</summary>
    public void IncreaseQuestTask(string name)
    {
        var type = ReturnTypeIndexByName(name);
        if (type < 0 || SelectedQuestList.Count == 0) return;
        ActiveOf(type).CurrentTaskNumber++;
        Save();
        Refresh();
    }

    /// <summary>-1 if no quest asks for that deed.</summary>
    public int ReturnTypeIndexByName(string name) => Array.FindIndex(_typeDailyQuests, type => type.QuestDatas[0].QuestName == name);

    /// <summary>For developers: all of this period can be claimed.</summary>
    public void CompleteAllQuest()
    {
        foreach (var quest in Active) quest.CurrentTaskNumber = Math.Max(quest.CurrentTaskNumber, quest.TaskNumber);
        Save();
        Refresh();
    }

    /// <summary>For developers: forgets all quests and begins with the first ones. Nothing else is lost.</summary>
    public void DeleteAllKey()
    {
        Preferences.DeleteAll(QuestGenericName + ":");
        foreach (var quest in _typeDailyQuests.SelectMany(type => type.QuestDatas)) quest.Reset();
        StartPeriod();
    }

    // ---- Saved state

    void LoadQuests()
    {
        foreach (var (quest, key) in Keys())
        {
            quest._DayStart = Preferences.GetInt(key) == 1;
            quest._Claimed = Preferences.GetInt(key + "Claimed") == 1;
            quest.CurrentTaskNumber = Preferences.GetInt(key + "Task");
        }
        SelectedQuestList.AddRange(_typeDailyQuests.Select((type, i) => Math.Clamp(Preferences.GetInt($"{QuestGenericName}:{i}"), 0, type.QuestDatas.Length - 1)));
    }

    void Save()
    {
        foreach (var (quest, key) in Keys())
        {
            Preferences.SetInt(key, quest._DayStart ? 1 : 0);
            Preferences.SetInt(key + "Claimed", quest._Claimed ? 1 : 0);
            Preferences.SetInt(key + "Task", quest.CurrentTaskNumber);
        }
        foreach (var (type, quest) in SelectedQuestList.Index()) Preferences.SetInt($"{QuestGenericName}:{type}", quest);
        ShowWhatCanBeClaimed();
    }

    IEnumerable<(QuestDatas Quest, string Key)> Keys() =>
        _typeDailyQuests.SelectMany(type => type.QuestDatas.Select((quest, i) => (quest, $"{QuestGenericName}:{quest.QuestName}:{i}:")));

    bool HasSomethingToClaim => Active.Any(quest => quest.CanBeClaimed) || Progress_Reward && _Progress_Rewards.Index().Any(reward => CanTakeProgressReward(reward.Index));

    void ShowWhatCanBeClaimed() => NotificationIcon?.Active = HasSomethingToClaim || OpenNextQuest is { HasSomethingToClaim: true };

    void Report(params ReadOnlySpan<string> names)
    {
        if (_EnableAnalytics && _BWKAnalytics != null)
            _BWKAnalytics.CustomEvent(string.Join(_BWKAnalytics.EventNameDivider, [DailyQuestGlobalEventName, .. names, $"Level_{CurrentLevel}"]));
    }
}
