using QuillmoorGames;

namespace Brindle.Game;

// What is explained, asked or offered once.
public sealed partial class GManager
{
    // ---- Explanations
    public bool ShowRifleInfoFirstTime, ShowSniperInfoFirstTime;
    public Template<LessonView>? OnBoardPopup;

    /// <summary>Without one, only a dot on the tab or the map tells that something has opened.</summary>
    public Template<InvitationView>? OnBoardPopup_PVP_Prefab, OnBoardPopup_BattlePass_Prefab, OnBoardPopup_SpecOps;

    /// <summary>Come where those lead to. Without them the page there is enough.</summary>
    public Template<InvitationView>? OnBoardPopup_PVPStart_Prefab, OnBoardPopup_SpecOpsStart;

    /// <summary>What they press for the player.</summary>
    public Button? OnBoardPopup_PVPMenu_Button, OnBoardPopup_PVPSearchStart_Button, OnBoardPopup_BattlePass_MenuButton;

    // ---- The game's own page
    public bool showFacebookLink;
    public string facebookLink = "";
    public int showFacebookLinkStartLevel = 1, showFacebookLinkInterval = 15;

    // ---- Tickets
    public int ticketInfoSpawnLevel = 10, ticketInfoFreeTickets;
    public Template<InvitationView>? ticketInfoPrefab;

    /// <summary>Of the news on the start screen.</summary>
    public SceneObject? ticketInfoSpawnPoint;

    // ---- Rating
    public bool rateUsEnabled = true;
    public int rateUsStartLevel = 5, rateUsInterval = 10;

    /// <summary>True only the first time that it is asked for this key.</summary>
    internal static bool FirstTime(string key)
    {
        if (Preferences.Has(key)) return false;
        Preferences.SetInt(key, 1);
        return true;
    }

    /// <summary>Whoever follows it closes it first, and so does whoever comes to its page by another way.</summary>
    internal InvitationView ShowPopup(Template<InvitationView>? template, Action onButton, SceneObject? parent = null, SceneObject? page = null)
    {
        var popup = template!.Make(parent: parent ?? _uiManager.UnderLoadingScreenPoint);
        AddToDestroyOnSceneLoad(popup.Object);          // or one that wasn't answered lies over that of the next mission
        popup.Go.OnClick += () =>
        {
            popup.Object.Destroy();
            onButton();
        };
        foreach (var close in popup.Close) close.OnClick += () => popup.Object.Destroy();
        if (page != null) Run(CloseAt(page));
        return popup;

        IEnumerator<Wait> CloseAt(SceneObject page)
        {
            yield return Wait.Until(() => popup == null || page.ActiveInScene);
            if (popup != null) popup.Object.Destroy();
        }
    }

    // ---- Explanations

    public void OnboardPopup(string title, string message, Sprite image)
    {
        var popup = OnBoardPopup!.Make(parent: _uiManager.GameplayScreen);      // other screens cover it
        AddToDestroyOnSceneLoad(popup.Object);
        popup.Title.Value = title;
        popup.Message.Value = message;
        popup.Picture.Sprite = image;
        popup.Disturbs = () => HasPlayer && IsBusy;
    }

    /// <summary>He has no eyes for what stands at the edge of the screen: he aims, and the first shot has been fired or soon will be.</summary>
    bool IsBusy => _playerManager.IsZoomedIn && (_playerManager._TotalShot > 0 || _playerManager.TheyLook) || _playerManager.CurrentPlayerTrigger is { HoldsEnemy: true };

    /// <summary>As soon as he has another kind in his hands: mostly on his way to the first place.</summary>
    IEnumerator<Wait> ExplainWeapon()
    {
        for (var known = PlayerManager.PlayerGunType.Pistols; ; known = _playerManager.currentGunType)
        {
            yield return Wait.Until(() => HasPlayer && InFight && !IsBusy && _playerManager.currentGunType != known);
            CheckRifleAndSniperFirstTime();
        }
    }

    public void CheckRifleAndSniperFirstTime()
    {
        if (!HasPlayer) return;
        var gun = _playerManager.currentGunType;
        if (ShowRifleInfoFirstTime && gun == PlayerManager.PlayerGunType.Rifles && FirstTime("RifleFirstTime"))
        {
            OnboardPopup("Rifle Unlocked!", "Powerful and accurate, the rifle excels at long-range combat. Aim at a target for automatic shots. <color=white>Hold the left button.</color>" + Shelf(MenuUnlockController.MenuNames.RifleMenu), _uiManager.GunSprites[1]);
            Log.Say("Show Rifle First Time");
        }
        if (ShowSniperInfoFirstTime && gun == PlayerManager.PlayerGunType.Snipers && FirstTime("SniperFirstTime"))
            OnboardPopup("Sniper Unlocked!", "Long-range precision and power. Aim to shoot and take down enemies from afar with accuracy." + Shelf(MenuUnlockController.MenuNames.SniperMenu), _uiManager.GunSprites[2]);
    }

