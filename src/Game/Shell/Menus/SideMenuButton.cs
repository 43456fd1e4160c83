namespace Brindle.Game;

/// <summary>A button within a menu page that opens a menu of its own in place of the page.</summary>
public sealed class SideMenuButton : MenuButton
{
    public Button _button;

    /// <summary>None where the page is only looked at.</summary>
    public SceneObject? CurrentMenu;

    /// <summary>Closed when it opens.</summary>
    public SceneObject[] OtherMenus = [];

    /// <summary>The page, hidden while its menu is open.</summary>
    public SceneObject? _MainMenu;

    /// <summary>Also hides what the button stands in.</summary>
    public bool disableParentOnOpen = true;

    /// <summary>The first is shown while the menu is locked, the other one afterwards.</summary>
    public SceneObject? _LockImage, IconImage;

    public EventList OnOpened;

    /// <summary>Whenever it is shown again, the player may have come further.</summary>
    protected override void OnEnabled() => Run(InitializeLate());

    protected override void OnInitialized()
    {
        if (_LockImage != null) _LockImage.Active = isLocked;
        if (IconImage != null) IconImage.Active = !isLocked;
        _button.OnClick.Clear();
        _button.OnClick += isLocked ? () => TellLock() : OpenSideMenu;
    }

    public void OpenSideMenu()
    {
        FindLock();                                     // the start screen opens it before its own button has looked
        foreach (var menu in OtherMenus) menu.Active = false;
        Show(true);
        if (CurrentMenu?.Get<SideMenuView>()?.Back is { } back)
        {
            back.OnClick.Clear();
            back.OnClick += CloseMenu;
        }
        NotificationPipControl(false);
        OnOpened.Raise();
    }

    /// <summary>The start screen may have opened it before its time.</summary>
    public void CloseMenu()
    {
        if (!isLocked || CurrentMenu is { Active: true }) Show(false);
    }

    void Show(bool open)
    {
        if (disableParentOnOpen) Object.Parent!.Active = !open;
        CurrentMenu?.Active = open;
        if (_MainMenu != null) _MainMenu.Active = !open;
    }
}

public sealed class SideMenuView : Component
{
    /// <summary>Leads back to the page that the menu was opened from.</summary>
    public Button Back;
}
