namespace Brindle;

/// <summary>How a sound gets softer with distance: as in the world, or evenly to nothing at the far end.</summary>
public enum Rolloff { Logarithmic, Linear }

/// <summary>Plays one sound at a time. Everything goes on as if it sounded, also where there is no sound device.</summary>
[Order(2000)]                                           // hears from where the camera has come to stand
public sealed class AudioSource : Component
{
    public Sound? Sound;
    public float Volume = 1;

    /// <summary>1 as it is, .5 an octave down, 0 silent.</summary>
    public float Pitch = 1;
    public bool Loop;

    /// <summary>Plays as soon as it is switched on, each time.</summary>
    public bool PlayOnStart;

    /// <summary>0 is heard everywhere alike, 1 only from where its object stands.</summary>
    public float Spatial;
    public float MinDistance = 2, MaxDistance = 80;
    public Rolloff Rolloff;

    /// <summary>Whether the place answers it and walls muffle it.</summary>
    public bool Spatialize = true;

    /// <summary>The group of the mixer that it goes through.</summary>
    public string Output = "Effects";

    double heard, since;                                // seconds of the sound that are over, and when that was

    public bool Playing { get => field && (Loop || Heard < Sound!.Length); private set; }

    double Heard => heard + (Time.Real - since) * Pitch;

    /// <summary>From the start if it was stopped or is playing, on from where it was paused.</summary>
    public void Play()
    {
        if (Sound == null || !Running) return;
        if (Playing) heard = 0;
        since = Time.Real;
        Playing = true;
    }

    public void Pause()
    {
        if (!Playing) return;
        heard = Heard;
        Playing = false;
    }

    public void Stop()
    {
        heard = 0;
        Playing = false;
    }

    /// <summary>Brings a song's layer, such as its drums, to a volume from 0 to 1 while it plays.</summary>
    public void Fade(string layer, float volume, float seconds) { }

    protected override void OnEnabled()
    {
        if (PlayOnStart) Play();
    }

    protected override void OnFrame()
    {
        (heard, since) = (Heard, Time.Real);            // the pitch may change with every frame
    }

    protected override void OnDisabled() => Stop();
}
