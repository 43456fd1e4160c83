namespace QuillmoorGames;

public sealed record LocalNotification(string Title, string Text, DateTime FireTime, string SmallIcon = "", string LargeIcon = "");

/// <summary>Stands for the phone's own notifications, which come also when the game doesn't run. Here they are only planned.</summary>
public static class LocalNotifications
{
    sealed class State
    {
        public readonly StandIn SDK = new(OutsideService.Notifications);
        public readonly SortedDictionary<int, LocalNotification> Planned = [];
        public int LastId = 1000;                       // of its own; those who choose theirs stay below
    }

    static readonly PerRun<State> state = new(() => new());

    /// <summary>By their identifiers. Those whose time has come are on the player's screen.</summary>
    public static IReadOnlyDictionary<int, LocalNotification> Planned => state.Value.Planned;

    public static void RegisterChannel(string id, string name, string description, int importance) => state.Value.SDK.Hear("RegisterChannel", id, name, description, importance);

    public static int Send(LocalNotification notification, string channel)
    {
        Send(notification, channel, ++state.Value.LastId);
        return state.Value.LastId;
    }

    public static void Send(LocalNotification notification, string channel, int id)
    {
        state.Value.SDK.Hear("Send", id, channel, notification.Title, notification.Text, $"{notification.FireTime:s}");
        state.Value.Planned[id] = notification;
    }

    public static void CancelAllDisplayed()
    {
        state.Value.SDK.Hear("CancelAllDisplayed");
        foreach (var (id, notification) in Planned.ToArray())
            if (notification.FireTime <= Time.Local) state.Value.Planned.Remove(id);
    }

    public static void Cancel(int id)
    {
        state.Value.SDK.Hear("Cancel", id);
        state.Value.Planned.Remove(id);
    }
}
