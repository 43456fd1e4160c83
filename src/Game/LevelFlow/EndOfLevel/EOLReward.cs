namespace Brindle.Game;

/// <summary>A bar that every win fills further, and a free weapon when it is full.</summary>
public sealed class EOLReward : Component
{
    public void GetLevelNumber(int level) { }
    public void GetNextDataFromStore(Sprite? sprite, string name, int index, bool available) { }
}
