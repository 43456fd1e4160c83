namespace Brindle.Game;

/// <summary>Dresses a character, and gives the player's own arms the colour of his sleeves.</summary>
public sealed class StoreProductArmorBridge : Component
{
    /// <summary>Below it is an object for each outfit, called as its product, without blanks.</summary>
    public SceneObject AllAccessorize;

    /// <summary>Cuffs and knuckles of his gloves go with the sleeves, as outfits paint them for others to see.</summary>
    const float GuardShare = .45f;

    Tint sleeves = new();

    public void SelectArmorAndAssignToChar(string skinName)
    {
        var name = skinName.Replace(" ", "");
        if (AllAccessorize.Find(name) == null) Log.Say("No Armor Found for " + name);
        else foreach (var outfit in AllAccessorize.Children) outfit.Active = outfit.Name == name;
    }

    public void SelectArmorAndAssignToChar(string skinName, List<string> ArmorList) => SelectArmorAndAssignToChar(skinName);
    public void SelectArmorAndAssignToChar(int index) => SelectArmorAndAssignToChar(AllAccessorize.Children.ElementAtOrDefault(index)?.Name ?? $"{index}");

    /// <summary>One that is lent isn't handed over by its store, which would tell its colours.</summary>
    public void WearLentArmor(string armorName)
    {
        SelectArmorAndAssignToChar(armorName);
        if (StoreHint.Find("Armors")?.storeData.Find(armor => armor.name == armorName) is not { } lent) return;
        foreach (var stat in lent.StatValues) SelectFPSArmsColor(stat.name, stat.startingValue, 0, 0);
    }

    public void SelectFPSArmsColor(string name, float RGB, float notUsed, float notUsed2)
    {
        if (!sleeves.Take(name, RGB) || GManager.Current is not { HasPlayer: true, _playerManager.FpsArmRenderer: { } arms }) return;
        var coat = sleeves.Color;
        arms.Repaint("coat", coat);
        arms.Repaint("guard", new(coat.R * GuardShare, coat.G * GuardShare, coat.B * GuardShare));
    }
}
