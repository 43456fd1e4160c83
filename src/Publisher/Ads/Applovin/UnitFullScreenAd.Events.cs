/*
 * Turns the SDK's answers for a unit into state, records and the events of the ad classes.
 * Initialize in the other part queues these methods, so they run on the main thread. They change
 * the flags before they tell anyone, so a listener that asks for the state sees the new one.
 */
using static QuillmoorGames.MaxSdkBase;
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

// What the SDK tells, in the frame after it did.
abstract partial class UnitFullScreenAd
{
    void OnAdLoaded(AdInfo ad)
    {
        Logger.Debug(Line("Loaded"));
        Logger.Debug($"{Tag}{ad}");
        isLoading = false;
        Revenue = ad.Revenue;
        // Listeners to this run before the record is filled; the ad's details come with
        // OnAdDataObtained.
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
        // Without the replacement "RewardedAd" would give "OnRewardedAdAdFailedToDisplay";
        // "Interstitial" has no "Ad" to lose.
        Logger.Error($"{Tag}On{kind.LogName.Replace("Ad", "")}AdFailedToDisplay: {AdUnitId}");
        isShowing = false;
        Fail(AdOpError.Display, error, OnFailedToShow);
    }

    void Fail(AdOpError what, ErrorInfo error, Action tell)
    {
        Logger.Error($"{Tag}{error}");
        // Taken before listeners are told, because one of them may call Load, which begins a new
        // record.
        var data = records.Current;
        tell();
        OnErrorDataObtained(data, records.Fail(data, what, error));
    }

    void OnAdHidden()
    {
        Logger.Debug(Line("Hidden"));
        Close();
    }

    /// <summary>
    /// Counts the ad as watched; an override can pass its own answer to the other Close.
    /// </summary>
    protected virtual void Close() => Close(true);

    protected void Close(bool rewarded)
    {
        isShowing = false;
        OnClosed(rewarded);
    }

    void OnAdRevenuePaid(AdInfo ad)
    {
        Logger.Debug(Line("RevenuePaid"));
        OnRevenueDataObtained(records.Current, records.Earn(ad.Revenue));
    }
}
