namespace Brindle.Game;

/// <summary>Loads and saves what the menus know.</summary>
public sealed partial class SaveLoadManager : Component
{
    public int _OutputSceneIndexNumber;

    public void SaveData() { }
    public void LoadData() { }
}
