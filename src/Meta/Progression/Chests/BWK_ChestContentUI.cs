namespace Brindle.Meta;

/// <summary>A reward in a chest, and how likely it comes out.</summary>
public sealed class BWK_ChestContentUI : Component
{
    public Image Icon;
    public Text Name, Amount, dropchancesText;

    internal void SetContent(Content content, int? dropChance)
    {
        Icon.Sprite = content.Sprite;
        Name.Value = content.Name;
        Amount.Value = $"x{content.Amount}";
        dropchancesText.Object.Active = dropChance != null;
        dropchancesText.Value = $"{dropChance}%";
    }
}