    /// <summary>He may have a weapon before its store opens.</summary>
    string Shelf(MenuUnlockController.MenuNames store) => (_menuUnlockController.GetUnlockLevelByName(store) - SC_GlobalLevelIndex) switch
    {
        <= 0 => "",
        1 => " After this mission the armory has better ones.",
        var left => $" In {left} missions the armory has better ones.",
    };

    public void OnboardingPopup_PVP()
    {
        if (FirstTime("PVPFirstTime")) Invite(OnBoardPopup_PVP_Prefab, OnBoardPopup_PVPMenu_Button!, () =>
        {
            OnBoardPopup_PVPMenu_Button!.Click();
            if (OnBoardPopup_PVPStart_Prefab != null) ShowPopup(OnBoardPopup_PVPStart_Prefab, OnBoardPopup_PVPSearchStart_Button!.Click);
        });
    }

    public void OnboardingPopup_BattlePass()
    {
        if (FirstTime("BattlePassFirstTime")) Invite(OnBoardPopup_BattlePass_Prefab, OnBoardPopup_BattlePass_MenuButton!, OnBoardPopup_BattlePass_MenuButton!.Click);
    }

    void Invite(Template<InvitationView>? template, Button tab, Action onButton)
    {
        if (template != null) ShowPopup(template, onButton, ticketInfoSpawnPoint, tab.Get<MainMenuButton>()?.Menu);
        tab.Get<MenuButton>()?.NotificationPipControl(true);
    }

    /// <summary>Tabs tell when they open. Who left the game before he came back to them hears of it here.</summary>
    void ShowNewMenus()
    {
        if (isOnExtraLevel || App.FirstLevel != null) return;
        if (Opens(MenuUnlockController.MenuNames.BattlePass)) OnboardingPopup_BattlePass();
        if (Opens(MenuUnlockController.MenuNames.PVP)) OnboardingPopup_PVP();

        bool Opens(MenuUnlockController.MenuNames name) => _menuUnlockController.Menus.Exists(menu => menu.name == name && !menu.forceLock && menu.unlockLevel == SC_GlobalLevelIndex);
    }

    /// <summary>With the number of a level, since it is wired to news of those.</summary>
    public void OnboardingPopup_SpecOps(int value)
    {
        if (value != SpecialOpsUnlockLevel || !FirstTime("SpecOpsFirstTime")) return;
        Preferences.SetInt("SpecialOpsUnlocked", 1);
        if (OnBoardPopup_SpecOps != null) ShowPopup(OnBoardPopup_SpecOps, () =>
        {
            new ExtraPoint(_mapController.ExtraPoints[0].Get<UIAssigner>()!).Button.Click();
            if (OnBoardPopup_SpecOpsStart != null) ShowPopup(OnBoardPopup_SpecOpsStart, _mapController.SpecialOpsMenuRoot.Start[0].Click);
        }, ticketInfoSpawnPoint, _mapController.SpecialOpsMenuRoot.Object);
    }

    // ---- The game's own page

    void CheckSocialLinks()
    {
        if (isOnExtraLevel || !showFacebookLink || facebookLink == "" || Preferences.Has("FacebookLinkClicked")) return;
        if (SC_GlobalLevelIndex < showFacebookLinkStartLevel || SC_GlobalLevelIndex % Math.Max(showFacebookLinkInterval, 1) != 0) return;
        ShowPopup(_uiManager.facebookLinkPrefab, () =>
        {
            OpenFacebookLink();
            Preferences.SetInt("FacebookLinkClicked", 1);
        });
    }

    public void OpenFacebookLink() => App.OpenPage(facebookLink);

    // ---- Tickets

    void ShowFirstTimeTicketInfo()
    {
        if (!WaypointWanted && !isOnExtraLevel && SC_GlobalLevelIndex >= ticketInfoSpawnLevel && ticketInfoPrefab != null && FirstTime("ticketInfoShown")) DEBUG_ShowFirstTimeTicketInfo();
    }

    public void DEBUG_ShowFirstTimeTicketInfo()
    {
        const string gift = "First tickets";
        Vector3 button = default;
        if (ticketInfoFreeTickets > 0) Owed.Write(gift, ("Ticket", ticketInfoFreeTickets));
        void Give()
        {
            foreach (var (_, amount) in Owed.Take(gift)) _moneyController.TicketSpawnAnimation(amount, button, _uiManager.TicketGroupRoot);
        }
        var popup = ShowPopup(ticketInfoPrefab, Give, ticketInfoSpawnPoint);
        button = popup.Go.Position;
        Run(GiveLate());

        IEnumerator<Wait> GiveLate()
        {
            yield return Wait.Until(() => popup == null);
            if (!_uiManager.LoadingScreen.Active) Give();           // otherwise they come with the next mission
        }
    }

    // ---- Rating

    /// <summary>A start or interval of 0 or less is no condition.</summary>
    void CheckRateUs(Action? rateUsAction = null)
    {
        if (!rateUsEnabled || rateUsStartLevel >= 1 && SC_GlobalLevelIndex < rateUsStartLevel) return;
        if (rateUsInterval >= 1 && SC_GlobalLevelIndex % rateUsInterval != 0) return;
        Plaudit.RequestJudgement(rateUsAction);
    }
}
