namespace Brindle.Game;

/// <summary>Shows what the catalogue tells about a special win, whenever it comes up; after any other, its screen looks as usual.</summary>
public sealed class TriumphView : Component
{
    public Text Title;
    public Typewriter? Words;
    public Image? Picture;

    /// <summary>Only there after a special win, and only after all others.</summary>
    public SceneObject[] Special = [], Usual = [];

    /// <summary>Seconds until the operator speaks.</summary>
    public float Delay = 1;
    public SimpleAudioEvent? RadioSound;

    string? usualTitle;

    protected override void OnEnabled()
    {
        var triumph = GManager.Current?.currentLevelMissionInfo?.Triumph;
        foreach (var part in Special) part.Active = triumph != null;
        foreach (var part in Usual) part.Active = triumph == null;
        usualTitle ??= Title.Value;
        Title.Value = triumph?.Title ?? usualTitle;
        if (triumph == null) return;
        Picture?.Sprite = triumph.Picture;
        if (Words != null) Run(Speak(Words, triumph.Text));
    }

    IEnumerator<Wait> Speak(Typewriter words, string text)
    {
        words.Show("");
        yield return Delay;
        RadioSound?.Play(Object);
        words.Show(text);
    }
}
