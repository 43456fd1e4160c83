/*
 * Runs one full-screen unit with the SDK calls that its kind supplies. Initialize hooks up the
 * shared events, and Later lets through those of this unit and queues their work for the main
 * thread, where the handlers in the other part update the flags and records. Load and Show only
 * send requests; the results come back through those events. Initialize must therefore come before
 * Load, or isLoading would never be cleared and later loads would be refused.
 */
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

/// <summary>
/// One full-screen ad unit. The SDK may call on any thread, and tells each unit of all others, too; what is meant for this one happens
/// in the next frame.
/// </summary>
abstract partial class UnitFullScreenAd(FullScreenKind kind) : ApplovinFullScreenAd
{
    readonly UnitRecords records = new(kind.Format);
    /// <summary>
    /// Loading is set by Load and cleared by its answer; showing follows the SDK's display events,
    /// not the call to Show.
    /// </summary>
    bool isLoading, isShowing;

    public abstract string AdUnitId { get; }
    public bool Initialized { get; private set; }

    /// <summary>Dollars for one impression, as the last load that succeeded promised.</summary>
    public double Revenue { get; private set; }

    public override bool Enabled => AdUnitId != "";
    /// <summary>
    /// The order matters: the SDK isn't asked about an empty ID, nor before it is initialized.
    /// </summary>
    public override bool IsLoaded => Enabled && MaxSdk.IsInitialized() && kind.IsReady(AdUnitId);
    public override bool IsLoading => isLoading;
    public override bool IsShowing => isShowing;
    public override AdDTO? Data => records.Data;
    public override AdRevenueDTO? RevenueData => records.Revenue;
    public override AdErrorDTO? ErrorData => records.Error;

    protected override (string, string, string) BlockWords => ($"Block loading {AdUnitId}", $"Unblock loading {AdUnitId}", $"Load was requested for {AdUnitId}");

    public override void Initialize()
    {
        // A second pass would add the handlers again, and each event would be handled twice.
        if (Initialized) return;
        Initialized = true;
        var events = kind.Events;
        events.OnAdLoadedEvent += (unit, ad) => Later(unit, () => OnAdLoaded(ad));
        events.OnAdLoadFailedEvent += (unit, error) => Later(unit, () => OnAdLoadFailed(error));
        events.OnAdDisplayedEvent += (unit, ad) => Later(unit, () => OnAdDisplayed(ad));
        events.OnAdClickedEvent += (unit, _) => Later(unit, () =>
        {
            Logger.Debug(Line("Clicked"));
            OnClicked();
        });
        events.OnAdRevenuePaidEvent += (unit, ad) => Later(unit, () => OnAdRevenuePaid(ad));
        events.OnAdHiddenEvent += (unit, _) => Later(unit, OnAdHidden);
        events.OnAdDisplayFailedEvent += (unit, error, _) => Later(unit, () => OnAdDisplayFailed(error));
    }

    /// <summary>
    /// Hears runs at once, on whatever thread the SDK calls from, so an override must not touch
    /// anything bound to the main thread. Only the work waits for the dispatcher.
    /// </summary>
    protected void Later(string unit, Action work)
    {
        if (Hears(unit)) MainThreadDispatcher.Instance.Enqueue(work);
    }

    protected virtual bool Hears(string unit) => unit == AdUnitId;

    protected string Line(string what) => $"{Tag}On{kind.LogName}{what}: {AdUnitId}";

    public override void Load()
    {
        Trace($"Load requested for {AdUnitId}");
        if (IsBlocked()) Trace($"Load blocked for {AdUnitId}");
        else if (IsLoaded || IsLoading) Trace($"IsLoading: {IsLoading}, IsLoaded: {IsLoaded} {AdUnitId}");
        else if (!Enabled) Logger.Error($"{Tag}{kind.Title} ID is invalid");
        else
        {
            Trace($"Starting load for {AdUnitId}");
            // Begun before the SDK is asked, so that the answer finds a record for this load.
            records.Begin(AdUnitId);
            kind.Load(AdUnitId);
            OnLoadedStatusChanged();
            isLoading = true;
        }
    }

    public override void Show(string? adTag = null)
    {
        Trace($"Request {kind.Title.ToLowerInvariant()} show: {AdUnitId}");
        // The tag is passed on as the placement, even if null. The record gets its tag later, in
        // OnAdDisplayed.
        kind.Show(AdUnitId, adTag, UnitRecords.CustomData);
    }
}
