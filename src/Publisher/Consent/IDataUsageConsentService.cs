namespace QuillmoorGames;

/// <summary>
/// A consent platform, which asks the player in two layers: a short question, and all choices one by one. It registers itself with
/// <see cref="DataUsageConsentManager.RegisterService"/>.
/// </summary>
public interface IDataUsageConsentService : IAsyncInitialize
{
    bool Ready { get; }

    /// <summary>Whether the law where the player is asks for consent.</summary>
    bool IsConsentRequiredInThisLocation { get; }

    /// <summary>Whether the first layer has to be shown now.</summary>
    bool ShouldCollectConsent { get; }

    event Action BasicConsentFormClosed;
    event Action AdvancedConsentFormClosed;
    event Action ConsentUpdated;

    /// <summary>Null until it is known.</summary>
    Area? CurrentArea { get; }

    /// <summary>Consent by the platform's own names of the services.</summary>
    Dictionary<string, bool>? ConsentMap { get; }
    string TCString { get; }
    string ACString { get; }
    string CountryCode { get; }
    string RegionCode { get; }

    void Initialize();
    void ShowBasicConsentForm();
    void ShowAdvancedConsentForm();
    void LogTCFData();
    void LogACData();
}
