namespace QuillmoorGames;

/// <summary>A button, or a value: a switch to press, or a text to type into, if it can be changed.</summary>
public sealed class DebugRow : Component
{
    public Text Name;
    public Text? Value;
    public TextInput? Input;
    public Button Button;

    DebugOption? option;

    public void Show(DebugOption option)
    {
        this.option = option;
        Name.Value = option.Name;
        var value = option as DebugValue;
        Button.Interactable = option is DebugButton || value is { ReadOnly: false, Value: bool };
        if (Input != null) Input.Enabled = value is { ReadOnly: false, Value: not bool };
    }

    public void Press()
    {
        if (option is DebugButton button) button.Action();
        else if (option is DebugValue { Value: bool on } value) value.Set($"{!on}");
    }

    public void Set(string text) => (option as DebugValue)?.Set(text);

    protected override void OnFrame()
    {
        if (Value != null && Input is not { Typing: true }) Value.Value = (option as DebugValue)?.Text ?? "";
    }
}
