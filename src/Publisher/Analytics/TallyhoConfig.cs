namespace QuillmoorGames;

public sealed class TallyhoConfig : ModuleConfig
{
    /// <summary>What each event is called by the services.</summary>
    public Dictionary<string, AnalyticsEvent> events = [];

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
}
