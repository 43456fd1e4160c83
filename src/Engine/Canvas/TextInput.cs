namespace Brindle;

/// <summary>Lets the player type into the text on its object.</summary>
public sealed class TextInput : Component
{
    public int MaxLength = 32;
    public EventList<string> OnChanged, OnDone;
}
