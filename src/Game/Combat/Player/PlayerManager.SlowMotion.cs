namespace Brindle.Game;

// A door is kicked in, and everybody behind it is slow for a while.
public sealed partial class PlayerManager
{
    const float SlowPeople = .4f, SlowSounds = .5f;

    public bool IsSlowMotionActive { get; private set; }

    IEnumerator<Wait> SlowMotionAnim(PlayerTrigger here)
    {
        if (here.SlowMotionAnimName != "") _animator?.Trigger(here.SlowMotionAnimName);
        Play(SlowMotionStartSound);
        yield return here.SlowMotionAnimEndTime;
        if (_health.isDead) yield break;
        ZoomInputDisable = true;
        Hub.SlowMotionMultiplier = SlowPeople;
        SlowMotionStart();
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

    /// <summary>Nobody is left behind the door.</summary>
    public void OutFromSlowMotion()
    {
        ZoomInputDisable = false;
        CurrentPlayerTrigger?.OutFromSlowMotion();
        GoNextPoint();
        SlowMotionFinish();
    }
}
