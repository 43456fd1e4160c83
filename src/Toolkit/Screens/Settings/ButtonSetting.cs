/*
 * Keeps a toggle, its saved 1 or 0 and its listeners in step: SetupSetting restores the value, and
 * later changes reach Take through OnChanged.
 */
namespace Brindle.Toolkit;

/// <summary>A setting that is on or off.</summary>
public sealed class ButtonSetting : Setting
{
    public Toggle button;
    public bool boolValue;

    public EventList<bool> BoolEvent;
    public EventList<bool, string> BoolAndStringEvent;

    internal override void SetupSetting()
    {
        button.On = Preferences.GetInt(SaveLoadKey, boolValue ? 1 : 0) == 1;
        // Told by hand before Take subscribes, so setting On above cannot tell listeners twice.
        Take(button.On);
        button.OnChanged += Take;
    }

    /// <summary>As if the player did it.</summary>
    public void SetValue(bool value) => button.On = value;

    void Take(bool value)
    {
        boolValue = value;
        Preferences.SetInt(SaveLoadKey, value ? 1 : 0);
        BoolEvent.Raise(value);
        BoolAndStringEvent.Raise(value, optionalParameter);
    }
}
