namespace Brindle.Game;

/// <summary>Gives a character his head and the colour of his gloves, which the player's own hands have as well.</summary>
public sealed class StoreProductSkinBridge : Component
{
    /// <summary>Below it is an object for each skin, called as its product.</summary>
    public SceneObject Skins;

    Tint gloves = new();

    public void SelectSkinAndAssignToChar(string skinName, List<string> productNames)
    {
        foreach (var skin in Skins.Children) skin.Active = skin.Name == skinName;
    }

    public void SelectSkinAndAssignToChar(int index) => SelectSkinAndAssignToChar(Skins.Children.ElementAtOrDefault(index)?.Name ?? "", []);

    public void SelectFPSHandsColor(string name, float RGB, float notUsed, float notUsed2)
    {
        if (!gloves.Take(name, RGB)) return;
        Get<Figure>()?.Repaint("glove", gloves.Color);
        if (GManager.Current is { HasPlayer: true, _playerManager.FpsHandRenderer: { } hands }) hands.Repaint("glove", gloves.Color);
    }
}
