namespace Brindle.Meta;

/// <summary>Something to do so many times.</summary>
public sealed class QuestDatas
{
    /// <summary>What the game calls the deed.</summary>
    public string QuestName;

    /// <summary>"{TaskNumber}" stands for the number.</summary>
    public string Description = "";
    public int TaskNumber = 1;
    public List<RewardData> RewardDatas = [];

    /// <summary>It had its turn in this round.</summary>
    public bool _DayStart { get; internal set; }
    public bool _Claimed { get; internal set; }

    /// <summary>Goes on counting when it is done.</summary>
    public int CurrentTaskNumber { get; internal set; }

    public bool IsDone => CurrentTaskNumber >= TaskNumber;
    public bool CanBeClaimed => IsDone && !_Claimed;

    internal void Reset() => (_DayStart, _Claimed, CurrentTaskNumber) = (false, false, 0);
}
