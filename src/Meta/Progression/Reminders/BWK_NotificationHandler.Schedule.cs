using QuillmoorGames;
namespace Brindle.Meta;

public sealed partial class BWK_NotificationHandler
{
    /// <summary>One for reminders that are cancelled when the player comes back, one for those that others have asked for.</summary>
    const string Cancellable = "Channel_01", OneOff = "Channel_02";

    public void SetLocalTimeWindow(bool isActive, string window) => (usenotificationTimeWindow, notificationTimeWindow) = (isActive, window);

    /// <summary>Outside of the window it comes by whole hours earlier or later, at the window's nearest end.</summary>
    public void ScheduleNotificationWithinTimeWindow(string text, int minutesFromNow, string title)
    {
        if (notificationTimeWindow.Split('_') is [var from, var to] && int.TryParse(from, out var start) && int.TryParse(to, out var end))
        {
            var hour = Time.Local.AddMinutes(minutesFromNow).Hour;
            if (hour < start || hour > end) minutesFromNow += ((hour < start ? start : end) - hour) * 60;
            if (minutesFromNow <= 0) minutesFromNow += 24 * 60;         // tonight it is too late for it
        }
        else Log.Error($"'{notificationTimeWindow}' is no time window. One is \"19_21\".");
        ScheduleCancellabeNotificationInMinutes(text, minutesFromNow, Cancellable, AssignID(), title);
    }

    public void ScheduleCancellabeNotificationInMinutes(string body, int minutesFromNow, string channelId, int id, string title) =>
        ScheduleCancellableNotification(title, body, Time.Local.AddMinutes(minutesFromNow), channelId, id);

    public void ScheduleCancellabeNotificationInSeconds(string body, int secondsFromNow, string channelId, int id) =>
        ScheduleCancellableNotification("", body, Time.Local.AddSeconds(secondsFromNow), channelId, id);

    public void ScheduleCancellableNotification(string title, string body, DateTime deliveryTime, string channelId, int id) =>
        LocalNotifications.Send(Make(title, body, deliveryTime, channelId), channelId, id);

    /// <summary>For whatever else has something to tell. It comes also if the player is here again.</summary>
    public void ScheduleNotificationInMinutes(string body, int minutesFromNow, string title) => ScheduleNotification(title, body, Time.Local.AddMinutes(minutesFromNow));

    public void ScheduleNotification(string title, string body, DateTime deliveryTime) => LocalNotifications.Send(Make(title, body, deliveryTime, OneOff), OneOff);

    LocalNotification Make(string title, string body, DateTime deliveryTime, string channelId)
    {
        LocalNotifications.RegisterChannel(channelId, channelId, "Generic notifications", importance: 4);
        return new(title == "" ? TitleNotification : title, body, deliveryTime, "icon_0", "icon_1");
    }
}
