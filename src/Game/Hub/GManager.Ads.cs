using QuillmoorGames;

namespace Brindle.Game;

// When ads may interrupt, and the way to their settings.
public sealed partial class GManager
{
    public float CheckpointInterstitialDelayTime = .5f;

    /// <summary>Before it nothing is offered for a video.</summary>
    public int FirstLevelWithVideos;

    /// <summary>The level from which special operations are open.</summary>
    public int SpecialOpsUnlockLevel = 6;

    /// <summary>Shown where the law asks for it.</summary>
    public SceneObject? AdSettingsButton;

    /// <summary>-1 is the usual delay.</summary>
    public void ShowInterstitial(string name, float delay)
    {
        Log.Say("Show Interstitial by: " + name);
        Run(Waiting());

        IEnumerator<Wait> Waiting()
        {
            yield return delay == -1 ? CheckpointInterstitialDelayTime : delay;
            _adIntegration.ShowInterstitials(name);
        }
    }

    /// <summary>The next level opens something new, which no ad should spoil.</summary>
    public bool IsNextLevelOnboardingAdBlocker()
    {
        var next = SC_GlobalLevelIndex + 1;
        var opens = next == SpecialOpsUnlockLevel
            || next == _menuUnlockController.GetUnlockLevelByName(MenuUnlockController.MenuNames.PVP)
            || next == _menuUnlockController.GetUnlockLevelByName(MenuUnlockController.MenuNames.BattlePass);
        if (opens) Log.Say("Onboarding Ad Blocker");
        return opens;
    }

    /// <summary>Where the player is isn't known before he has been asked.</summary>
    public void CheckAdSettingButton() => DataUsageConsentManager.Instance.WhenReady(_ =>
    {
        if (AdSettingsButton != null) AdSettingsButton.Active = DataUsageConsentManager.IsConsentRequiredInThisLocationFromCmp;
    });

    public void AdSettingsOpen() => DataUsageConsentManager.ShowAdvancedConsentForm();
}
