/*
 * Ends the wait for the fast banner and hands over to its successor. Being shown, being loaded
 * while hidden, or running out of time all lead to ContinueAfterFastBanner, which frees the other
 * ads and picks the multi banner or the default one. The multi banner becomes current at once, the
 * default banner only when it has loaded.
 */
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

// What follows the fast banner, when it is seen or its time is over.
sealed partial class BusinessBannerAd
{
    void OnFastBannerShown(AdDTO data) => ContinueAfterFastBanner();

    /// <summary>Nobody will see one that the game has hidden.</summary>
    void OnFastBannerLoaded()
    {
        if (Marquee.Banner.IsHidden) ContinueAfterFastBanner();
    }

    void OnFastBannerTimeout()
    {
        Trace("Fast banner timeout! Continue normally");
        ContinueAfterFastBanner();
    }

    void ContinueAfterFastBanner()
    {
        // All three triggers are taken off first, so that a later one can't start the switch
        // again.
        waiting = false;
        fastBanner.Shown -= OnFastBannerShown;
        fastBanner.Loaded -= OnFastBannerLoaded;
        TimeoutManager.Instance.StopListeningForTimeout(FastBannerTimeoutContext, OnFastBannerTimeout);
        // Each ad that was asked to load while blocked does so now.
        foreach (var ad in OtherAds) ad.UnblockLoad();
        Trace("Fast banner loaded or timed out, unblocking other ad types");
        // Read anew, as it may differ from beginsFast, which was kept at construction. If both
        // fields hold the same banner, there is nothing to replace.
        if (Config.UseFastBanner) SwitchToMultiBanner();
        else if (fastBanner != defaultBanner) PrepareDefaultBanner();
    }

    void SwitchToMultiBanner()
    {
        // Left before the new one is followed, so that current is the one banner whose events are
        // passed on.
        Leave(current);
        Trace($"Unregister current banner {Which}");
        current = multiBanner;
        Trace("Switch to mutli banner");
        Follow(multiBanner);
        Trace("Register multi banner");
        multiBanner.Initialize();
        Trace("Initialize multi banner");
        if (multiBanner.IsLoaded && Marquee.Banner.ShowsItself) multiBanner.Show(adTag);
        else multiBanner.Loaded += MultiBannerOnLoadedAfterFastBanner;
        multiBanner.Load();
        Trace("Multi banner load request.");
    }

    void MultiBannerOnLoadedAfterFastBanner()
    {
        multiBanner.Loaded -= MultiBannerOnLoadedAfterFastBanner;
        // Shows it only if the fast banner is still on screen to be replaced, or the module's
        // banner shows itself.
        if (!fastBanner.IsShowing && !Marquee.Banner.ShowsItself) return;
        current.Show(adTag);
        Trace($"Show current banner {Which}");
    }

    /// <summary>The settings have changed meanwhile, so the default banner takes over for good as soon as it has loaded.</summary>
    void PrepareDefaultBanner()
    {
        // The fast banner stays current and followed until this one has loaded, so both are heard
        // meanwhile.
        Follow(defaultBanner);
        Trace("Register default banner");
        defaultBanner.Initialize();
        Trace("Initialize default banner");
        defaultBanner.Loaded += DefaultBannerOnLoadedAfterFastBanner;
        defaultBanner.Load();
        Trace("Default banner load request.");
    }

    void DefaultBannerOnLoadedAfterFastBanner()
    {
        defaultBanner.Loaded -= DefaultBannerOnLoadedAfterFastBanner;
        Leave(current);
        Trace($"Unregister current banner {Which}");
        // Remembered before Hide and Dispose: it decides whether the default banner is shown at
        // once or just takes the place.
        var wasShowing = current.IsShowing;
        if (wasShowing) current.Hide();
        fastBanner.Dispose();
        Trace($"Dispose current banner {Which}");
        current = defaultBanner;
        Trace("Switch to default banner");
        if (!wasShowing) return;
        current.Show();
        Trace($"Show current banner {Which}");
    }
}
