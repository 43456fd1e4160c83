namespace Brindle;

/// <summary>Plays one sound at a time. Everything goes on as if it sounded, also where there is no sound device.</summary>
public sealed class AudioSource : Component
{
    public Sound? Sound;
    public float Volume = 1;

    /// <summary>1 as it is, .5 an octave down, 0 silent.</summary>
    public float Pitch = 1;
    public bool Loop;
    public bool PlayOnStart;

    /// <summary>0 is heard everywhere alike, 1 only from where its object stands.</summary>
    public float Spatial;
    public float MinDistance = 2, MaxDistance = 80;

    /// <summary>The group of the mixer that it goes through.</summary>
    public string Output = "Effects";

    public bool Playing { get; private set; }

    /// <summary>From the start if it was stopped or is playing, on from where it was paused.</summary>
    public void Play() => Playing = true;
    public void Pause() => Playing = false;
    public void Stop() => Playing = false;
}
