namespace Brindle.Toolkit;

/// <summary>Something the player chooses in the settings menu. It is remembered at once, and told when it changes and at the start.</summary>
public abstract class Setting : Component
{
    /// <summary>The menu knows what to do with "Audio", "Shadows" and "FPS" of buttons and any "Volume" of sliders; all others are wired.</summary>
    public string name = "";

    /// <summary>Told with the value: of a volume, which one of the mixer it is. Settings of one name need different ones.</summary>
    public string optionalParameter = "";

    protected string SaveLoadKey => "BWK_Settings_" + name + (optionalParameter == "" ? "" : "_" + optionalParameter);

    /// <summary>Brings back what was chosen. The menu itself may never have been open.</summary>
    internal abstract void SetupSetting();
}
