namespace Brindle.Toolkit;

/// <summary>A setting that is on or off.</summary>
public sealed class ButtonSetting : Setting
{
    public Button button;

    /// <summary>Shown while it is on, and while it is off.</summary>
    public SceneObject? enabledGO, disabledGO;
    public bool boolValue;

    public EventList<bool> BoolEvent;
    public EventList<bool, string> BoolAndStringEvent;

    internal override void SetupSetting()
    {
        button.OnClick += () => SetValue(!boolValue);
        SetValue(Preferences.GetInt(SaveLoadKey, boolValue ? 1 : 0) == 1);
    }

    public void SetValue(bool value)
    {
        boolValue = value;
        if (enabledGO != null) enabledGO.Active = value;
        if (disabledGO != null) disabledGO.Active = !value;
        Preferences.SetInt(SaveLoadKey, value ? 1 : 0);
        BoolEvent.Raise(value);
        BoolAndStringEvent.Raise(value, optionalParameter);
    }
}
