namespace Brindle.Game;

// The buttons of the HUD and the settings, passed on to whom they concern.
public sealed partial class GManager
{
    public SimpleAudioEvent? LastBulletMoveSpeedUpSFX;

    /// <summary>One per shop: opened and closed, with whether it was in a menu.</summary>
    public List<EventList<bool>> shopOpenedAnalyticsEvents = [], shopClosedAnalyticsEvents = [];

    // ---- Fire, aim, reload, knife
    public void ClickDown() { }
    public void ClickUp() { }
    public void FocusDown() { }
    public void KnifeButtonAssign() { }
    public void ForceReloadGun() { }
    public void ForceZoomOut() { }
    public void ShowReloadButton(bool show) { }
    public void ShowChangeGunAutoFireButton(bool show) { }
    public void SetGunAutoFire(bool automatic) { }
    public void ChangeGunAutoFire() { }

    // ---- Camera
    public void SwitchCam(SceneObject camera, bool active, float blendTime) { }
    public void DisableCameraInput(bool disable) { }
    public void SetCameraSensitivityMultipliar(float multiplier) { }
    public void DisableHoldToAimOnTutorial() { }

    // ---- Menus
    public void ShopOpened(int index) { }
    public void ShopClosed(int index) { }
    public void SettingsMenuClicked() { }
    public void SetMenuSettings(bool open) { }
    public void SettingsMenuInteracted(string what) { }
    public void ReturnHomeFromSettings() { }

    // ---- Store
    public void ProductMaxLevelReached(string storeType, string productName, int level, int maxLevel) { }
    public void LastProductEquipped(string storeType, string productName, int level, int maxLevel) { }
}
