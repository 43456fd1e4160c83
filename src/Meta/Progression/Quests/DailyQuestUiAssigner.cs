namespace Brindle.Meta;

/// <summary>Of the quests' windows, for <see cref="DailyQuestManager"/>.</summary>
public sealed class DailyQuestUiAssigner : TemplateParts;
