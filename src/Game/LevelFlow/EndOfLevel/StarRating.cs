namespace Brindle.Game;

/// <summary>Shows which of its stars the level was won with. Each is heard as it comes in.</summary>
public sealed class StarRating : Component
{
    public Image[] Stars;
    public Sprite Won, Lost;

    /// <summary>One for each star.</summary>
    public SimpleAudioEvent[] Sounds = [];

    /// <summary>Seconds to the first, and from one to the next.</summary>
    public float SoundDelay = .55f, SoundEvery = .2f;

    protected override void OnEnabled()
    {
        if (GManager.Current == null) return;          // a gallery shows the screen alone
        var earned = GManager.instance.EarnedStars;
        for (var i = 0; i < Stars.Length; i++) Stars[i].Sprite = i < earned ? Won : Lost;
        Run(Ring(earned));
    }

    IEnumerator<Wait> Ring(int earned)
    {
        yield return Wait.RealSeconds(SoundDelay);
        foreach (var sound in Sounds.Take(earned))
        {
            sound.Play();
            yield return Wait.RealSeconds(SoundEvery);
        }
    }
}
