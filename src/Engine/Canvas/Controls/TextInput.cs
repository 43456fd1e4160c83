namespace Brindle;

/// <summary>Lets the player type into the text on its object.</summary>
public sealed class TextInput : Component
{
    public int MaxLength = 32;
    public EventList<string> OnChanged, OnDone;

    /// <summary>Whether the player is typing into it now.</summary>
    public bool Typing { get; internal set; }
}
