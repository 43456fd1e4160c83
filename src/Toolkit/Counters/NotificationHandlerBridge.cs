namespace Brindle.Toolkit;

/// <summary>Takes reminders to whoever plans them, if there is anybody.</summary>
public sealed class NotificationHandlerBridge : Component
{
    /// <summary>With what it says, in how many minutes, and its title. Without a title it has the game's.</summary>
    public EventList<string, int, string> ScheduleNotificationEvent;

    public static NotificationHandlerBridge? Instance => Scenes.Only<NotificationHandlerBridge>();

    /// <summary>One is enough.</summary>
    protected override void OnCreated()
    {
        if (Instance != this) Destroy();
    }

    public void ScheduleNotificationInMinutes(string body, int minutesFromNow, string title = "") => ScheduleNotificationEvent.Raise(body, minutesFromNow, title);
}
