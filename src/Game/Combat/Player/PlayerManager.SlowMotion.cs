namespace Brindle.Game;

// A door is kicked in, and everybody behind it is slow for a while.
public sealed partial class PlayerManager
{
    const float SlowPeople = .4f;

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
    }

    public void SlowMotionStart()
    {
        IsSlowMotionActive = true;
        SlowMotionStartEvent.Raise();
    }

    public void SlowMotionFinish()
    {
        IsSlowMotionActive = false;
        SlowMotionFinishEvent.Raise();
    }

    public void OutFromSlowMotion()
    {
        ZoomInputDisable = false;
        GoNextPoint();
        CurrentPlayerTrigger?.OutFromSlowMotion();
        Hub.SlowMotionMultiplier = 1;
        SlowMotionFinish();
    }
}
