using static QuillmoorGames.MaxSdkBase;
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

/// <summary>
/// One full-screen ad unit. The SDK may call on any thread, and tells each unit of all others, too; what is meant for this one happens
/// in the next frame.
/// </summary>
abstract class UnitFullScreenAd(FullScreenKind kind) : ApplovinFullScreenAd
{
    readonly UnitRecords records = new(kind.Format);
    bool isLoading, isShowing;

    public abstract string AdUnitId { get; }
    public bool Initialized { get; private set; }

    /// <summary>Dollars for one impression, as the last load that succeeded promised.</summary>
    public double Revenue { get; private set; }

    public override bool Enabled => AdUnitId != "";
    public override bool IsLoaded => Enabled && MaxSdk.IsInitialized() && kind.IsReady(AdUnitId);
    public override bool IsLoading => isLoading;
    public override bool IsShowing => isShowing;
    public override AdDTO? Data => records.Data;
    public override AdRevenueDTO? RevenueData => records.Revenue;
    public override AdErrorDTO? ErrorData => records.Error;

    protected override (string, string, string) BlockWords => ($"Block loading {AdUnitId}", $"Unblock loading {AdUnitId}", $"Load was requested for {AdUnitId}");

    public override void Initialize()
    {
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
            records.Begin(AdUnitId);
            kind.Load(AdUnitId);
            OnLoadedStatusChanged();
            isLoading = true;
        }
    }

    public override void Show(string? adTag = null)
    {
        Trace($"Request {kind.Title.ToLowerInvariant()} show: {AdUnitId}");
        kind.Show(AdUnitId, adTag, UnitRecords.CustomData);
    }

    // ---- What the SDK tells

    void OnAdLoaded(AdInfo ad)
    {
        Logger.Debug(Line("Loaded"));
        Logger.Debug($"{Tag}{ad}");
        isLoading = false;
        Revenue = ad.Revenue;
        OnLoaded();
        OnLoadedStatusChanged();
        records.Fill(ad);
        OnAdDataObtained(records.Current);
    }

    void OnAdLoadFailed(ErrorInfo error)
    {
        Logger.Error(Line("LoadFailed"));
        isLoading = false;
        Fail(AdOpError.Load, error, OnFailedToLoad);
    }

    /// <summary>The place in the game that it is shown for is known only now.</summary>
    void OnAdDisplayed(AdInfo ad)
    {
        Logger.Debug(Line("Displayed"));
        isShowing = true;
        records.Current.Tag = ad.Placement;
        OnShown(records.Current);
    }

    void OnAdDisplayFailed(ErrorInfo error)
    {
        Logger.Error($"{Tag}On{kind.LogName.Replace("Ad", "")}AdFailedToDisplay: {AdUnitId}");
        isShowing = false;
        Fail(AdOpError.Display, error, OnFailedToShow);
    }

    void Fail(AdOpError what, ErrorInfo error, Action tell)
    {
        Logger.Error($"{Tag}{error}");
        var data = records.Current;
        tell();
        OnErrorDataObtained(data, records.Fail(data, what, error));
    }

    void OnAdHidden()
    {
        Logger.Debug(Line("Hidden"));
        isShowing = false;
        Close();
    }

    protected virtual void Close() => OnClosed(true);

    void OnAdRevenuePaid(AdInfo ad)
    {
        Logger.Debug(Line("RevenuePaid"));
        OnRevenueDataObtained(records.Current, records.Earn(ad.Revenue));
    }
}
