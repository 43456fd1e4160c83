namespace Brindle.Game;

/// <summary>A button beside a menu that opens a part of it.</summary>
public sealed partial class SideMenuButton : Component
{
    public void OpenSideMenu() { }
}
