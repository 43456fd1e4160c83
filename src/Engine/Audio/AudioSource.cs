using Brindle.Audio;
namespace Brindle;

/// <summary>How a sound gets softer with distance: as in the world, or evenly to nothing at the far end.</summary>
public enum Rolloff { Logarithmic, Linear }

/// <summary>Plays one sound at a time. Everything goes on as if it sounded, also where there is no sound device.</summary>
[Order(2000)]                                           // hears from where the camera has come to stand
public sealed partial class AudioSource : Component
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

    /// <summary>Whether the scene's space answers it and walls muffle it.</summary>
    public bool Spatialize = true;

    /// <summary>What it goes through.</summary>
    public MixerGroup Output;

    Sound? playing;                                     // the one that was started, whatever is set now
    Voice? voice;
    bool held;
    double heard, since;                                // seconds of it that are over, and when that was

    public bool Playing => playing != null && !held && (Loop || Heard < playing.Length - Time.Slack);

    double Heard => heard + (Time.Real - since) * Speed;
    float Speed => Pitch * (Output == MixerGroup.Effects ? Mixer.Pace : 1);

    /// <summary>From the start if it was stopped or is playing, on from where it was paused.</summary>
    public void Play()
    {
        if (Sound == null || !Running) return;
        since = Time.Real;
        if (held && playing == Sound) Continue();
        else Begin(Sound);
    }

    public void Pause()
    {
        if (!Playing) return;
        heard = Heard;
        held = true;
        Hear();
    }

    public void Stop()
    {
        voice?.Ended = true;
        (playing, voice, held) = (null, null, false);
    }

    /// <summary>Brings a song's layer, such as its drums, to a volume from 0 to 1 while it plays.</summary>
    public void Fade(string layer, float volume, float seconds) => (voice as SongVoice)?.Fade(layer, volume, seconds);

    /// <summary>Calls a song to one of its entries.</summary>
    public void Leap(string entry)
    {
        if (playing is Song song && song.Entries.TryGetValue(entry, out var line)) (voice as SongVoice)?.Leap(line);
    }

    void Continue()
    {
        held = false;
        Hear();
    }

    void Begin(Sound sound)
    {
        Stop();
        (playing, heard) = (sound, 0);
        if (Desk.Now is not { } desk || sound.Sing(Loop, Output) is not { } begun) return;
        (voice, begun.Sound) = (begun, sound.Path);
        Hear();
        desk.Add(begun);
    }

    protected override void OnCreated() => Sound?.Prepare();

    protected override void OnEnabled()
    {
        if (PlayOnStart) Play();
    }

    protected override void OnFrame()
    {
        if (playing == null || held) return;
        (heard, since) = (Heard, Time.Real);            // its speed may change with every frame
        if (Playing) Hear();
        else Stop();
    }

    protected override void OnDisabled() => Stop();
}
