namespace Brindle.Game;

/// <summary>Settings, the level's name and the plain count of levels.</summary>
public sealed partial class MenuController : Component
{
    public int currentSceneIndex = 1;

    /// <summary>The level's number as the player sees it.</summary>
    public int OutputSceneIndexNumber;
    public bool Shadow;

    public void NewLevelStart() { }
    public void SaveForNextIndexWhenWin() { }
    public void ReloadLevelsWithLevelNumber(int levelNumber) { }
    public void SetShadow(bool on) { }
}
