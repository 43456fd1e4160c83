/*
 * Opens, closes and toggles the settings menu through settingsManager; without a settingsUI all
 * three calls do nothing.
 */
namespace Brindle.Toolkit;

public sealed partial class BWK_UIManager
{
    public BWK_SettingsManager settingsManager = new();

    public void OpenSettingsMenu() => settingsManager.settingsUI?.ForceOpen();
    public void ClsoeSettingsMenu() => settingsManager.settingsUI?.ForceClose();

    public void SwitchSettings()
    {
        if (settingsManager.settingsUI is { IsOpen: true }) ClsoeSettingsMenu();
        else OpenSettingsMenu();
    }
}
