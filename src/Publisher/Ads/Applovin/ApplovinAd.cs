using System.Runtime.CompilerServices;
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

/// <summary>
/// What all ads of this service share: whom they tell, and their records. Some are units of the network's, others choose among
/// those and pass on what they tell.
/// </summary>
abstract class ApplovinAd : IAd
{
    public event Action? FailedToLoad, Loaded, LoadedStatusChanged, Clicked;
    public event Action<AdDTO>? Shown, AdDataObtained;
    public event Action<AdDTO, AdRevenueDTO>? RevenueDataObtained;
    public event Action<AdDTO, AdErrorDTO>? ErrorDataObtained;

    bool blocked, requested;

    protected static ApplovinMediationService Service => ApplovinMediationService.Instance;
    protected static ApplovinMediationServiceConfig Config => Service.ServiceConfig;
    protected static ILog Logger => Service.Logger;

    /// <summary>Begins its lines in the log. Those without one say little.</summary>
    protected virtual string Tag => "";

    /// <summary>For those that choose: the one that counts now.</summary>
    protected virtual ApplovinAd? Chosen => null;

    public virtual bool Enabled => Chosen is { Enabled: true };
    public virtual bool IsLoaded => Chosen is { IsLoaded: true };
    public virtual bool IsLoading => Chosen is { IsLoading: true };
    public virtual bool IsShowing => Chosen is { IsShowing: true };
    public virtual AdDTO? Data => Chosen?.Data;
    public virtual AdRevenueDTO? RevenueData => Chosen?.RevenueData;
    public virtual AdErrorDTO? ErrorData => Chosen?.ErrorData;

    public abstract void Initialize();
    public abstract void Load();
    public abstract void Show(string? adTag = null);

    protected void Trace(string text)
    {
        if (Tag != "") Logger.Debug(Tag + text);
    }

    // ---- What happens to it, or to an ad that it follows

    /// <summary>For those that tell it to the log.</summary>
    protected virtual void Note([CallerMemberName] string what = "") { }

    protected void OnFailedToLoad() { Note(); FailedToLoad.Raise(); }
    protected void OnLoaded() { Note(); Loaded.Raise(); }
    protected void OnLoadedStatusChanged() { Note(); LoadedStatusChanged.Raise(); }
    protected void OnClicked() { Note(); Clicked.Raise(); }
    protected void OnShown(AdDTO data) { Note(); Shown.Raise(data); }
    protected void OnAdDataObtained(AdDTO data) { Note(); AdDataObtained.Raise(data); }
    protected void OnRevenueDataObtained(AdDTO data, AdRevenueDTO revenue) { Note(); RevenueDataObtained.Raise(data, revenue); }
    protected void OnErrorDataObtained(AdDTO data, AdErrorDTO error) { Note(); ErrorDataObtained.Raise(data, error); }

    protected void Follow(IAd ad)
    {
        ad.FailedToLoad += OnFailedToLoad;
        ad.Loaded += OnLoaded;
        ad.LoadedStatusChanged += OnLoadedStatusChanged;
        ad.Clicked += OnClicked;
        ad.Shown += OnShown;
        ad.AdDataObtained += OnAdDataObtained;
        ad.RevenueDataObtained += OnRevenueDataObtained;
        ad.ErrorDataObtained += OnErrorDataObtained;
    }

    protected void Leave(IAd ad)
    {
        ad.FailedToLoad -= OnFailedToLoad;
        ad.Loaded -= OnLoaded;
        ad.LoadedStatusChanged -= OnLoadedStatusChanged;
        ad.Clicked -= OnClicked;
        ad.Shown -= OnShown;
        ad.AdDataObtained -= OnAdDataObtained;
        ad.RevenueDataObtained -= OnRevenueDataObtained;
        ad.ErrorDataObtained -= OnErrorDataObtained;
    }

    // ---- Loads that are held back

    /// <summary>What the log is told when that begins, when it ends, and when a load follows from it.</summary>
    protected virtual (string Block, string Unblock, string Load) BlockWords => ("Loading is blocked! Any load request will be carried out when unblocked",
        "Loading is no longer blocked!", "Load was requested while blocked, load now...");

    /// <summary>Remembers the load that was asked for, if it has to wait.</summary>
    protected bool IsBlocked()
    {
        requested |= blocked;
        return blocked;
    }

    public void BlockLoad()
    {
        blocked = true;
        Trace(BlockWords.Block);
    }

    public void UnblockLoad()
    {
        blocked = false;
        Trace(BlockWords.Unblock);
        if (!requested) return;
        requested = false;
        Trace(BlockWords.Load);
        Load();
    }
}
