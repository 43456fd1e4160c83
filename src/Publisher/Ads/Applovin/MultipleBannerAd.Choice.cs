/*
 * Rotates the banners on a timer. SelectBannerRoutine calls SelectAdByRevenue at each poll; that
 * picks among the loaded banners and hands its choice to SwitchTo, which replaces the view on
 * screen if there is one. Times come from lastShown, which is set when this class shows a banner.
 */
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

// Whose turn it is.
sealed partial class MultipleBannerAd
{
    /// <summary>
    /// Never ends by itself; Initialize starts it.
    /// </summary>
    IEnumerator<Wait> SelectBannerRoutine()
    {
        Trace($"Start select banner routine with initial delay of {Config.BannerInitialPollDelay} and poll interval of {Config.BannerRevenuePollInterval}");
        yield return Wait.RealSeconds(Config.BannerInitialPollDelay);
        Trace("Initial select ad call");
        for (; ; )
        {
            SelectAdByRevenue();
            Trace($"Waiting {Config.BannerRevenuePollInterval} seconds...");
            yield return Wait.RealSeconds(Config.BannerRevenuePollInterval);
            Trace("POLL!");
        }
    }

    /// <summary>
    /// Counted from the start of the last show, not from its end. The constructor enters a time for
    /// every banner, so the key is there.
    /// </summary>
    double SecondsSince(UnitBannerAd banner) => Time.Real - lastShown[banner.BannerUnitId];

    void SelectAdByRevenue()
    {
        UnitBannerAd[] candidates = [.. banners.Where(banner => banner.IsLoaded).OrderByDescending(banner => banner.Revenue)];
        LogBanners(candidates);
        if (candidates.Length == 0)
        {
            Trace("Empty selection, skip");
            return;
        }
        var best = candidates[0];
        // The interval protects only a current banner that also pays most. If another one pays
        // more, it takes over at this poll without waiting.
        if (best == selected)
        {
            if (SecondsSince(best) < Config.BannerForceSwitchInterval)
            {
                Trace("Current banner selected, skipping...");
                return;
            }
            Trace($"Banner {best.BannerUnitId} has been shown for over {Config.BannerForceSwitchInterval}, forcing switch and selecting the ad that hasn't been shown for the longest time...");
            // With an interval of 30, if the best was shown 40 seconds ago and two others 100 and
            // 70, the one with 100 is taken. The sort puts the current banner last, and MaxBy
            // keeps the first of equals. If it is the only one loaded it is chosen again, and
            // SwitchTo hides and shows it, which restarts its time.
            best = candidates.OrderBy(banner => banner == best).MaxBy(SecondsSince)!;             // another one if both have waited alike
            Trace($"Banner {best.BannerUnitId} was last shown {SecondsSince(best)} seconds ago. Selecting...");
        }
        SwitchTo(best);
    }

    void SwitchTo(UnitBannerAd best)
    {
        Trace($"Banner \"{selected?.BannerUnitId}\" (was showing: {IsShowing}) will be switched with \"{best.BannerUnitId}\"");
        // If nothing is on screen just the selection changes, and the next Show uses it.
        if (selected is { IsShowing: true } old)
        {
            Trace($"Hide \"{old.BannerUnitId}\" and show \"{best.BannerUnitId}\"");
            old.Hide();
            Show(best);
        }
        selected = best;
        Trace($"Current banner switched to \"{best.BannerUnitId}\"");
    }

    void LogBanners(UnitBannerAd[] candidates)
    {
        Trace(selected == null ? "No current banner!" : $"Current banner ad unit is {selected.BannerUnitId}, ecpm: {selected.Revenue}");
        foreach (var banner in candidates) Trace($"Banner {banner.BannerUnitId}, ecpm: {banner.Revenue}, seconds since switch: {SecondsSince(banner)}");
    }
}
