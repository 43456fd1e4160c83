namespace Brindle.Meta;

/// <summary>A reward in a chest, and how likely it comes out.</summary>
public sealed class BWK_ChestContentUI : Component
{
    public Image Icon;
    public Text Name, Amount, dropchancesText;

    public void SetContent(string name, int amount, Sprite? icon)
    {
        Icon.Sprite = icon;
        Name.Value = name;
        Amount.Value = $"x{amount}";
        dropchancesText.Object.Active = false;
    }

    public void SetDropChance(int dropChance)
    {
        dropchancesText.Object.Active = true;
        dropchancesText.Value = $"{dropChance}%";
    }
}
