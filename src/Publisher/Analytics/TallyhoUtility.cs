namespace QuillmoorGames;

/// <summary>Puts the names of events together, and finds what the services call them.</summary>
public static class TallyhoUtility
{
    static readonly PerRun<HashSet<string>> unknown = new(() => []);

    static TallyhoConfig Config => Tallyho.Config ?? new();

    /// <summary>What was sent in this run though the table lacks it.</summary>
    public static IReadOnlySet<string> UnknownEvents => unknown.Value;

    /// <summary>GetLevelEventName(12, "start") is level12_start.</summary>
    public static string GetLevelEventName(long level, string eventType) =>
        $"{Config.DefaultLevelEventTag}{level.ToString(Config.DefaultLevelEventFormatter)}_{eventType}";

    public static string GetECPMEventName(int ecpm) => Config.DefaultECPMEventTag + ecpm.ToString(Config.DefaultECPMEventFormatter);

    public static string GetCumulativeRevenueEventName(int cents) =>
        Config.DefaultCumulativeRevenueEventTag + cents.ToString(Config.DefaultCumulativeRevenueEventFormatter);

    public static string GetCumulativeRevenueCountEventName(int cents) =>
        Config.DefaultCumulativeRevenueCountEventTag + cents.ToString(Config.DefaultCumulativeRevenueCountEventFormatter);

    public static string GetAdImpressionCountEventName(int count) => $"{Config.DefaultAdImpressionEventTag}{count}";

    /// <summary>From what follows the last dot of the product's id.</summary>
    public static string GetIapEventName(string productId) => Config.DefaultIAPEventTag + productId[(productId.LastIndexOf('.') + 1)..];
    public static string GetIapEventName(string productId, string failReason) => $"{GetIapEventName(productId)}_{failReason}";

    /// <summary>
    /// What the service of that kind calls an event. A name of several parts, such as level_restart:level_7, may stand in the table by its first
    /// part alone. One that isn't there at all goes out under its own name.
    /// </summary>
    public static string? GetToken<T>(string? eventName) where T : IAnalyticsService
    {
        if (string.IsNullOrEmpty(eventName)) return null;
        var events = Config.events;
        var key = events.ContainsKey(eventName) ? eventName : eventName.Split(':')[0];
        if (events.TryGetValue(key, out var known))
            return typeof(T) == typeof(IAdjustAnalyticsService) ? known.adjustToken : known.token == "" ? "" : known.token + eventName[key.Length..];
        if (unknown.Value.Add(eventName)) Tallyho.Instance.Logger.Warn($"Event {eventName} not found in Tallyho.Config.events. Returning {eventName}.");
        return eventName;
    }

    public static bool TryGetConversionValue(string? eventName, out ConversionValue? value)
    {
        value = Config.events.GetValueOrDefault(eventName ?? "") is { isConversionEvent: true } found ? found.ConversionValue : null;
        return value != null;
    }
}
