/*
 * Connects a view's SDK events to its flags, records and listeners. Later filters by unit on the
 * SDK's thread and queues the rest; load results then also pass Answer, which drops them if the
 * view is gone by the time they run. Clicks, revenue and changes of size don't need that check.
 */
using static QuillmoorGames.MaxSdkBase;
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

// What the SDK tells, on whatever thread. It happens here in the next frame.
abstract partial class UnitPartialScreenAd
{
    /// <summary>
    /// Adds handlers at every call, so it must run once for each object; UnitBannerAd guards it.
    /// </summary>
    public override void Initialize()
    {
        events.OnAdLoadedEvent += (unit, ad) => Later(unit, () => Answer(() => OnAdLoaded(ad)));
        events.OnAdLoadFailedEvent += (unit, error) => Later(unit, () => Answer(() => OnAdLoadFailed(error)));
        events.OnAdClickedEvent += (unit, _) => Later(unit, () =>
        {
            LogEvent("Clicked");
            OnClicked();
        });
        events.OnAdRevenuePaidEvent += (unit, ad) => Later(unit, () => OnAdRevenuePaid(ad));
        events.OnAdExpandedEvent += (unit, _) => Later(unit, () => LogEvent("Expanded"));
        events.OnAdCollapsedEvent += (unit, _) => Later(unit, () => LogEvent("Collapsed"));
    }

    void Later(string unit, Action work)
    {
        if (Hears(unit)) MainThreadDispatcher.Instance.Enqueue(work);
    }

    /// <summary>A view that was destroyed while it loaded stays so.</summary>
    void Answer(Action work)
    {
        if (!isDestroyed) work();
    }

    protected virtual bool Hears(string unit) => unit == UnitId;

    /// <summary>
    /// Runs for every refill of the view, not just for the answer to Load.
    /// </summary>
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
        // Taken before OnFailedToLoad, since a listener may call Load there and begin a new
        // record.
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
