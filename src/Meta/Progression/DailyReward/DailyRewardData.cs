namespace Brindle.Meta;

/// <summary>One of the rewards of a day.</summary>
public sealed class DailyRewardData
{
    public string RewardName;
    public string RewardDescription = "";

    /// <summary>0 isn't shown.</summary>
    public int Reward;
    public Sprite? RewardSprite;

    /// <summary>Until its day it is only hinted at.</summary>
    public bool _IsLocked;
    public Sprite? _LockedSprite;

    /// <summary>Stands on the day's button in place of the usual picture.</summary>
    public Template? CustomWindow;

    /// <summary>Larger or smaller than others: its scale, and its size unless that is 0.</summary>
    public bool CustomSize;
    public Vector2 _size = Vector2.One, _IconWH;
}
