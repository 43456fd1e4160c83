namespace Brindle.Meta;

/// <summary>The window of all quests, and what there is for having claimed so many.</summary>
public sealed class QuestWindowView : Component
{
    public Button Close;
    public Text TimeLeft;
    public SceneObject Quests;

    /// <summary>Leads to the other quests, with a mark if there is something to claim.</summary>
    public Button Other;
    public SceneObject OtherReady;

    /// <summary>How many are claimed, and the rewards along the way.</summary>
    public SceneObject Extra;
    public Slider Claimed;
    public SceneObject ExtraRewards;
}

public sealed class QuestView : Component
{
    public Text Task, Number;
    public Slider Bar;
    public SceneObject Rewards;

    /// <summary>Holds number and bar, until it is done.</summary>
    public SceneObject Progress;
    public Button Claim, Another;

    /// <summary>Twice as much for a video. Where there is none, a window asks when the quest is claimed.</summary>
    public Button? Double;
    public SceneObject Claimed;
}

public class QuestRewardView : Component
{
    public Text Amount, Name;
    public Image Icon;
}

/// <summary>For a number of claimed quests.</summary>
public sealed class QuestExtraView : QuestRewardView
{
    public Button Claim;
    public SceneObject Ready;
}

/// <summary>The rewards of a quest, and what they would be after a video.</summary>
public sealed class QuestDoubleView : Component
{
    public SceneObject Once, More;
    public Button Claim, Video, Close;
}

/// <summary>Stands where the quests' button will be, with the level that opens them.</summary>
public sealed class QuestLockView : Component
{
    public Button Press;
    public Text Level;
}
