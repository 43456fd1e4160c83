namespace Brindle.Toolkit;

/// <summary>Writes a shared number into up to three texts, in the world or on the screen.</summary>
public sealed class BWKScoreUpdater : Component
{
    public BWKIntVariables Score;
    public Text? Text1, Text2, Text3;

    public void UpdateText()
    {
        foreach (var text in (ReadOnlySpan<Text?>)[Text1, Text2, Text3])
            if (text != null) text.Value = Score.Value.ToString();
    }
}
