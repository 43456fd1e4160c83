/*
 * Fills the debug panel of the ads module with values to watch and buttons to press. The required
 * part shows whether the mediation service is ready; the optional part gives the five formats a
 * block of a hundred sort priorities each, then come the test tag and the plain settings. Most
 * values are passed as lambdas, so they are read when the panel asks and not when it is built.
 * Show hands the test tag to the ad that is shown from here.
 */
using System.Globalization;
namespace QuillmoorGames;

public sealed class MarqueeDebugger : ModuleDebugger<MarqueeDebugger, Marquee, MarqueeConfig>
{
    /// <summary>
    /// Null means no tag, which the view shows as an empty text. The clear button brings back null,
    /// not an empty text.
    /// </summary>
    string? testTag;

    protected override void InitializeRequiredParameters()
    {
        base.InitializeRequiredParameters();
        // Without a service there is no type to name the view after, so it is left out.
        if (Marquee.Service is { } service) AddRequiredView(service.GetType().Name, () => service.Ready, sortPriority: AfterRequired);
    }

    protected override void InitializeOptionalParameters()
    {
        // Without a module config the defaults of a new one are shown.
        var config = ModuleConfig ?? new();
        AddOptionalButton("OpenDebugMenu", Marquee.OpenDebugMenu, 1);

        AddFormat("Banner", 100, Marquee.Banner, config.BannerEvents);
        AddFormat("Interstitial", 200, Marquee.Interstitial, config.InterstitialEvents);
        AddFormat("RewardedVideo", 300, Marquee.RewardedVideo, config.RewardedVideoEvents);
        AddFormat("AppOpen", 400, Marquee.AppOpen, config.AppOpenEvents);
        AddFormat("Mrec", 500, Marquee.Mrec, config.MrecEvents);

        AddOptionalView("TestTag", () => testTag ?? "", tag => testTag = tag, 600);
        AddOptionalButton("ClearTestTag", () => testTag = null, 601);
        AddOptionalView("FirstSession", () => Marquee.FirstSession, sortPriority: 602);
        var priority = 603;
        // Finds the public fields by reflection, so a new bool or int setting appears here by
        // itself; lists and arrays are passed over.
        foreach (var field in typeof(MarqueeConfig).GetFields())
            if (field.FieldType == typeof(bool) || field.FieldType == typeof(int)) AddOptionalView(field.Name, () => $"{field.GetValue(config)}", sortPriority: priority++);
    }

    /// <summary>
    /// Offsets within the block: state from 0, caps from 9, data from 40, thresholds at 49 and 50,
    /// buttons from 60. For interstitials, Load is thus at 260.
    /// </summary>
    void AddFormat<TAd>(string name, int priority, AdFormat<TAd> format, RevenueEvents events) where TAd : class, IAd
    {
        AddOptionalView(name + "RetryAttempt", () => format.RetryAttempt, sortPriority: priority);
        AddOptionalView(name + "IsLoading", () => format.IsLoading, sortPriority: priority + 3);
        AddOptionalView(name + "IsLoaded", () => format.IsLoaded, sortPriority: priority + 4);
        AddOptionalView(name + "IsShowing", () => format.IsShowing, sortPriority: priority + 5);
        if (format is IAdCapHandler cap)
        {
            AddOptionalView(name + "IsCapped", () => cap.IsCapped, sortPriority: priority + 9);
            // A cooldown that has run out may be below zero and is shown as 0.
            AddOptionalView(name + "Cooldown", () => (float)Math.Max(cap.Cooldown, 0), sortPriority: priority + 10);
            AddOptionalView(name + "NextShowTime", () => cap.NextShowTime.ToString(CultureInfo.InvariantCulture), sortPriority: priority + 11);
        }
        AddData(name, priority + 40, format);
        AddOptionalView(name + "EcpmEventThresholds", () => string.Join(',', events.EcpmThresholds), sortPriority: priority + 49);
        AddOptionalView(name + "CumulativeRevenueEventThresholds", () => string.Join(',', events.CumulativeThresholds), sortPriority: priority + 50);

        AddOptionalButton(name + "Load", format.Load, priority + 60);
        AddOptionalButton(name + "Show", () => Show(format), priority + 61);
        if (format is not IAdPartialScreen part) return;
        AddOptionalButton(name + "Hide", part.Hide, priority + 62);
        AddOptionalButton(name + "Destroy", part.Destroy, priority + 63);
    }

    /// <summary>Of the ad that was loaded last, and what was last paid for one. Both stay while the next one loads.</summary>
    void AddData(string name, int priority, IAd format)
    {
        // The handlers and views below capture these two locals, which therefore live on after the
        // method returns.
        var (loaded, paid) = (default(AdDTO), default(AdRevenueDTO));
        format.AdDataObtained += ad => loaded = ad;
        format.RevenueDataObtained += (_, revenue) => paid = revenue;
        // Until the first event after this subscription, the format's own data is shown.
        AdDTO? Last() => loaded ?? format.Data;
        (string Name, Func<object?> Value)[] views =
        [
            ("Source", () => Last()?.Source), ("Revenue", () => paid?.Revenue), ("LoadingDuration", () => Last()?.LoadingDuration),
            ("WaterfallLatency", () => Last()?.WaterfallLatency), ("Id", () => Last()?.Id), ("Tag", () => Last()?.Tag),
            ("CreativeId", () => Last()?.CreativeId), ("Ecpm", () => paid?.Ecpm), ("EcpmInDollar", () => paid?.EcpmInDollar),
        ];
        // Nine views take the offsets 40 to 48; a tenth would share 49 with the eCPM thresholds.
        foreach (var view in views) AddOptionalView(name + view.Name, () => Convert.ToString(view.Value(), CultureInfo.InvariantCulture) ?? "", sortPriority: priority++);
    }

    void Show(IAd format)
    {
        // A rewarded video is shown with callbacks for both outcomes, which just write to the log
        // here.
        if (format is RewardedVideoAd video) video.Show(() => Module.Logger.Info("Rewarded Video watched"), () => Module.Logger.Info("Rewarded Video aborted"), testTag);
        else format.Show(testTag);
    }
}
