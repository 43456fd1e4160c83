namespace Brindle.Toolkit;

/// <summary>Lends its audio sources to sound cues. An inactive source is free; one that died with what it followed is replaced.</summary>
public sealed class BWK_AudioSFXManager : Component
{
    /// <summary>The path of the centre, for scenes that don't name it.</summary>
    public string AddressableName = "AudioManagerCenter";

    /// <summary>How many sources are made at the start.</summary>
    public int CreateAudioSource = 20;

    /// <summary>Makes another source when none is free; otherwise the cue is dropped.</summary>
    public bool PoolExpend;
    public List<AudioSource> AudioSource = [];
    public BWK_AudioManagerCenter? AudioCenter;

    protected override void OnCreated()
    {
        Assets.Load<BWK_AudioManagerCenter>(AddressableName).Then(Register);
        Register(AudioCenter);
        CreateAudioList();
    }

    void Register(BWK_AudioManagerCenter? center)
    {
        if (center == null || this == null) return;
        AudioCenter = center;
        center.AudioManager = this;
    }

    public void CreateAudioList()
    {
        for (var i = 0; i < CreateAudioSource; i++) Make("PooledAudioSource" + i, Object);
    }

    /// <summary>Takes the source back after so many seconds of real time.</summary>
    public void StopSource(AudioSource source, float seconds) => source.Get<BWK_AudioSourceControl>()!.DisableTimerStart(seconds);

    public AudioSource IfAudioSourceIsNullThenCreateNewSource() => Make("PooledAudioSource-AfterDestroyNewOne", Object);

    public void RemoveSourceBeforeDestroyAndCreateNewOne(AudioSource source)
    {
        AudioSource.Remove(source);
        IfAudioSourceIsNullThenCreateNewSource();
    }

    public void GetBackSourceAsParent(SceneObject item, AudioSource source)
    {
        if (Object.ActiveInScene) Run(GetBack(item, source));
    }

    IEnumerator<Wait> GetBack(SceneObject item, AudioSource source)
    {
        yield return Wait.EndOfFrame;
        if (item == null) RemoveSourceBeforeDestroyAndCreateNewOne(source);
        else if (!item.Active) item.Parent = Object;            // it may have been lent again meanwhile
    }

    /// <summary>Puts an object under another at the end of this frame.</summary>
    public void ParentObjectEnd(SceneObject item, SceneObject parent) => Run(PutUnder(item, parent));

    static IEnumerator<Wait> PutUnder(SceneObject item, SceneObject parent)
    {
        yield return Wait.EndOfFrame;
        if (item != null && parent != null) item.Parent = parent;
    }

    public void SetNameOfGameobject() => Object.Name = "--BWK_AudioSFXManager--";

    /// <summary>One more source, already active; null if the pool may not grow.</summary>
    internal AudioSource? Expand()
    {
        if (!PoolExpend) return null;
        var source = Make("PooledAudioSource-ExpendNewSource", null);
        source.Object.Active = true;
        return source;
    }

    AudioSource Make(string name, SceneObject? parent)
    {
        var item = new SceneObject(name, parent);
        item.Active = false;
        item.Add<BWK_AudioSourceControl>(control => control.SoundManager = this);
        var source = item.Add<AudioSource>();
        AudioSource.Add(source);
        return source;
    }
}
