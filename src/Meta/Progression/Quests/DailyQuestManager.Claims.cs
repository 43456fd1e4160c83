namespace Brindle.Meta;

// What finished quests bring in, also twice as much, and other quests in their place. Videos are shown by the game.
public sealed partial class DailyQuestManager
{
    /// <summary>Finished quests offer to multiply their rewards by a video.</summary>
    public bool quests_reward_multiplier_rv;
    public int RewardMultiplierValue = 2;

    /// <summary>Claimed quests offer another one of their type for a video.</summary>
    public bool NewQuestOfferAfterClaimed;

    /// <summary>One more reward for each claimed quest of a period.</summary>
    public bool Progress_Reward;
    public RewardData[] _Progress_Rewards = [];

    /// <summary>Names, amounts, and where each was claimed.</summary>
    public EventList<List<string>, List<int>, List<Vector3>> OnClaimReward;
    public EventList OnClaimButtonClicked;

    /// <summary>The player wants the video. <see cref="RwMultiplierSuccess"/> and <see cref="RWNewQuestSuccess"/> tell that he has seen it.</summary>
    public EventList RWMultiplierButtonClicked, RWNewQuestButtonClicked;
    public EventList RWMultiplierSuccess, RWNewQuestSuccessEvent;

    (QuestDatas Quest, Vector3 At)? toMultiply;
    bool paidOnce;                                      // its period ended while the video was running
    int? toReplace;

    public int ReturnClaimedQuestCount() => Active.Count(quest => quest._Claimed);

    string MostClaimedKey => $"{QuestGenericName}:MostClaimed";

    /// <summary>Whoever takes another quest for a claimed one loses nothing by it.</summary>
    int MostClaimed => Math.Max(Preferences.GetInt(MostClaimedKey), ReturnClaimedQuestCount());

    void Claim(int type, Vector3 at)
    {
        var quest = ActiveOf(type);
        if (!quest.CanBeClaimed) return;
        quest._Claimed = true;
        Save();
        if (toMultiply?.Quest == quest) toMultiply = null;
        ClaimReward(quest.RewardDatas, at, 1, DailyQuestClaimEventName);
        OnClaimButtonClicked.Raise();
        Refresh();
    }

    /// <summary>The period is over: what was earned in it comes without a click.</summary>
    void ClaimWhatWaits()
    {
        var asked = toMultiply;
        for (var type = 0; type < SelectedQuestList.Count; type++) Claim(type, default);
        if (asked != null && toMultiply == null) (toMultiply, paidOnce) = (asked, true);
        for (var i = 0; Progress_Reward && i < _Progress_Rewards.Length; i++) ClaimProgressReward(i, default);
    }

    void AskToMultiply(int type, Vector3 at)
    {
        (toMultiply, paidOnce) = ((ActiveOf(type), at), false);
        RWMultiplierButtonClicked.Raise();
    }

    public void RwMultiplierSuccess()
    {
        if (toMultiply is not { } asked) return;
        toMultiply = null;
        if (!paidOnce) asked.Quest._Claimed = true;
        Save();
        DestroyMultiplierWindow();
        ClaimReward(asked.Quest.RewardDatas, asked.At, paidOnce ? RewardMultiplierValue - 1 : RewardMultiplierValue, DailyQuestClaimWithRVEventName);
        Refresh();
        RWMultiplierSuccess.Raise();
    }

    void ClaimReward(List<RewardData> rewards, Vector3 at, int times, string eventName)
    {
        OnClaimReward.Raise([.. rewards.Select(reward => reward.RewardName)], [.. rewards.Select(reward => reward.RewardNumber * times)], [.. rewards.Select(_ => at)]);
        Report(eventName);
    }

    // ---- Another quest

    void AskToReplace(int type)
    {
        toReplace = type;
        RWNewQuestButtonClicked.Raise();
    }

    public void RWNewQuestSuccess()
    {
        if (toReplace is { } type && ActiveOf(type) is { _Claimed: true } old)
        {
            Preferences.SetInt(MostClaimedKey, MostClaimed);
            old.Reset();
            old._DayStart = true;
            SelectedQuestList[type] = (SelectedQuestList[type] + 1) % _typeDailyQuests[type].QuestDatas.Length;
            var next = ActiveOf(type);
            if (next._Claimed) next.Reset();
            next._DayStart = true;
            Save();
            DestroyMultiplierWindow();
            Refresh();
        }
        toReplace = null;
        RWNewQuestSuccessEvent.Raise();
    }

    // ---- For each claimed quest

    string ProgressKey(int index) => $"{QuestGenericName}:ProgressReward:{index}:";
    bool IsProgressRewardTaken(int index) => Preferences.Has(ProgressKey(index));
    bool CanTakeProgressReward(int index) => index < MostClaimed && !IsProgressRewardTaken(index);

    void ForgetProgressRewards()
    {
        Preferences.Delete(MostClaimedKey);
        for (var i = 0; i < _Progress_Rewards.Length; i++) Preferences.Delete(ProgressKey(i));
    }

    void ClaimProgressReward(int index, Vector3 at)
    {
        var reward = _Progress_Rewards[index];
        if (!CanTakeProgressReward(index)) return;
        Preferences.SetInt(ProgressKey(index), reward.RewardNumber);
        OnClaimReward.Raise([reward.RewardName], [reward.RewardNumber], [at]);
        Log.Say($"Progress Reward Claimed : {reward.RewardName} : {reward.RewardNumber}");
        ProgressRewardUpdate();
        ShowWhatCanBeClaimed();
    }
}
