namespace QuillmoorGames;

/// <summary>One kind of ad, as the mediation service offers it and as the game sees it. Everything is told on the main thread.</summary>
public interface IAd
{
    event Action FailedToLoad;
    event Action Loaded;

    /// <summary>When a load begins and when it succeeds.</summary>
    event Action LoadedStatusChanged;
    event Action<AdDTO> Shown;
    event Action Clicked;
    event Action<AdDTO> AdDataObtained;
    event Action<AdDTO, AdRevenueDTO> RevenueDataObtained;
    event Action<AdDTO, AdErrorDTO> ErrorDataObtained;

    /// <summary>Whether it can be used at all.</summary>
    bool Enabled { get; }
    bool IsLoaded { get; }
    bool IsLoading { get; }
    bool IsShowing { get; }

    // Of the last load
    AdDTO? Data { get; }
    AdRevenueDTO? RevenueData { get; }
    AdErrorDTO? ErrorData { get; }

    void Initialize();
    void Load();

    /// <summary>The tag names the place in the game that it is shown for.</summary>
    void Show(string? adTag = null);
}

public interface IAdFullScreen : IAd
{
    event Action FailedToShow;

    /// <summary>The reward is earned. The ad may stay for a while yet.</summary>
    event Action Rewarded;

    /// <summary>With whether a reward was earned; always true where there is none.</summary>
    event Action<bool> Closed;
}

public interface IAdPartialScreen : IAd
{
    event Action Hidden;
    event Action Destroyed;

    bool IsDestroyed { get; }
    void Hide();
    void Destroy();
}
