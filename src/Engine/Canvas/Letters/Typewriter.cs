namespace Brindle;

/// <summary>Lets the text on its object appear letter by letter.</summary>
public sealed class Typewriter : Component
{
    public float LettersPerSecond = 40;

    /// <summary>Also for an empty text.</summary>
    public EventList OnShown;

    public void Show(string text) { }

    /// <summary>Shows the rest at once.</summary>
    public void Skip() { }
}
