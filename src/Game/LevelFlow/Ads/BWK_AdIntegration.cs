namespace Brindle.Game;

/// <summary>The game's way to ads: one stands on every button that offers a reward for a video, and one with the hub.</summary>
public sealed class BWK_AdIntegration : Component
{
    /// <summary>Whether there are tickets, after one was spent.</summary>
    public static EventList<bool> OnTicketAvailabilityCheckEvent = new();

    /// <summary>Does nothing when it is asked for a video.</summary>
    public bool DisableRW;
    public bool CheckInternetForRW = true;

    /// <summary>The button looks as if it is off while there is no video.</summary>
    public bool CheckRWAvailable = true;
    public string NoInternetMessage = "There is no internet connection !";

    public EventList RWInvokedEvent, RWSuccessEvent, RWFailedEvent, RWClosedEvent, RWAvailabilityFalseEvent;
    public EventList InternetReachableEvent, InternetNotReachableEvent, TicketSpendEvent;

    /// <summary>With what to tell the player.</summary>
    public EventList<string> NoAvailableEvent;

    /// <summary>Success is told by RWSuccessEvent. A ticket pays for it, if there is one.</summary>
    public void ShowRewardedVideo(string adName) { }
    public void ShowInterstitials(string adName) { }
    public void ShowBanner(bool value) { }
    public bool IsTicketAvailable() => false;
}
