using static QuillmoorGames.MaxSdkBase;
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

/// <summary>One unit whose ads take a part of the screen. The SDK keeps the view and fills it again and again by itself.</summary>
abstract class UnitPartialScreenAd(string format, MaxAdCallbacks events) : ApplovinPartialScreenAd
{
    protected readonly UnitRecords Records = new(format);
    bool isLoaded, isLoading, isShowing, isDestroyed = true;

    public abstract string UnitId { get; }
    public override bool Enabled => UnitId != "";
    public override bool IsLoaded => isLoaded;
    public override bool IsLoading => isLoading;
    public override bool IsShowing => isShowing;
    public override bool IsDestroyed => isDestroyed;
    public override AdDTO? Data => Records.Data;
    public override AdRevenueDTO? RevenueData => Records.Revenue;
    public override AdErrorDTO? ErrorData => Records.Error;

    // ---- What the SDK does for each kind

    protected abstract void Create();
    protected abstract void ShowView(string? adTag);
    protected abstract void HideView();
    protected abstract void DestroyView();

    protected abstract void LogInvalid();
    protected abstract void LogEvent(string what);

    public override void Initialize()
    {
        events.OnAdLoadedEvent += HearLoaded;
        events.OnAdLoadFailedEvent += HearLoadFailed;
        events.OnAdClickedEvent += HearClicked;
        events.OnAdRevenuePaidEvent += HearRevenuePaid;
        events.OnAdExpandedEvent += HearExpanded;
        events.OnAdCollapsedEvent += HearCollapsed;
    }

    protected void StopHearing()
    {
        events.OnAdLoadedEvent -= HearLoaded;
        events.OnAdLoadFailedEvent -= HearLoadFailed;
        events.OnAdClickedEvent -= HearClicked;
        events.OnAdRevenuePaidEvent -= HearRevenuePaid;
        events.OnAdExpandedEvent -= HearExpanded;
        events.OnAdCollapsedEvent -= HearCollapsed;
    }

    public override void Load()
    {
        if (IsBlocked() || IsLoaded || IsLoading) return;
        if (!Enabled)
        {
            LogInvalid();
            return;
        }
        Records.Begin(UnitId);
        (isLoaded, isLoading, isShowing, isDestroyed) = (false, true, false, false);
        OnLoadedStatusChanged();
        Create();
    }

    public override void Show(string? adTag = null)
    {
        ShowView(adTag);
        isShowing = true;
        Records.Current.Tag = adTag ?? "";
        OnShown(Records.Current);
    }

    public override void Hide()
    {
        HideView();
        isShowing = false;
        OnHidden();
    }

    public override void Destroy()
    {
        DestroyView();
        (isLoaded, isLoading, isShowing, isDestroyed) = (false, false, false, true);
        OnDestroyed();
    }

    // ---- What the SDK tells, on whatever thread; it happens here in the next frame

    void HearLoaded(string unit, AdInfo ad) => Later(unit, () => OnAdLoaded(ad));
    void HearLoadFailed(string unit, ErrorInfo error) => Later(unit, () => OnAdLoadFailed(error));
    void HearRevenuePaid(string unit, AdInfo ad) => Later(unit, () => OnAdRevenuePaid(ad));
    void HearExpanded(string unit, AdInfo ad) => Later(unit, () => LogEvent("Expanded"));
    void HearCollapsed(string unit, AdInfo ad) => Later(unit, () => LogEvent("Collapsed"));
    void HearClicked(string unit, AdInfo ad) => Later(unit, () =>
    {
        LogEvent("Clicked");
        OnClicked();
    });

    void Later(string unit, Action work)
    {
        if (Hears(unit)) MainThreadDispatcher.Instance.Enqueue(work);
    }

    protected virtual bool Hears(string unit) => unit == UnitId;

    protected virtual void OnAdLoaded(AdInfo ad)
    {
        LogEvent("Loaded");
        Logger.Debug($"{ad}");
        (isLoaded, isLoading) = (true, false);
        OnLoaded();
        OnLoadedStatusChanged();
        Records.Fill(ad);
        OnAdDataObtained(Records.Current);
        Records.Current.StartLoadingTime = DateTimeUtility.UtcNow;     // of the view's next ad
    }

    void OnAdLoadFailed(ErrorInfo error)
    {
        LogEvent("LoadFailed");
        Logger.Error($"{error}");
        (isLoaded, isLoading) = (false, false);
        var data = Records.Current;
        OnFailedToLoad();
        OnErrorDataObtained(data, Records.Fail(data, AdOpError.Load, error));
    }

    void OnAdRevenuePaid(AdInfo ad)
    {
        LogEvent("RevenuePaid");
        OnRevenueDataObtained(Records.Current, Records.Earn(ad.Revenue, anew: true));
    }
}
