/*
 * Simulates the loading of an ad without a network. A subclass decides when a load may begin and
 * calls StartLoading, whose coroutine waits for the configured delay and then ends in Loaded or in
 * FailedToLoad. The state flags are shared with the subclasses, which set them around showing and
 * destroying. Manner is worked out anew at each reading, so a changed setting counts at once, even
 * during a load.
 */
namespace QuillmoorGames;

/// <summary>What is configured for one kind of ads. The delay is in seconds.</summary>
readonly record struct DummyManner(bool IsOffered, bool Loads, int LoadDelay, bool Shows);

/// <summary>An ad that comes after some seconds, or fails to, as configured.</summary>
abstract class DummyAd(DummyMediationService service, string title, string format, Func<DummyMediationServiceConfig, DummyManner> manner) : IAd
{
    public event Action? FailedToLoad, Loaded, LoadedStatusChanged;
    public event Action<AdDTO>? Shown;

    // Nobody clicks on these, and nobody pays for them.
    event Action IAd.Clicked { add { } remove { } }
    event Action<AdDTO> IAd.AdDataObtained { add { } remove { } }
    event Action<AdDTO, AdRevenueDTO> IAd.RevenueDataObtained { add { } remove { } }
    event Action<AdDTO, AdErrorDTO> IAd.ErrorDataObtained { add { } remove { } }

    protected string Title => title;
    protected ILog Logger => service.Logger;
    protected DummyMediationServiceConfig Config => service.ServiceConfig;

    protected DummyManner Manner => manner(Config);

    public bool Enabled => Manner.IsOffered;
    public bool IsLoaded { get; protected set; }
    public bool IsLoading { get; protected set; }
    public bool IsShowing { get; protected set; }
    public bool IsDestroyed { get; protected set; }
    public AdDTO? Data { get; private set; }
    public AdRevenueDTO? RevenueData => null;
    public AdErrorDTO? ErrorData => null;

    public void Initialize() { }
    public abstract void Load();
    public abstract void Show(string? adTag = null);

    protected void StartLoading()
    {
        IsLoading = true;
        // Each load gets its own object and hands it to the coroutine, so a load that ends late
        // stamps its own data and not that of a newer one.
        Data = new() { Format = format, MediationSource = "Dummy" };
        Load(Data).Start();
    }

    IEnumerator<Wait> Load(AdDTO data)
    {
        yield return Wait.RealSeconds(Manner.LoadDelay);
        // The ad may have been destroyed during the wait. Going on would mark it as loaded and
        // raise events for it.
        if (IsDestroyed) yield break;
        // The flags are set before the events, so that a handler reading them finds the final
        // state.
        IsLoading = false;
        IsLoaded = Manner.Loads;
        data.EndLoadingTime = DateTimeUtility.UtcNow;
        if (IsLoaded)
        {
            Logger.Info($"Dummy {title} Loaded");
            Loaded.Raise();
            RaiseLoadedStatusChanged();
        }
        else
        {
            Logger.Error($"Dummy {title} Load Failed");
            RaiseFailedToLoad();
        }
    }

    protected void RaiseShown(string? tag)
    {
        // Show may come without a load before it, and then there is no data yet.
        Data ??= new() { Format = format, MediationSource = "Dummy" };
        Data.Tag = tag ?? "";
        Shown.Raise(Data);
    }

    protected void RaiseFailedToLoad() => FailedToLoad.Raise();
    protected void RaiseLoadedStatusChanged() => LoadedStatusChanged.Raise();
}
