namespace Brindle.Game;

/// <summary>A tab of the main menu. The chosen one rises, and its page is shown.</summary>
public sealed class MainMenuButton : MenuButton
{
    const float LabelShown = -71, LabelHidden = -300;

    /// <summary>An open tab was pressed; all of them listen.</summary>
    public static EventList<MainMenuButton> OnMainMenuButtonClicked = new();

    public string _buttonName = "";

    public Button Press;
    public Text Label;

    /// <summary>Says where it leads while another one is chosen, and while it is locked.</summary>
    public Text? Name;

    /// <summary>The tab itself, by whether it is chosen.</summary>
    public Image Tab;
    public Sprite ChosenTab, OtherTab;

    public Image Icon;
    public Sprite OpenIcon, LockedIcon;

    /// <summary>The page that it leads to.</summary>
    public SceneObject? Menu;

    /// <summary>Chosen whenever the menu is set up.</summary>
    public bool MainButton;

    /// <summary>How far it rises.</summary>
    public float UpValue;
    public bool DisableAnimations;

    public Vector3 lockScale = Vector3.One, unlockScale = Vector3.One;
    public bool iconSetNativeSize = true;

    Tween? rising, labelRising;

    protected override void OnEnabled() => Listen(OnMainMenuButtonClicked, CheckButton);

    public void OnInitializedDelay()
    {
        if (Running) Run(InitializeLate());
    }

    protected override void OnInitialized()
    {
        Press.OnClick -= ButtonClicked;
        Press.OnClick += ButtonClicked;
        Label.Value = isLocked ? "Coming Soon" : _buttonName;
        Name?.Value = _buttonName;
        Icon.Sprite = isLocked ? LockedIcon : OpenIcon;
        if (isLocked || iconSetNativeSize) Icon.NativeSize();
        Icon.Object.LocalScale = isLocked ? lockScale : unlockScale;
        SelectDefaultMenu();
    }

    public void SelectDefaultMenu()
    {
        if (MainButton) ButtonClicked();
    }

    public void ButtonClicked()
    {
        if (isLocked) TellLock(_buttonName == "PVP" ? " for Online PVP" : "");
        else OnMainMenuButtonClicked.Raise(this);
    }

    public void CheckButton(MainMenuButton pressed)
    {
        if (DisableAnimations) return;
        var chosen = pressed == this;
        if (chosen) NotificationPipControl(false);
        Name?.Object.Active = !chosen;
        Tab.Sprite = chosen ? ChosenTab : OtherTab;
        if (Menu != null) Menu.Active = chosen;
        Raise(Object, chosen ? UpValue : 0, ref rising);
        Raise(Label.Object, chosen ? LabelShown : LabelHidden, ref labelRising);
    }

    void Raise(SceneObject item, float height, ref Tween? last)
    {
        last?.Kill();
        last = Tween(() => item.LocalPosition.Y, y => item.LocalPosition = item.LocalPosition with { Y = y }, height, .3f).With(Ease.BackOut);
    }
}
