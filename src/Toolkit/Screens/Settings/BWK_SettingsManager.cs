namespace Brindle.Toolkit;

/// <summary>The settings menu, and what becomes of the settings that it knows itself.</summary>
public sealed class BWK_SettingsManager
{
    const float Silence = -80;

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
        foreach (var text in versionTexts) text.Value = "v " + App.Version;
        if (settingsUI == null) return;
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
            case ButtonSetting { name: "FPS" } frames: frames.BoolEvent += SetFPSLock; break;
            case SliderSetting volume when volume.name.Contains("Volume"): volume.FloatAndStringEvent += SetVolume; break;
        }
    }

    void SetFPSLock(bool on) => App.TargetFrameRate = on ? fpsTrueValue : fpsFalseValue;

    void SetAudioEnabled(bool on)
    {
        muted = !on;
        SetGlobalVolume(globalVolume);
    }

    void SetVolume(float percent, string parameter)
    {
        var decibels = Silence * (1 - Math.Clamp(percent / 100, 0, 1));
        if (parameter == "" || parameter == globalVolumeParameter) SetGlobalVolume(decibels);
        else Mixer.Set(parameter, decibels);
    }

    void SetGlobalVolume(float decibels)
    {
        globalVolume = decibels;
        Mixer.Set(globalVolumeParameter, muted ? Silence : decibels);
    }
}
