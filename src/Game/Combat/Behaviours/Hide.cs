/*
 * Sends a unit to HidePoint on the first alarm, whether heard through AlarmEvent or ordered by
 * ForceAlarm. OnFrame then watches for arrival, plays the hiding pose and starts the loop that
 * blinks the warning until death. One flag for each stage keeps it from happening twice.
 */
namespace Brindle.Game;

/// <summary>Runs away from a fight and cowers, calling for help.</summary>
public sealed class Hide : Component
{
    public float _RunSpeed = 4;
    public SceneObject HidePoint;
    public bool alarmListener = true;

    public bool ShowHelpWarning = true;
    public SceneObject? HelpWarning;
    public float HelpRepeatTime = 6, HelpWarningTime = 2;

    bool _alarmStarted, _reachedDestination;

    bool Dead => Get<BWK_Health>() is { isDead: true };

    protected override void OnEnabled() => Listen(AlarmDetector.AlarmEvent, Hear);

    void Hear()
    {
        if (alarmListener) ForceAlarm();
    }

    public void ForceAlarm()
    {
        if (_alarmStarted || Dead) return;
        _alarmStarted = true;
        // Patrol goes off before the destination is set: its OnDisabled cancels a pending
        // GotoNextPoint, which would otherwise send the agent back on its round.
        if (Get<Patrol>() is { } patrol) patrol.Enabled = false;
        var agent = Get<PathAgent>()!;
        (agent.Enabled, agent.Stopped, agent.Speed, agent.Destination) = (true, false, _RunSpeed, HidePoint.Position);
    }

    protected override void OnFrame()
    {
        if (!_alarmStarted || _reachedDestination || Dead || Get<PathAgent>() is not { Pending: false, Arrived: true }) return;
        _reachedDestination = true;
        Object.GetBelow<Animator>()?.Trigger("Hide");
        if (ShowHelpWarning && HelpWarning != null) Run(CallForHelp(HelpWarning));
    }

    IEnumerator<Wait> CallForHelp(SceneObject warning)
    {
        // Death is looked at only between rounds, 2 + 6 seconds by default, so a warning already
        // showing still goes out on time.
        while (!Dead)
        {
            warning.Active = true;
            yield return HelpWarningTime;
            warning.Active = false;
            yield return HelpRepeatTime;
        }
    }
}
