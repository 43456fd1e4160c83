namespace Brindle.Toolkit;

/// <summary>The settings menu, and what becomes of the settings that it knows itself.</summary>
public sealed class BWK_SettingsManager
{
    const float Silence = -80;

    /// <summary>Whether there is a menu at all.</summary>
    public bool useSettingsUI = true;

    /// <summary>What opens it; without a menu it goes.</summary>
    public SceneObject? settingsActivationButton;

    /// <summary>The menu. Its settings stand below it.</summary>
    public BWK_UIElement? settingsUI;

    /// <summary>The volume of the mixer that "Audio" mutes.</summary>
    public string globalVolumeParameter = "GlobalVolume";

    /// <summary>Frames per second while "FPS" is on, and while it is off.</summary>
    public int fpsTrueValue = 30, fpsFalseValue = 60;
    public List<Text> versionTexts = [];

    bool muted;
    float globalVolume;

    internal void Initialize()
    {
        SetVersionTexts();
        if (!useSettingsUI) settingsActivationButton?.Destroy();
        if (settingsUI == null || !useSettingsUI) return;
        foreach (var setting in settingsUI.Object.GetAllBelow<Setting>(inactive: true).Where(setting => setting.Enabled))
        {
            Bind(setting);
            setting.SetupSetting();
        }
        settingsUI.Hide();
    }

    void Bind(Setting setting)
    {
        switch (setting)
        {
            case ButtonSetting { name: "Audio" } audio: audio.BoolEvent += SetAudioEnabled; break;
            case ButtonSetting { name: "Shadows" } shadows: shadows.BoolEvent += SetShadows; break;
            case ButtonSetting { name: "FPS" } frames: frames.BoolEvent += SetFPSLock; break;
            case SliderSetting volume when volume.name.Contains("Volume"): volume.FloatAndStringEvent += SetVolume; break;
        }
    }

    public string GetVersion() => "v " + App.Version;

    public void SetVersionTexts()
    {
        foreach (var text in versionTexts) text.Value = GetVersion();
    }

    public void SetShadows(bool on) => Quality.Shadows = on;
    public void SetFPSLock(bool on) => App.TargetFrameRate = on ? fpsTrueValue : fpsFalseValue;

    public void SetAudioEnabled(bool on)
    {
        muted = !on;
        SetGlobalVolume(globalVolume);
    }

    /// <summary>In percent, of the whole or of one of the mixer's volumes.</summary>
    public void SetVolume(float percent, string parameter)
    {
        var decibels = Silence * (1 - Math.Clamp(percent / 100, 0, 1));
        if (parameter == "" || parameter == globalVolumeParameter) SetGlobalVolume(decibels);
        else Mixer.Set(parameter, decibels);
    }

    public void SetGlobalVolume(float decibels)
    {
        globalVolume = decibels;
        Mixer.Set(globalVolumeParameter, muted ? Silence : decibels);
    }
}
