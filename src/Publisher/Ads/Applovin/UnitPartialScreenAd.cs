/*
 * Keeps the state of one view, while subclasses supply the SDK calls. Load creates the view, Show
 * and Hide change whether it is seen, and Destroy removes it, after which Load can create a new
 * one. Each method makes its SDK call and sets the flags before it tells listeners, except that
 * Load reports the new status before Create.
 */
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

/// <summary>One unit whose ads take a part of the screen. The SDK keeps the view and fills it again and again by itself.</summary>
abstract partial class UnitPartialScreenAd(string format, MaxAdCallbacks events) : ApplovinPartialScreenAd
{
    protected readonly UnitRecords Records = new(format);
    /// <summary>
    /// Starts as destroyed because no view exists until Load makes one.
    /// </summary>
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

    public override void Load()
    {
        // A loaded view isn't created again, since the SDK refills it without help. After a
        // failure both flags are off, so Load may try again.
        if (IsBlocked() || IsLoaded || IsLoading) return;
        if (!Enabled)
        {
            LogInvalid();
            return;
        }
        // Begun before Create, so that the answer has a record to fill.
        Records.Begin(UnitId);
        (isLoaded, isLoading, isShowing, isDestroyed) = (false, true, false, false);
        OnLoadedStatusChanged();
        Create();
    }

    public override void Show(string? adTag = null)
    {
        ShowView(adTag);
        isShowing = true;
        // Set before OnShown, so that listeners get the record with its tag; a missing tag becomes
        // empty.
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
}
