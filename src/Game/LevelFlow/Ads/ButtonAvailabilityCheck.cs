namespace Brindle.Game;

/// <summary>Shows on a button for rewarded videos whether there is one, and whether a ticket would pay for it.</summary>
public sealed class ButtonAvailabilityCheck : Component
{
    /// <summary>None where another object asks for the video, and only the badge is wanted here.</summary>
    public Button? _button;

    /// <summary>One of the two is shown, by whether there is a video or a ticket.</summary>
    public SceneObject? NotAvailableObject, AvailableObject;

    /// <summary>The price, a ticket or a video. Tickets fly to the first.</summary>
    public SceneObject? TicketObject, VideoObject;

    public BWK_AdIntegration? _linkedAdIntegration { get; set; }

    Action? explain;

    protected override void OnEnabled()
    {
        SetTicketAvailable(GManager.Current is { } hub && hub._moneyController.Ticket.Value > 0);
        Listen(BWK_AdIntegration.OnTicketAvailabilityCheckEvent, SetTicketAvailable);
        Listen(RewardsBridge.OnTicketAvailabilityCheckEvent, SetTicketAvailable);
    }

    /// <summary>What is missing is told when the button is pressed.</summary>
    public void SetButtonAvailability(bool available, bool internetProblem, bool videoProblem)
    {
        if (AvailableObject != null) AvailableObject.Active = available;
        if (NotAvailableObject != null) NotAvailableObject.Active = !available;
        if (_linkedAdIntegration == null || _button == null) return;
        if (explain != null) _button.OnClick -= explain;
        explain = internetProblem ? _linkedAdIntegration.InternetNotReachableEvent.Raise : videoProblem ? _linkedAdIntegration.RWAvailabilityFalseEvent.Raise : null;
        if (explain != null) _button.OnClick += explain;
    }

    public void SetTicketAvailable(bool available)
    {
        var free = Get<FromLevel>() is { IsFree: true };
        TicketObject?.Active = available && !free;
        VideoObject?.Active = !available && !free;
    }
}
