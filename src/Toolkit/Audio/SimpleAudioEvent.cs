namespace Brindle.Toolkit;

/// <summary>Plays one of its clips, each time a little different, on a source borrowed from the <see cref="BWK_AudioSFXManager"/>.</summary>
public sealed class SimpleAudioEvent : BWK_AudioEvent
{
    public BWK_AudioManagerCenter? AudioManagerCenter = Assets.Get<BWK_AudioManagerCenter>("AudioManagerCenter");
    public MixerGroup MixerGroup;
    public Sound[] clips;

    /// <summary>Lowest and highest.</summary>
    public Vector2 volume = new(.9f, 1), pitch = new(.9f, 1);

    /// <summary>Heard from where it is played, not everywhere alike.</summary>
    public bool _3DAudios;
    public Rolloff RolloffMode;
    public float _MinDistance = 1, _MaxDistance = 50;

    /// <summary>For the designer's eye.</summary>
    public bool Replay;
    public bool Spatialize = true;

    /// <summary>Follows the object it is played at.</summary>
    public bool AttachObject = true;
    public bool FadeIn;
    public float FadeTime = 1;

    /// <summary>That of the latest play, whoever started it.</summary>
    public AudioSource? source { get; private set; }

    protected override void OnRead()
    {
        foreach (var clip in clips) clip.Prepare();
    }

    public override void Play(SceneObject? position = null)
    {
        var manager = AudioManagerCenter?.AudioManager;
        if (manager == null) return;
        var free = SelectAudioSource(AudioManagerCenter!) ?? manager.Expand();
        if (free == null) return;
        source = free;
        if (position != null) Place(free, position);
        SetUp(free);
        if (FadeIn) free.Tween(() => free.Volume, value => free.Volume = value, free.Volume, FadeTime).From(0);
        free.Play();
        manager.StopSource(free, free.Sound!.Length);
    }

    public void StopAudioSource()
    {
        if (source != null) source.Stop();
    }

    /// <summary>The first free source, activated; null if all are busy.</summary>
    public AudioSource? SelectAudioSource(BWK_AudioManagerCenter center)
    {
        var free = center.AudioManager!.AudioSource.Find(candidate => candidate != null && !candidate.Object.Active && !candidate.Playing);
        if (free == null) return null;
        free.Object.Parent = center.AudioManager.Object;        // it may still hang below what was switched off in this frame
        free.Object.Active = true;
        return free;
    }

    void Place(AudioSource free, SceneObject position)
    {
        if (AttachObject) free.Object.Parent = position;
        free.Position = position.Position;
    }

    void SetUp(AudioSource free)
    {
        free.Output = MixerGroup;
        free.Sound = Chance.Pick(clips);
        free.Volume = Chance.Between(volume.X, volume.Y);
        free.Pitch = Chance.Between(pitch.X, pitch.Y);
        free.Spatial = _3DAudios ? 1 : 0;
        (free.Rolloff, free.MinDistance, free.MaxDistance, free.Spatialize) = (RolloffMode, _MinDistance, _MaxDistance, Spatialize);
    }
}
