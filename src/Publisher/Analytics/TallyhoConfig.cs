namespace QuillmoorGames;

public sealed class TallyhoConfig : ModuleConfig
{
    /// <summary>What each event is called by the services. In short, "name;x1" is a name with Adjust's own token.</summary>
    public Dictionary<string, AnalyticsEvent> events = [];

    /// <summary>Seconds that services have to start, unless the usual ten do.</summary>
    public int CustomTimeoutForServices = 10;
    public bool UseDefaultTimeoutForServices = true;

    /// <summary>What the consent platform calls GameAnalytics.</summary>
    public string GameAnalyticsTemplateId = "GameAnalytics";

    // What the names of events begin with, and the format of the number that follows.

    public string DefaultECPMEventTag = "ecpmGreaterThan";
    public string DefaultECPMEventFormatter = "";
    public string DefaultCumulativeRevenueEventTag = "cumulativeRevenueGreaterThan";
    public string DefaultCumulativeRevenueEventFormatter = "";
    public string DefaultCumulativeRevenueCountEventTag = "cumulativeRevenueCountGreaterThan";
    public string DefaultCumulativeRevenueCountEventFormatter = "";
    public string DefaultIAPEventTag = "iap_";
    public string DefaultLevelEventTag = "level";
    public string DefaultLevelEventFormatter = "";
    public string DefaultAdImpressionEventTag = "adimpsx";

    public override bool InternetRequired => true;

    protected override void OnRead()
    {
        foreach (var known in events.Values)
            if (known.token.Split(';', 2) is [var token, var adjust]) (known.token, known._adjustToken) = (token, adjust);
    }

    protected override void Check()
    {
        if (ValidateEvents(events).Errors is { Length: > 0 } errors) throw new FormatException(errors);
        foreach (var format in new[] { DefaultECPMEventFormatter, DefaultCumulativeRevenueEventFormatter, DefaultCumulativeRevenueCountEventFormatter, DefaultLevelEventFormatter })
            _ = 0.ToString(format);                     // otherwise the first event would throw, in the middle of a level
    }

    /// <summary>For designers: finds what is wrong with a table of events.</summary>
    public static EventCheck ValidateEvents(Dictionary<string, AnalyticsEvent> events)
    {
        var check = default(EventCheck);
        foreach (var (key, analyticsEvent) in events)
        {
            if (key == "") check = check.Error("There is an item with an empty key");
            else if (AnalyticsEvent.HasOuterSpace(key)) check = check.Error($"The item \"{key}\" ends or starts with a space.");
            check = analyticsEvent.ValidateToken(key, check);
        }
        return check;
    }
}
