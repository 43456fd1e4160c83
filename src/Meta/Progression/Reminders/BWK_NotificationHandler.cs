using QuillmoorGames;
namespace Brindle.Meta;

/// <summary>A reminder for one of the days after the player has left.</summary>
public sealed class DaysAndTexts
{
    public int Day;

    /// <summary>Without one it has that of all.</summary>
    public string Title = "";

    /// <summary>It says one of these.</summary>
    public string[] Texts = [];
}

/// <summary>
/// Calls players back. What it says on which day is planned when they leave, and cancelled when they are here again. How a reminder gets
/// onto the phone is in BWK_NotificationHandler.Schedule.cs.
/// </summary>
public sealed partial class BWK_NotificationHandler : Component
{
    const string IdKey = "NotificationID", FirstSessionKey = "BWK_NotificationHandler_isFirstSession";
    const int MostIds = 100;

    public string TitleNotification = "Game Title";

    /// <summary>The first and the last hour in which they may come: "19_21" is from seven in the evening until just before ten.</summary>
    public string notificationTimeWindow = "19_21";
    public bool usenotificationTimeWindow = true;

    public List<DaysAndTexts> daysAndNotificationsToSend = [];

    /// <summary>One more for those who have played for the first time. Its day doesn't count.</summary>
    public DaysAndTexts firstSessionNotification = new();
    public int firstSessionNotificationInMinutes = 120;

    public bool isFirstSession { get; private set; } = true;

    /// <summary>Those that are planned, by their identifiers.</summary>
    public List<int> NotificationsToCancel { get; } = [];

    protected override void OnCreated()
    {
        if (Preferences.Has(FirstSessionKey)) Preferences.SetInt(FirstSessionKey, 0);           // he has left before
        Load();
    }

    protected override void OnFocus(bool focused)
    {
        Load();
        if (focused) CancelScheduledNotifications();
        else RescheduleCancellableNotifications();
    }

    public void Load()
    {
        NotificationsToCancel.Clear();
        for (var i = 0; i < MostIds; i++)
            if (Preferences.Has(IdKey + i)) NotificationsToCancel.Add(Preferences.GetInt(IdKey + i));
        isFirstSession = Preferences.GetInt(FirstSessionKey, 1) == 1;
    }

    public void Save()
    {
        for (var i = 0; i < NotificationsToCancel.Count; i++) Preferences.SetInt(IdKey + i, NotificationsToCancel[i]);
        Preferences.SetInt(FirstSessionKey, isFirstSession ? 1 : 0);
    }

    public void CancelScheduledNotifications()
    {
        LocalNotifications.CancelAllDisplayed();
        foreach (var id in NotificationsToCancel) LocalNotifications.Cancel(id);
    }

    public void RescheduleCancellableNotifications()
    {
        NotificationsToCancel.Clear();
        foreach (var day in daysAndNotificationsToSend) ScheduleNotificationForDay(day);
        if (isFirstSession) ScheduleFirstSessionNotification();
        Save();
    }

    public void ScheduleNotificationForDay(DaysAndTexts day) => Plan(day, day.Day * 24 * 60);
    public void ScheduleFirstSessionNotification() => Plan(firstSessionNotification, firstSessionNotificationInMinutes);

    void Plan(DaysAndTexts reminder, int minutesFromNow)
    {
        if (reminder.Texts.Length == 0) return;
        var text = Chance.Pick(reminder.Texts);
        if (usenotificationTimeWindow) ScheduleNotificationWithinTimeWindow(text, minutesFromNow, reminder.Title);
        else ScheduleCancellabeNotificationInMinutes(text, minutesFromNow, Cancellable, AssignID(), reminder.Title);
    }

    /// <summary>The next identifier.</summary>
    public int AssignID()
    {
        NotificationsToCancel.Add(NotificationsToCancel.Count + 1);
        return NotificationsToCancel.Count;
    }
}
