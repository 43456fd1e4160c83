namespace Brindle.Game;

/// <summary>Tells a quest manager what the player did, and pays what quests bring in.</summary>
public sealed class DailyQuestBridge : Component
{
    public EventList<string> QuestInProgressEvent;

    /// <summary>Tells of each reward, for whoever else wants to know: its name, how much, and where it was claimed.</summary>
    public EventList<string, int, Vector3> DailyQuestRewardEvent;

    public void QuestInProgress(string questName) => QuestInProgressEvent.Raise(questName);

    public void GetPrize(List<string> names, List<int> counts, List<Vector3> positions)
    {
        for (var i = 0; i < names.Count; i++)
        {
            DailyQuestRewardEvent.Raise(names[i], counts[i], positions[i]);
            GetReward(names[i], counts[i], positions[i]);
        }
    }

    /// <summary>Pays it, whatever it is.</summary>
    public void GetReward(string currencyName, int currencyAmount, Vector3 position) => GManager.instance.Get<RewardsBridge>()!.GiveReward(currencyName, currencyAmount, position);
}
