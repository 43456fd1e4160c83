namespace Brindle.Game;

/// <summary>A security camera: whoever it notices raises the alarm, unless it is shot before.</summary>
public sealed class AlarmDetector : Component
{
    /// <summary>Every alarm, whoever raised it. Those of people also are <see cref="GoBodyAndSuprise.AlarmStartedEvent"/>, which brings reinforcements.</summary>
    public static EventList AlarmEvent = new();

    public SimpleAudioEvent? _AlarmStartSound;
    public Outline? _Outline;
    public EventList OnCameraDeadEvent;

    bool dead;

    public void AlarmStarter()
    {
        if (dead) return;
        AlarmEvent.Raise();
        _AlarmStartSound?.Play(Object);
    }

    public void CameraDead()
    {
        dead = true;
        OnCameraDeadEvent.Raise();
        _Outline?.Enabled = false;
    }
}
