namespace Brindle.Toolkit;

/// <summary>Gives its source back to the manager when the sound is over, or when something else ends it.</summary>
public sealed class BWK_AudioSourceControl : Component
{
    public BWK_AudioSFXManager? SoundManager;

    public Routine? DisableSouce { get; private set; }

    /// <summary>After so many seconds of real time, or later if the sound is played slowly.</summary>
    public void DisableTimerStart(float seconds)
    {
        if (Object.ActiveInScene) DisableSouce = Run(Disable(seconds));
    }

    IEnumerator<Wait> Disable(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        yield return Wait.Until(() => !Get<AudioSource>()!.Playing);
        SetSource();
    }

    public void SetSource() => Object.Active = false;

    protected override void OnDisabled()
    {
        Object.Active = false;                          // also when it was something above that was switched off
        if (SoundManager != null) SoundManager.GetBackSourceAsParent(Object, Get<AudioSource>()!);
    }
}
