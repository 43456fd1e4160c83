namespace Brindle;

/// <summary>Lets the player type into the text on its object.</summary>
public sealed class TextInput : Control
{
    public int MaxLength = 32;

    /// <summary>What stands there until the player has written something. It goes when he begins.</summary>
    public string Placeholder = "";

    /// <summary>With every letter, and when Enter, Escape or a click elsewhere ends the typing.</summary>
    public EventList<string> OnChanged, OnDone;

    /// <summary>Whether the player is typing into it now.</summary>
    public bool Typing { get; private set; }

    Text? text;
    Text Text => text ??= Get<Text>() ?? Object.Add<Text>();

    internal override void Release(bool over)
    {
        if (Typing || !over) return;
        Typing = true;
        if (Text.Value == Placeholder) Text.Value = "";
    }

    internal void Finish()
    {
        if (!Typing) return;
        Typing = false;
        OnDone.Raise(Text.Value);
    }

    protected override void OnFrame()
    {
        if (!Typing) return;
        var value = Text.Value;
        if (Input.Pressed(Key.Back) && value.Length > 0) value = value[..^1];
        value += new string([.. Input.Text.Where(letter => !char.IsControl(letter))]);
        if (value.Length > MaxLength) value = value[..MaxLength];
        if (value != Text.Value)
        {
            Text.Value = value;
            OnChanged.Raise(value);
        }
        if (Input.Pressed(Key.Enter) || Input.Pressed(Key.Escape)) Finish();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Finish();
    }
}
