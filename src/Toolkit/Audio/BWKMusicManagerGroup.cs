namespace Brindle.Toolkit;

/// <summary>One track of the <see cref="BWKMusicManager"/>.</summary>
public sealed class BWKMusicManagerGroup
{
    /// <summary>For the reader's eye: tracks are addressed by their place in the list.</summary>
    public int indexReadOnly;
    public Sound Clip;
    public MixerGroup Output = MixerGroup.Music;
    public float Volume = 1;
    public float Pitch = 1;
    public float FadeIn = 2;
    public float FadeOut = 2;

    /// <summary>Seconds from <see cref="BWKMusicManager.PlayMusic"/> to its late event, and from <see cref="BWKMusicManager.StopMusic"/> to its fade.</summary>
    public float DelayTimeFadeOut;
    public bool StartBeggining = true;
    public bool Loop = true;

    public EventList PlayMusicImmeditlyEvent = new();
    public EventList PlayMusicDelayEvent = new();
    public EventList StopMusicEvent = new();
    public EventList StopDelayStartMusicEvent = new();

    public AudioSource Source { get; internal set; }

    internal Tween? Fading, Slowing;
    internal Routine? Stopping;
}
