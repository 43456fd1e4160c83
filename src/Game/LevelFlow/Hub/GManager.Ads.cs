namespace Brindle.Game;

// When ads may interrupt, and the way to their settings.
public sealed partial class GManager
{
    public float CheckpointInterstitialDelayTime = .5f;

    /// <summary>The level from which special operations are open.</summary>
    public int SpecialOpsUnlockLevel = 6;
    public SceneObject? AdSettingsButton;

    /// <summary>-1 is the usual delay.</summary>
    public void ShowInterstitial(string name, float delay) { }

    /// <summary>The next level opens something new, which no ad should spoil.</summary>
    public bool IsNextLevelOnboardingAdBlocker() => false;
    public void CheckAdSettingButton() { }
    public void AdSettingsOpen() { }
}
