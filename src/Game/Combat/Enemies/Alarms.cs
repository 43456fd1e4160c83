namespace Brindle.Game;

/// <summary>A camera that raises the alarm.</summary>
public sealed partial class AlarmDetector : Component
{
    public static EventList AlarmEvent = new();
}

/// <summary>Goes to a body it has found, and raises the alarm for the whole level.</summary>
public sealed partial class GoBodyAndSuprise : Component
{
    public static EventList AlarmStartedEvent = new();
}
