/*
 * Checks when reminders are planned as the player leaves the game, and which of them survive his
 * return. Leave starts a run with the given settings, moves the clock on, takes the focus away and
 * lists what is then planned, and the tests compare that list. Runs within one test share a saves
 * folder, which is how a second session is told from the first.
 */
using Brindle.Meta;
using QuillmoorGames;
namespace Brindle.Tests;

/// <summary>The clock of a test begins at eight in the morning.</summary>
public class ReminderTests
{
    readonly string saves = Play.Folder("saves-of-reminders");

    /// <summary>The day, the hour and the minute of each, and its identifier.</summary>
    string Leave(string settings, double hours = 0)
    {
        Play.Start($$"""
            { "Reminders": { "BWK_NotificationHandler": { "TitleNotification": "Brindle", "firstSessionNotification": { "Texts": ["first"] }, {{settings}} } } }
            """, saves);
        Play.Frame();
        ((DrivenClock)Time.Clock).Advance(hours * 3600);
        Loop.Focus(false);
        return string.Join(", ", LocalNotifications.Planned.Select(planned => $"{planned.Key}: {planned.Value.FireTime:d HH:mm}"));
    }

    /// <summary>
    /// Day 7 has no texts and so gets no reminder. Identifier 3 in the results is the reminder of
    /// the first session.
    /// </summary>
    const string Days = "\"daysAndNotificationsToSend\": [{ \"Day\": 1, \"Texts\": [\"one\"] }, { \"Day\": 3, \"Title\": \"Gulls\", \"Texts\": [\"three\"] }, { \"Day\": 7 }]";

    /// <summary>
    /// The first session's reminder is due two hours after leaving, the others at the hour of
    /// leaving. The window moves the hour but keeps the minutes: leaving at 10:30 gives 19:30.
    /// After 20:30 two more hours would be too late, so 21:30 is expected.
    /// </summary>
    [Theory]
    [InlineData("no window", "\"usenotificationTimeWindow\": false, ", 4, "1: 2 12:00, 2: 4 12:00, 3: 1 14:00")]
    [InlineData("before it", "", 2.5, "1: 2 19:30, 2: 4 19:30, 3: 1 19:30")]
    [InlineData("within it", "", 12.5, "1: 2 20:30, 2: 4 20:30, 3: 1 21:30")]
    [InlineData("after it", "", 15.5, "1: 2 21:30, 2: 4 21:30, 3: 2 19:30")]
    [InlineData("no time left today", "", 13.5, "1: 2 21:30, 2: 4 21:30, 3: 2 21:30")]
    [InlineData("nonsense", "\"notificationTimeWindow\": \"evening\", ", 4, "1: 2 12:00, 2: 4 12:00, 3: 1 14:00")]
    public void Players_are_called_back_at_a_good_hour(string when, string settings, double hours, string expected) =>
        Assert.Equal((when, expected), (when, Leave(settings + Days, hours)));

    [Fact]
    public void Who_is_back_is_not_called_and_the_first_session_is_the_first()
    {
        Leave(Days);
        Assert.Equal(["Brindle", "Gulls", "Brindle"], LocalNotifications.Planned.Values.Select(planned => planned.Title));
        Scenes.Only<BWK_NotificationHandler>()!.ScheduleNotificationInMinutes("Gift", 30, "");
        Loop.Focus(true);
        Assert.Equal("Gift", Assert.Single(LocalNotifications.Planned.Values).Text);
        Assert.Equal("1: 2 19:00, 2: 4 19:00", Leave(Days));
    }
}
