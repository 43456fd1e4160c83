namespace Brindle.Toolkit;

/// <summary>Plays the game's music: tracks addressed by their place in the list, each with fades of its own.</summary>
public sealed class BWKMusicManager : Component
{
    public BWKMusicManagerGroup[] MusicGroup = [];

    // What the setters hold ready until an Assign operation gives it to a track.
    float volume = 1, fadeIn = 2, fadeOut = 2, delayTimeFadeOut;
    bool startBeggining = true;

    protected override void OnCreated()
    {
        foreach (var track in MusicGroup)
            track.Source = new SceneObject(track.Clip.Name, Object).Add<AudioSource>(source =>
                (source.Sound, source.Volume, source.Pitch, source.Loop, source.Output) = (track.Clip, 0, track.Pitch, track.Loop, track.Output));
    }

    BWKMusicManagerGroup Track(int index) =>
        MusicGroup.ElementAtOrDefault(index) ?? throw new ArgumentException($"There is no track {index}, only 0 to {MusicGroup.Length - 1}.");

    public void PlayMusic(int index)
    {
        var track = Track(index);
        track.Stopping?.Stop();                         // who plays a track wants to hear it, whatever was ending it
        track.Slowing?.Kill();
        if (track.StartBeggining) track.Source.Play();
        track.Source.Pitch = track.Pitch;
        FadeVolume(track, track.Volume, track.FadeIn);
        track.PlayMusicImmeditlyEvent.Raise();
        Run(After(track.DelayTimeFadeOut, track.PlayMusicDelayEvent.Raise));
    }

    /// <summary>The track slows down as it fades, and goes on silently.</summary>
    public void StopMusicWithPitch(int index)
    {
        var track = Track(index);
        track.Slowing?.Kill();
        track.Slowing = track.Source.Tween(() => track.Source.Pitch, pitch => track.Source.Pitch = pitch, 0, track.FadeOut);
        FadeVolume(track, 0, track.FadeOut);
    }

    public void StopMusic(int index)
    {
        var track = Track(index);
        track.StopMusicEvent.Raise();
        track.Stopping?.Stop();
        track.Stopping = Run(After(track.DelayTimeFadeOut, () =>
        {
            FadeVolume(track, 0, track.FadeOut);
            track.StopDelayStartMusicEvent.Raise();
        }));
    }

    /// <summary>At once, at the volume it has.</summary>
    public void StartMusic(int index)
    {
        var track = Track(index);
        track.Source.Pitch = track.Pitch;
        track.Source.Play();
    }

    public void StopOnlyMusic(int index) => Track(index).Source.Stop();
    public void PauseOnlyMusic(int index) => Track(index).Source.Pause();

    public void PauseAllMusic() => Array.ForEach(MusicGroup, track => track.Source.Pause());
    public void PlayAllMusic() => Array.ForEach(MusicGroup, track => track.Source.Play());
    public void StopAllMusic() => Array.ForEach(MusicGroup, track => track.Source.Stop());
    public void MuteAllMusic() => Array.ForEach(MusicGroup, track => track.Source.Volume = 0);

    public void SetFadeIn(int value) => fadeIn = value;
    public void SetFadeOut(int value) => fadeOut = value;
    public void SetVolume(int value) => volume = value;
    public void SetDelayTimeFadeOut(int value) => delayTimeFadeOut = value;
    public void SetStartBeggining(int value) => startBeggining = value != 0;

    public void AssignFadeIn(int index) => Track(index).FadeIn = fadeIn;
    public void AssignFadeOut(int index) => Track(index).FadeOut = fadeOut;
    public void AssignVolume(int index) => Track(index).Volume = volume;
    public void AssignDelayTimeFadeOut(int index) => Track(index).DelayTimeFadeOut = delayTimeFadeOut;
    public void AssignStartBeggining(int index) => Track(index).StartBeggining = startBeggining;

    public void SetNameOfGameobject() => Object.Name = "--BWK_MusicManager--";

    /// <summary>The last one counts: a track that is stopped while it still comes in would stay otherwise.</summary>
    static void FadeVolume(BWKMusicManagerGroup track, float to, float seconds)
    {
        track.Fading?.Kill();
        track.Fading = track.Source.Tween(() => track.Source.Volume, volume => track.Source.Volume = volume, to, seconds);
    }

    static IEnumerator<Wait> After(float seconds, Action then)
    {
        yield return seconds;
        then();
    }
}
