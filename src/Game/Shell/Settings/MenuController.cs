using System.ComponentModel;
using QuillmoorGames;
namespace Brindle.Game;

/// <summary>The player's settings. What stands here counts until he chooses otherwise; then it is remembered.</summary>
public sealed partial class MenuController : SceneLoader
{
    const string ShadowKey = "Shadow", FramesKey = "FPS", MusicKey = "MusicVolume", EffectsKey = "EffectsVolume", FullScreenKey = "FullScreen";
    const int FewFrames = 30;

    public SaveLoadManager _SaveLoadManager;
    public bool Shadow;

    /// <summary>As many frames as the display shows, or few.</summary>
    public bool _FPS;
    public bool _Haptic;
    public bool _Audio { get; private set; }

    /// <summary>Stands for the settings screen while it is open.</summary>
    public SceneObject? SettingsChilds;
    public List<Text> versionTexts = [];

    /// <summary>The switches that show what is set. Wire their own events to change it.</summary>
    public Toggle? SoundSwitch, HapticSwitch, ShadowSwitch, FPSSwitch, FullScreenSwitch;

    /// <summary>Shown where anything can vibrate.</summary>
    public SceneObject? HapticRow;

    public Slider? MusicSlider, EffectsSlider;

    /// <summary>Asked before a level in progress is lost.</summary>
    public AreYouSurePopupController? QuitQuestion;

    public EventList HapticOrAudioUpdated;

    /// <summary>Whether the game can be heard.</summary>
    public EventList<bool> AudioUpdated;

    public bool SettingsMenu { get; private set; }

    bool fullScreen;

    protected override void OnEnabled() => Listen(App.OnClosing, AskBeforeClosing);

    protected override void OnStarted()
    {
        NewLevelStart();
        foreach (var text in versionTexts) text.Value = $"v {App.Version}";
        Mark(HapticSwitch, _Haptic);
        HapticRow?.Active = Vibrator.CanVibrate || TapticEngine.CanVibrate;
        SetFPS(Preferences.GetInt(FramesKey, _FPS ? 1 : 0) == 1);
        SetMusicVolume(Preferences.GetFloat(MusicKey, 1));
        SetEffectsVolume(Preferences.GetFloat(EffectsKey, 1));
        SetFullScreen(Preferences.GetInt(FullScreenKey) == 1);
    }

    protected override void OnFrame()
    {
        if (App.FullScreen != fullScreen) SetFullScreen(App.FullScreen);        // there is a key for it as well
    }

    /// <summary>Nobody is shot at while he looks at another window.</summary>
    protected override void OnFocus(bool focused)
    {
        if (!focused && Input.Captured) Call(SettingsActive, after: 0);         // not at once: the game may be ending
    }

    public void SettingsActive() => SetMenuSettings(!SettingsMenu);

    /// <summary>The game stands still while they are open.</summary>
    public void SetMenuSettings(bool open)
    {
        SettingsMenu = open;
        if (SettingsChilds != null) SettingsChilds.Active = open;
        if (open) Time.Hold(this);
        else Time.Release(this);
    }

    protected override void OnDestroyed() => Time.Release(this);

    public void QuitGame() => Loop.Quit();

    public void QuitPressed()
    {
        if (LosesLevel) QuitQuestion!.ShowPopup();
        else QuitGame();
    }

    bool LosesLevel => QuitQuestion != null && GManager.Current is { Phase: LevelPhase.Playing or LevelPhase.AtCheckpoint };

    /// <summary>Who closes the window twice means it.</summary>
    void AskBeforeClosing(CancelEventArgs closing)
    {
        if (!LosesLevel || QuitQuestion!.IsAsking) return;
        closing.Cancel = true;
        SetMenuSettings(true);
        QuitQuestion!.ShowPopup();
    }

    // ---- Each setting takes effect and is saved at once

    public void AudioDisable() => SetAudio(!_Audio);

    public void SetAudio(bool audible)
    {
        _Audio = audible;
        Mixer.Set("GlobalVolume", audible ? 0 : -80);
        Mark(SoundSwitch, audible);
        HapticOrAudioUpdated.Raise();
        AudioUpdated.Raise(audible);
    }

    public void SetMusicVolume(float share) => SetVolume(MusicKey, share, MusicSlider);

    /// <summary>Menus count as effects: who turns the fight down wants no loud clicks.</summary>
    public void SetEffectsVolume(float share)
    {
        SetVolume(EffectsKey, share, EffectsSlider);
        Mixer.Set("InterfaceVolume", Mixer.Get(EffectsKey));
    }

    /// <summary>From 0 to 1. Half of it sounds half as loud.</summary>
    static void SetVolume(string group, float share, Slider? shown)
    {
        share = Math.Clamp(share, 0, 1);                // whatever was saved
        Mixer.Set(group, share > 0 ? 33 * MathF.Log10(share) : -80);
        Preferences.SetFloat(group, share);
        if (shown != null) shown.Value = share;
    }

    public void HapticDisableEnable() => SetHaptic(!_Haptic);

    public void SetHaptic(bool on)
    {
        _Haptic = Vibrator.Enabled = on;
        Mark(HapticSwitch, on);
        HapticOrAudioUpdated.Raise();
    }

    public void ChangeShadow() => SetShadow(!Shadow);

    public void SetShadow(bool on)
    {
        Shadow = Quality.Shadows = on;
        Mark(ShadowSwitch, on);
        Preferences.SetInt(ShadowKey, on ? 1 : 0);
    }

    public void ChangeFPS() => SetFPS(!_FPS);

    public void SetFPS(bool many)
    {
        _FPS = many;
        App.TargetFrameRate = many ? 0 : FewFrames;
        Mark(FPSSwitch, many);
        Preferences.SetInt(FramesKey, many ? 1 : 0);
    }

    public void SetFullScreen(bool on)
    {
        fullScreen = App.FullScreen = on;
        Mark(FullScreenSwitch, on);
        Preferences.SetInt(FullScreenKey, on ? 1 : 0);
    }

    static void Mark(Toggle? shown, bool on)
    {
        if (shown != null) shown.On = on;
    }
}
