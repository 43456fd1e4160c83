/*
 * Keeps a text input, its saved string and its listeners in step; restoring, SetValue and the
 * input's OnDone all end in Take.
 */
namespace Brindle.Toolkit;

/// <summary>A setting that the player writes, such as a name.</summary>
public sealed class TextSetting : Setting
{
    public TextInput input;
    public string stringValue = "";
    public EventList<string> StringEvent;
    public EventList<string, string> StringAndStringEvent;

    internal override void SetupSetting()
    {
        SetValue(Preferences.GetText(SaveLoadKey, stringValue));
        input.OnDone += Take;
    }

    /// <inheritdoc cref="ButtonSetting.SetValue"/>
    public void SetValue(string value)
    {
        // Without a Text only the display is skipped; Take is called directly, so the value is
        // still saved and told.
        input.Get<Text>()?.Value = value;
        Take(value);
    }

    void Take(string value)
    {
        stringValue = value;
        Preferences.SetText(SaveLoadKey, value);
        StringEvent.Raise(value);
        StringAndStringEvent.Raise(value, optionalParameter);
    }
}
