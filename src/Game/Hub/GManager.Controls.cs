namespace Brindle.Game;

// The buttons of the HUD and the settings, passed on to whom they concern.
public sealed partial class GManager
{
    public SimpleAudioEvent? LastBulletMoveSpeedUpSFX;

    /// <summary>One per shop: opened and closed, with whether that was in a menu.</summary>
    public List<EventList<bool>> shopOpenedAnalyticsEvents = [], shopClosedAnalyticsEvents = [];

    public bool SettingsMenuActive => _menuController.SettingsMenu;

    bool showingReloadButton, showingFireModeButton;
    Vector3 reloadButtonScale, fireModeButtonScale;
    Tween? reloadButtonTween, fireModeButtonTween;

    // ---- Fire, aim, reload, knife

    public void ClickDown()
    {
        _playerManager.Pressing = true;
        _playerManager.CancelZoomOut();
        if (_playerManager.isLastBulletFired && _playerManager.HurryOn()) LastBulletMoveSpeedUpSFX?.Play(Object);
    }

    /// <summary>A rifle on automatic has fired until now; everything else does so when the button is let go.</summary>
    public void ClickUp()
    {
        _playerManager.ZoomOutDelay();
        TriggerUp();
        var automatic = _playerManager.IsAutoFire && _playerManager.currentGunType == PlayerManager.PlayerGunType.Rifles;
        if (_playerManager.IsZoomedIn && !automatic) _playerManager.ShotStart(true);
    }

    /// <summary>One button for both, as the mouse has it: it aims first, and then fires as soon as it is pressed.</summary>
    public void TriggerDown()
    {
        if (!_playerManager.IsZoomedIn)
        {
            FocusDown();
            return;
        }
        ClickDown();
        _playerManager.ShotStart(true);
    }

    public void TriggerUp()
    {
        _playerManager.Pressing = false;
        _playerManager.StopFiring();
    }

    public void FocusDown()
    {
        _playerManager.Pressing = true;
        _playerManager.ZoomIn();
    }

    public void KnifeButtonAssign() => _playerManager.KnifeButtonFunc();
    public void ForceReloadGun() => _playerManager.ForceReload();

    public void ForceZoomOut() => _playerManager.ZoomOut();

    public void ShowReloadButton(bool show)
    {
        if (show == showingReloadButton) return;
        showingReloadButton = show;
        Grow(_uiManager.ReloadButton, show, reloadButtonScale, ref reloadButtonTween);
    }

    public void ShowChangeGunAutoFireButton(bool show)
    {
        if (show == showingFireModeButton) return;
        showingFireModeButton = show;
        Grow(_uiManager.ChangeGunAutoFireModeButtonRoot, show, fireModeButtonScale, ref fireModeButtonTween);
    }

    static void Grow(SceneObject button, bool show, Vector3 scale, ref Tween? tween)
    {
        if (show) button.Active = true;
        tween?.Kill();
        tween = button.ScaleTo(show ? scale : Vector3.Zero, .15f).With(show ? Ease.BackOut : Ease.BackIn).Then(() => button.Active = show);         // or it keeps its place among the others
    }

    public void SetGunAutoFire(bool automatic) => _playerManager.ChooseFireMode(automatic);
    public void ChangeGunAutoFire() => SetGunAutoFire(!_playerManager.IsAutoFire);

    // ---- Camera

    /// <summary>Blends to a camera and away from it in the given time.</summary>
    public void SwitchCam(SceneObject camera, bool active, float blendTime)
    {
        camera.Active = active;
        _playerManager._cameraBrain.Blend = blendTime;
        if (!active) Run(RestoreBlend());
    }

    IEnumerator<Wait> RestoreBlend()
    {
        yield return Wait.EndOfFrame;
        if (HasPlayer) _playerManager._cameraBrain.Blend = CameraZoomTransitionTimeDefault;
    }

    public void DisableCameraInput(bool disable)
    {
        if (_playerManager.CurrentPlayerTrigger is { } waypoint && waypoint != null) waypoint.CheckPointEnterExit(disable);
    }

    public void SetCameraSensitivityMultipliar(float multiplier)
    {
        CameraSensitivityMultipliar = multiplier;
        if (HasPlayer && _playerManager.CurrentPlayerTrigger is { } waypoint && waypoint != null) waypoint.ApplySensitivity();
    }

    public void DisableHoldToAimOnTutorial()
    {
        hintsFollowed = true;
    }

    // ---- Menus

    public void ShopOpened(int index) => shopOpenedAnalyticsEvents[index].Raise(!IsLevelStarted);
    public void ShopClosed(int index) => shopClosedAnalyticsEvents[index].Raise(!IsLevelStarted);

    /// <summary>Menus that show him themselves leave him out of the level behind them.</summary>
    public void ShowMarksman(bool shown)
    {
        if (!HasPlayer || InFight) return;
        var seen = !IsLevelStarted ? UILayer : _playerManager.IsZoomedIn ? _playerManager.ZoomLayer : _playerManager.GamePlayLayer;
        Show(shown ? seen : seen & ~Layers.Of("Marksman"));
        foreach (var worn in _playerManager.Object.GetAllBelow<Boned>()) worn.Shadow = shown;
    }

    public void SettingsMenuClicked() => _menuController.SettingsActive();

    /// <summary>Also told by their screen, however it was opened.</summary>
    public void SetMenuSettings(bool open)
    {
        if (open && lastNotice != null) lastNotice.Destroy();           // it would lie above them
        if (open != SettingsMenuActive) _menuController.SetMenuSettings(open);
        else if (open) analyticsBridge.SendCustomEventDictionary("settings_open", new() { ["opened_with"] = IsLevelStarted ? "level" : "menu" });
    }

    public void SettingsMenuInteracted(string what) => analyticsBridge.SendCustomEventDictionary("settings_open", new() { ["interacted"] = what });

    // ---- Store

    /// <summary>Who has the best weapon is offered no better one.</summary>
    public void LastProductEquipped(string storeType, string productName, int level, int maxLevel)
    {
        if (storeType is not ("Pistols" or "Rifles" or "Snipers")) return;
        offerTemporaryBetterGun = false;
        MaxLevelOfLastProduct = maxLevel;
    }
}
