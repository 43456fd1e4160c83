namespace QuillmoorGames;

/// <summary>
/// One kind of ad as the game sees it. It passes on what the mediation service's own object tells, loads again when a load
/// failed, and is disabled until the module is ready.
/// </summary>
public abstract class AdFormat<TAd>(string title) : IAd, IAdLoadRetryHandler where TAd : class, IAd
{
    const int MostDoublings = 6;

    public event Action? FailedToLoad, Loaded, LoadedStatusChanged, Clicked;
    public event Action<AdDTO>? Shown, AdDataObtained;
    public event Action<AdDTO, AdRevenueDTO>? RevenueDataObtained;
    public event Action<AdDTO, AdErrorDTO>? ErrorDataObtained;

    Routine? retry;

    protected string Title => title;
    protected static ILog Logger => Marquee.Instance.Logger;
    protected static MarqueeConfig Config => Marquee.Config!;

    /// <summary>The service's object; null if there is no service, or if it has no such ads.</summary>
    protected abstract TAd? Ad { get; }

    /// <summary>What analytics is told about its money.</summary>
    protected abstract RevenueEvents Events { get; }

    public bool Enabled => Marquee.Instance.Ready && Ad is { Enabled: true };
    public bool IsLoaded => Ad is { IsLoaded: true };
    public bool IsLoading => Ad is { IsLoading: true };
    public bool IsShowing => Ad is { IsShowing: true };
    public AdDTO? Data => Ad?.Data;
    public AdRevenueDTO? RevenueData => Ad?.RevenueData;
    public AdErrorDTO? ErrorData => Ad?.ErrorData;
    public int RetryAttempt { get; set; }

    public void Initialize()
    {
        if (!IsUsable()) return;
        var ad = Ad!;
        ad.Loaded += OnLoaded;
        ad.FailedToLoad += OnFailedToLoad;
        ad.LoadedStatusChanged += () => LoadedStatusChanged.Raise();
        ad.Clicked += () => Clicked.Raise();
        ad.Shown += OnShown;
        ad.AdDataObtained += OnAdDataObtained;
        ad.RevenueDataObtained += OnRevenueDataObtained;
        ad.ErrorDataObtained += OnErrorDataObtained;
        Subscribe(ad);
    }

    /// <summary>To what else the object tells.</summary>
    protected abstract void Subscribe(TAd ad);

    public void Load()
    {
        if (!IsUsable()) return;
        if (IsLoaded) Logger.Info($"{title} is already loaded");
        else Ad!.Load();
    }

    public abstract void Show(string? adTag = null);

    protected bool IsUsable()
    {
        if (!Enabled) Logger.Info($"{title} is disabled");
        return Enabled;
    }

    protected virtual void OnLoaded()
    {
        Loaded.Raise();
        RetryAttempt = 0;
    }

    protected virtual void OnShown(AdDTO data) => Shown.Raise(data);

    void OnAdDataObtained(AdDTO data)
    {
        MarqueeUtility.SendAdData(data);
        AdDataObtained.Raise(data);
    }

    void OnErrorDataObtained(AdDTO data, AdErrorDTO error)
    {
        ErrorDataObtained.Raise(data, error);
        MarqueeUtility.SendAdErrorData(data, error);
    }

    void OnRevenueDataObtained(AdDTO data, AdRevenueDTO revenue)
    {
        RevenueDataObtained.Raise(data, revenue);
        MarqueeUtility.ProcessAndSendRevenueData(data, revenue, Events);
        CountImpression();
    }

    protected virtual void CountImpression() { }

    /// <summary>Tries again after 2, 4, 8... seconds. Without a network the module loads when there is one again.</summary>
    void OnFailedToLoad()
    {
        FailedToLoad.Raise();
        if (!Marquee.Online) return;
        RetryAttempt++;
        var delay = 1 << Math.Min(MostDoublings, RetryAttempt);
        Logger.Debug($"Retrying to load {GetType().Name} in {delay} seconds");
        retry?.Stop();
        retry = LoadAfter(delay).Start();
    }

    IEnumerator<Wait> LoadAfter(int seconds)
    {
        yield return Wait.RealSeconds(seconds);
        Load();
    }
}
