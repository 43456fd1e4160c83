namespace QuillmoorGames.MarqueeModule.Services.Applovin;

/// <summary>Several banner units that take turns: the one that pays most, and after some time the one that wasn't seen for longest.</summary>
sealed class MultipleBannerAd : ApplovinPartialScreenAd, IDisposable
{
    readonly UnitBannerAd[] banners;
    readonly Dictionary<string, double> lastShown = [];         // real seconds, by unit
    UnitBannerAd? selected;
    string? currentTag;

    public MultipleBannerAd(IEnumerable<string> ids, params UnitBannerAd[] given)
    {
        banners = [.. ids.Select(UnitBannerAd.New).Distinct()];
        foreach (var banner in banners) lastShown[banner.BannerUnitId] = Time.Real;
        selected = given.FirstOrDefault(banner => banner.IsShowing) ?? banners.FirstOrDefault();
    }

    protected override string Tag => "[MULTIBANNERAD] ";

    public override bool Enabled => selected is { Enabled: true };
    public override bool IsLoaded => selected is { IsLoaded: true };
    public override bool IsLoading => selected is { IsLoading: true };
    public override bool IsShowing => selected is { IsShowing: true };
    public override bool IsDestroyed => selected is { IsDestroyed: true };
    public override AdDTO? Data => selected?.Data;
    public override AdRevenueDTO? RevenueData => selected?.RevenueData;
    public override AdErrorDTO? ErrorData => selected?.ErrorData;

    public override void Initialize()
    {
        Trace("Initialize");
        foreach (var banner in banners)
        {
            banner.Initialize();
            lastShown[banner.BannerUnitId] = Time.Real;
            Follow(banner);
        }
        SelectBannerRoutine().Start();
    }

    public override void Load()
    {
        if (IsBlocked()) return;
        foreach (var banner in banners) banner.Load();
    }

    public override void Show(string? adTag = null)
    {
        Trace(selected == null ? "No banner selected" : $"Show selected banner: {selected.BannerUnitId}");
        currentTag = adTag;
        if (selected != null) Show(selected);
    }

    void Show(UnitBannerAd banner)
    {
        banner.Show(currentTag);
        lastShown[banner.BannerUnitId] = Time.Real;
    }

    public override void Hide()
    {
        foreach (var banner in banners)
            if (banner.IsShowing) banner.Hide();
    }

    public override void Destroy()
    {
        foreach (var banner in banners) banner.Destroy();
    }

    public void Dispose()
    {
        foreach (var banner in banners) banner.Dispose();
    }

    // ---- Whose turn it is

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
        if (best == selected)
        {
            if (SecondsSince(best) < Config.BannerForceSwitchInterval)
            {
                Trace("Current banner selected, skipping...");
                return;
            }
            Trace($"Banner {best.BannerUnitId} has been shown for over {Config.BannerForceSwitchInterval}, forcing switch and selecting the ad that hasn't been shown for the longest time...");
            best = candidates.MaxBy(SecondsSince)!;
            Trace($"Banner {best.BannerUnitId} was last shown {SecondsSince(best)} seconds ago. Selecting...");
        }
        SwitchTo(best);
    }

    void SwitchTo(UnitBannerAd best)
    {
        Trace($"Banner \"{selected?.BannerUnitId}\" (was showing: {IsShowing}) will be switched with \"{best.BannerUnitId}\"");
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
