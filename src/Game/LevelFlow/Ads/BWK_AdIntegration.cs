using QuillmoorGames;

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

    /// <summary>A video was asked for, watched to its end, not shown to its end, or closed.</summary>
    public EventList RWInvokedEvent, RWSuccessEvent, RWFailedEvent, RWClosedEvent;

    /// <summary>The button was pressed while there was no video.</summary>
    public EventList RWAvailabilityFalseEvent;
    public EventList InternetReachableEvent, InternetNotReachableEvent;

    /// <summary>With what to tell the player when there is no network.</summary>
    public EventList<string> NoAvailableEvent;

    /// <summary>A ticket has arrived at the button.</summary>
    public EventList TicketSpendEvent;

    public bool RWAvailable { get; private set; }
    public bool NoInternet { get; private set; }
    public bool IsTicketTransfering { get; private set; }

    const string Watched = "Video";

    ButtonAvailabilityCheck? button;
    bool awaited;                                       // the hub's own knows whether anybody waits for a video

    static GManager Hub => GManager.instance;
    static bool Online => Marquee.Online;

    protected override void OnCreated() => button = Get<ButtonAvailabilityCheck>();

    protected override void OnEnabled()
    {
        CheckRW();
        Marquee.RewardedVideo.LoadedStatusChanged += CheckRW;
        Marquee.Interstitial.Shown += AdsShown;
        Marquee.RewardedVideo.Rewarded += OweTicket;
    }

    protected override void OnDisabled()
    {
        Marquee.RewardedVideo.Rewarded -= OweTicket;
        Marquee.RewardedVideo.LoadedStatusChanged -= CheckRW;
        Marquee.Interstitial.Shown -= AdsShown;
    }

    /// <summary>Brings the button in step with the videos, the network and the wallet.</summary>
    public void CheckRW()
    {
        RWAvailable = Marquee.RewardedVideo.IsLoaded;
        if (button == null) return;
        button._linkedAdIntegration = this;
        button.SetTicketAvailable(IsTicketAvailable());
        if (!CheckRWAvailable) return;
        NoInternet = !Online;
        (NoInternet ? InternetNotReachableEvent : InternetReachableEvent).Raise();
        button.SetButtonAvailability(RWAvailable, false, !RWAvailable);
    }

    public bool IsTicketAvailable() => GManager.Current is { } hub && hub._moneyController.Ticket.Value > 0;

    /// <summary>Success is told by RWSuccessEvent. A ticket pays for it, if there is one; in the first missions some cost nothing.</summary>
    public void ShowRewardedVideo(string adName)
    {
        if (DisableRW) return;
        if (Get<FromLevel>() is { IsFree: true }) RWSuccessEvent.Raise();
        else if (!RWAvailable) Hub.SendMessageTitle("Video Not Available");
        else if (CheckInternetForRW && !Online)
        {
            NoInternet = true;
            NoAvailableEvent.Raise(NoInternetMessage);
        }
        else if (IsTicketTransfering) return;
        else if (Hub._moneyController.HasTicketToSpend) SpendTicket();
        else ShowVideo(adName);
    }

    void ShowVideo(string adName)
    {
        Hub.IncreaseDailyQuest("WatchRV");
        Hub.analyticsBridge.AdAnalytics(adName, AdAction.Clicked, AdType.RewardedVideo);
        Hub._adIntegration.awaited = true;
        Marquee.RewardedVideo.Show(RVSuccess, RWFailed, adName);
        RWInvokedEvent.Raise();
        if (adName is "" or "Ad Name") Log.Error("RV NAME IS EMPTY");
    }

    /// <summary>Whoever has seen it to its end, and loses the game before the ad is closed, can have a reward without a video next time. Some ads end twice.</summary>
    void OweTicket()
    {
        if (awaited) Owed.Write(Watched, ("Ticket", 1));
    }

    public void RVSuccess()
    {
        Hub._adIntegration.awaited = false;
        var owed = Owed.Take(Watched);
        if (this == null)                               // its page was closed meanwhile: nobody is left who would give something for it but a ticket
        {
            foreach (var (_, amount) in owed) Hub._moneyController.IncreaseTicket(amount);
            return;
        }
        Log.Say("RWSuccess");
        RWSuccessEvent.Raise();
    }

    public void RWFailed()
    {
        Hub._adIntegration.awaited = false;
        Log.Say("RWFailed");
        if (!Marquee.RewardedVideo.WasShown) Hub.SendMessageTitle("Video Not Available");      // whoever has closed it knows why
        RWFailedEvent.Raise();
    }

    public void RWClosed(string adUnitId)
    {
        Log.Say("RWClosed");
        RWClosedEvent.Raise();
    }

    // ---- Tickets

    void SpendTicket()
    {
        IsTicketTransfering = true;
        TicketSpendEvent -= TicketArrived;
        TicketSpendEvent += TicketArrived;
        var target = button != null && button.TicketObject is { } badge ? badge : Object;
        Hub._moneyController.TicketSpawnAnimation(-1, Hub._uiManager.TicketGroupRoot.Position, target, TicketSpendEvent);
        if (button != null) button.SetTicketAvailable(IsTicketAvailable());
    }

    void TicketArrived()
    {
        if (this == null)                               // as above
        {
            Hub._moneyController.IncreaseTicket(1);
            return;
        }
        IsTicketTransfering = false;
        RWSuccessEvent.Raise();
        Hub._moneyController.ScoreUpdateText();
        if (button != null) button.SetTicketAvailable(IsTicketAvailable());
        if (Object.ActiveInScene) Run(TellLater());
        OnTicketAvailabilityCheckEvent.Raise(IsTicketAvailable());
    }

    IEnumerator<Wait> TellLater()
    {
        yield return 1;
        OnTicketAvailabilityCheckEvent.Raise(IsTicketAvailable());
    }

    // ---- Other ads

    /// <summary>All of these hear of it, the hub's own reports it.</summary>
    void AdsShown(AdDTO? ad)
    {
        if (ad != null && this == Hub._adIntegration) Hub.analyticsBridge.AdAnalytics(ad.Tag, AdAction.Show, AdType.Interstitial);
    }

    public void ShowInterstitials(string adName)
    {
        Marquee.Interstitial.Show(adName);
        Log.Say("Interstitials try to show: " + adName);
    }

    public void ShowBanner(bool value)
    {
        if (value) Marquee.Banner.Show();
        else Marquee.Banner.Hide();
    }
}
