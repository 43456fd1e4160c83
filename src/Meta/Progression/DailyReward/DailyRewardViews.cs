namespace Brindle.Meta;

/// <summary>A day, with its rewards until they are claimed.</summary>
public sealed class RewardDayView : Component
{
    public Button Press;
    public Text Day;

    /// <summary>On the next day: when it begins.</summary>
    public Text? Begins;
    public SceneObject Today, Rewards;

    /// <summary>Instead of the rewards, once the day is over.</summary>
    public SceneObject Over;
    public Text OverText;

    /// <summary>The mark above that text.</summary>
    public SceneObject? Claimed;

    /// <summary>What stands here says that the day can be had now.</summary>
    public SceneObject Skip;
}

public sealed class DailyGiftView : Component
{
    public Image Icon;
    public Text Amount, About;
}

/// <summary>The rewards of a day, before they are claimed.</summary>
public sealed class DailyGiftsView : Component
{
    public SceneObject Rewards, Buttons;
    public Button Close;
}

public sealed class ClaimView : Component
{
    public Button Claim;
    public Text Label;
}
