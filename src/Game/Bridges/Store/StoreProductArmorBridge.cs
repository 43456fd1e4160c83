namespace Brindle.Game;

/// <summary>Dresses a character, and gives the player's own arms the colour of his sleeves.</summary>
public sealed class StoreProductArmorBridge : Component
{
    /// <summary>Below it is an object for each outfit, called as its product, without blanks.</summary>
    public SceneObject AllAccessorize;

    Tint sleeves = new();

    public void SelectArmorAndAssignToChar(string skinName)
    {
        var name = skinName.Replace(" ", "");
        if (AllAccessorize.Find(name) == null) Log.Say("No Armor Found for " + name);
        else foreach (var outfit in AllAccessorize.Children) outfit.Active = outfit.Name == name;
    }

    public void SelectArmorAndAssignToChar(string skinName, List<string> ArmorList) => SelectArmorAndAssignToChar(skinName);
    public void SelectArmorAndAssignToChar(int index) => SelectArmorAndAssignToChar(AllAccessorize.Children.ElementAtOrDefault(index)?.Name ?? $"{index}");

    public void SelectFPSArmsColor(string name, float RGB, float notUsed, float notUsed2)
    {
        if (sleeves.Take(name, RGB) && GManager.Current is { HasPlayer: true, _playerManager.FpsArmRenderer: { } arms }) arms.Repaint("coat", sleeves.Color);
    }
}
