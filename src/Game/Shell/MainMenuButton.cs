namespace Brindle.Game;

/// <summary>A tab of the main menu.</summary>
public sealed partial class MainMenuButton : Component
{
    public void ButtonClicked() { }
}
