namespace Brindle.Game;

// A door is kicked in, and everybody behind it is slow for a while.
public sealed partial class PlayerManager
{
    const float SlowPeople = .4f, SlowSounds = .5f, Surprise = 1.5f;

    double surprised;                                   // until then nobody behind the door fires

    public bool TheyAreSurprised => Time.Now < surprised;

    public bool IsSlowMotionActive { get; private set; }

    IEnumerator<Wait> SlowMotionAnim(PlayerTrigger here)
    {
        if (here.SlowMotionAnimName != "") _animator?.Trigger(here.SlowMotionAnimName);
        Play(SlowMotionStartSound);
        yield return here.SlowMotionAnimEndTime;
        yield return Wait.Until(() => Hub.InFight);     // he may have to be revived first
        ZoomInputDisable = true;
        Hub.SlowMotionMultiplier = SlowPeople;
        SlowMotionStart();
        surprised = Time.Now + Surprise;
        ZoomIn();
        DoorKickEvent.Raise();
        if (Roster.HasFallen(here)) OutFromSlowMotion();        // nobody is left behind it
    }

    /// <summary>People slow down; the player and the game's time don't.</summary>
    public void SlowMotionStart()
    {
        IsSlowMotionActive = true;
        Mixer.Speed = SlowSounds;
        SlowMotionStartEvent.Raise();
    }

    public void SlowMotionFinish()
    {
        IsSlowMotionActive = false;
        (Hub.SlowMotionMultiplier, Mixer.Speed) = (1, 1);
        SlowMotionFinishEvent.Raise();
    }

    /// <summary>Changes the speed of the game's time itself, for content; its own time goes on meanwhile.</summary>
    public void TimeLerp(float target, float duration, float delay, Ease ease) => TimeLerp(target, duration, delay, ease, null);

    public void TimeLerp(float target, float duration, float delay, Ease ease, Action? completed) =>
        this.Tween(() => Time.Scale, scale => Time.Scale = scale, target, duration).After(delay).With(ease).InRealTime().Then(() => completed?.Invoke());

    /// <summary>Nobody is left behind the door.</summary>
    public void OutFromSlowMotion()
    {
        ZoomInputDisable = false;
        CurrentPlayerTrigger?.OutFromSlowMotion();
        GoNextPoint();
        SlowMotionFinish();
    }
}
