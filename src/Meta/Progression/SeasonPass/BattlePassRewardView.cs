/*
 * Shows one reward's picture, name and amount in the look that the catalogue has for it, and
 * recolours the picture once it is claimed.
 */
namespace Brindle.Meta;

public sealed class BattlePassRewardView : Component
{
    public Image Icon;
    public Text Amount;

    /// <summary>What it is, for pictures that don't say it.</summary>
    public Text? Name;

    /// <summary>
    /// Set by Show, which has to run before ShowClaimed, since both colours come from here.
    /// </summary>
    RewardLook look;

    public void Show(RewardLook look, int amount)
    {
        this.look = look;
        Icon.Sprite = look.RewardIcon;
        if (look.IconWH != default) Icon.Object.Get<Place>()?.Size = look.IconWH;
        if (look.setNativeSize) Icon.NativeSize();
        Icon.Object.LocalScale = new(look.IconScale, 1);
        Name?.Value = look.RewardName;
        Amount.Value = $"x{amount}";
        Amount.Object.Active = amount > 0;
        ShowClaimed(false);
    }

    public void ShowClaimed(bool claimed) => Icon.Color = claimed ? look.claimedColor : look.defaultColor;
}
