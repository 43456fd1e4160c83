namespace Brindle.Meta;

/// <summary>The league as the menu shows it.</summary>
public sealed class LeagueView : Component
{
    public Text Name, Place, Nickname;
    public Image Emblem, NextEmblem, Flag;

    /// <summary>How far the player is on the way to the first place.</summary>
    public Slider Way;
    public Scroll Table;
    public SceneObject Rows, Rewards;

    /// <summary>Say what the numbers below them are.</summary>
    public Text Kills, HeadShots, Points;
}

/// <summary>Somebody's row in its table.</summary>
public sealed class LeagueRowView : Component
{
    public Text Place, Name, Kills, HeadShots, Points;
    public Image Flag;

    /// <summary>Shown behind the player's own.</summary>
    public SceneObject Own;

    /// <summary>Places count from 0 here.</summary>
    public void Show(int place, BWK_RankData who, bool own)
    {
        Place.Value = $"{place + 1}.";
        (Name.Value, Flag.Sprite) = (who.Name, who.Flag);
        (Kills.Value, HeadShots.Value, Points.Value) = ($"{who.kill}", $"{who.headshot}", $"{who.XP}");
        Own.Active = own;
    }
}

public sealed class LeagueRewardView : Component
{
    public Button Claim;
    public Image Icon;
    public Text Amount;
    public SceneObject Ready, Claimed;

    /// <summary>Faint until it can be claimed.</summary>
    public CanvasGroup Shown;
}

/// <summary>A reward that can't be claimed now: how much it is, and from which place on.</summary>
public sealed class LeagueHintView : Component
{
    public Image Icon;
    public Text Amount, Place;
    public SceneObject Where;
}

/// <summary>All leagues, from the lowest to the highest.</summary>
public sealed class LeagueStatusView : Component
{
    public Scroll Table;
    public SceneObject Steps;
    public Button Close;
}

/// <summary>One of them, with the points that lead there.</summary>
public sealed class LeagueStepView : Component
{
    public Image Emblem;
    public Text Name, Points;
    public Slider Way;

    /// <summary>Shown behind the player's own.</summary>
    public SceneObject Now;
}

/// <summary>Where the player chooses his flag or his face.</summary>
public sealed class LeaguePickerView : Component
{
    public SceneObject Items;
    public Button Close;
}

public sealed class LeaguePickView : Component
{
    public Image Picture;
    public Button Choose;

    /// <summary>Shown behind the present one.</summary>
    public SceneObject Chosen;
}

/// <summary>The part of the table that the player climbs through.</summary>
public sealed class LeagueClimbView : Component
{
    public Text Title;
    public Scroll Table;
    public SceneObject Rows;

    /// <summary>Where he was, and where he will be.</summary>
    public Place OldGap, NewGap;

    /// <summary>The player's row, which flies above the others.</summary>
    public LeagueRowView Own;
    public Button Skip;

    /// <summary>Shown when it waits for a click.</summary>
    public SceneObject GoOn;
}
