namespace Brindle.Game;

/// <summary>A few words on a label, hidden while there is nothing to say.</summary>
public sealed class SignView : Component
{
    public Text Text;
}
