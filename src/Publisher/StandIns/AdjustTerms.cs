namespace QuillmoorGames;

// What Adjust is told, and what it tells.

public enum AdjustLogLevel { Verbose = 1, Debug, Info, Warn, Error, Assert, Suppress }
public enum AdjustEnvironment { Sandbox, Production }

sealed record AdjustConfig(string AppToken, AdjustEnvironment Environment, bool AllowSuppressLogLevel)
{
    public AdjustLogLevel LogLevel { get; init; }
    public bool IsSendingInBackgroundEnabled { get; init; }
    public bool IsDeferredDeeplinkOpeningEnabled { get; init; }
    public bool IsCostDataInAttributionEnabled { get; init; }
    public bool IsCoppaComplianceEnabled { get; init; }
    public bool IsLinkMeEnabled { get; init; }
    public string DefaultTracker { get; init; } = "";
    public bool IsPreinstallTrackingEnabled { get; init; }
    public string PreinstallFilePath { get; init; } = "";
    public bool IsPlayStoreKidsComplianceEnabled { get; init; }
    public bool IsAdServicesEnabled { get; init; }
    public bool IsIdfaReadingEnabled { get; init; }
    public bool IsSkanAttributionEnabled { get; init; }

    /// <summary>
    /// These are required because Adjust calls them without a null check. Being internal, they stay
    /// out of the record's text form, which shows public members only.
    /// </summary>
    internal required Action<AdjustAttribution> AttributionChangedDelegate { get; init; }
    internal required Action<AdjustReport> EventSuccessDelegate { get; init; }
    internal required Action<AdjustReport> EventFailureDelegate { get; init; }
    internal required Action<AdjustReport> SessionSuccessDelegate { get; init; }
    internal required Action<AdjustReport> SessionFailureDelegate { get; init; }
    internal required Action<string> DeferredDeeplinkDelegate { get; init; }
}

/// <summary>
/// The token comes back as EventToken in the report on this event.
/// </summary>
sealed record AdjustEvent(string? Token)
{
    /// <summary>
    /// Record equality compares this list by reference, so two events with equal parameters still
    /// aren't equal.
    /// </summary>
    readonly List<(string Key, string Value)> callbackParameters = [];

    public string? ProductId { get; init; }
    /// <summary>
    /// Null means that the event carries no revenue, which differs from an amount of 0.
    /// </summary>
    public (double Amount, string Currency)? Revenue { get; init; }
    /// <summary>
    /// Public and a text, so that the parameters show in the record's text form, as the private
    /// list wouldn't. The pairs a, 1 and b, 2 give "(a, 1), (b, 2)".
    /// </summary>
    public string CallbackParameters => string.Join(", ", callbackParameters);
    /// <summary>
    /// A key added twice is kept twice, in the order of the calls.
    /// </summary>
    public void AddCallbackParameter(string key, string value) => callbackParameters.Add((key, value));
}

sealed record AdjustAdRevenue(string Source, double Revenue, string Currency, string AdRevenueNetwork, string AdRevenueUnit, string AdRevenuePlacement);

sealed record AdjustThirdPartySharing
{
    readonly List<string> options = [];

    /// <summary>
    /// Makes the private list visible in the record's text form.
    /// </summary>
    public string Options => string.Join(", ", options);
    public void AddGranularOption(string partner, string key, string value) => options.Add($"{partner} {key}={value}");
    /// <summary>
    /// The bool is written as a word: partner p, key k and true give "p k=True".
    /// </summary>
    public void AddPartnerSharingSetting(string partner, string key, bool value) => options.Add($"{partner} {key}={value}");
}

sealed record AdjustAttribution(string Network, string TrackerName, string TrackerToken, string Adgroup = "", string Campaign = "", string Creative = "",
    string ClickLabel = "", string CostType = "", double? CostAmount = null, string CostCurrency = "", string FbInstallReferrer = "");

/// <summary>How an event or the start of a session was taken. Texts that it has nothing to say in are null.</summary>
sealed record AdjustReport(string? Message, string? EventToken = null, string? Timestamp = null, string? Adid = null, string? CallbackId = null, string? JsonResponse = null, bool WillRetry = false);
