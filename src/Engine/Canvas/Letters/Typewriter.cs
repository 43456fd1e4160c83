namespace Brindle;

/// <summary>Lets the text on its object appear letter by letter.</summary>
public sealed class Typewriter : Component
{
    public float LettersPerSecond = 40;

    /// <summary>Also for an empty text, but never within the call that shows it.</summary>
    public EventList OnShown;

    /// <summary>Once a frame at most, and not for spaces.</summary>
    public EventList OnLetter;

    /// <summary>How many letters it takes for one such event.</summary>
    public int Every = 1;

    Text? text;
    float shown;
    bool busy;

    public void Show(string value)
    {
        text ??= Get<Text>() ?? Object.Add<Text>();
        (text.Value, text.Shown, shown, busy) = (value, 0, 0, true);
    }

    protected override void OnFrame()
    {
        if (!busy) return;
        shown += LettersPerSecond * Time.Delta;
        if (shown < text!.Value.Length)                 // tags count as well: it only takes a moment longer
        {
            var before = text.Shown;
            text.Shown = (int)shown;
            if (text.Shown / Every > before / Every && text.Value[text.Shown - 1] != ' ') OnLetter.Raise();
            return;
        }
        text.Shown = -1;
        busy = false;
        OnShown.Raise();
    }
}
