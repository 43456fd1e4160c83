namespace Brindle.Meta;

/// <summary>Quests that take turns, one in each period: mostly the same deed, a little more of it each time.</summary>
public sealed class TypeDailyQuest
{
    public QuestDatas[] QuestDatas;
}
