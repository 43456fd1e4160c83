namespace QuillmoorGames;

public readonly record struct AdmostIapEventArgs(string identifier, string isoCurrencyCode, float localPrice);

/// <summary>Reports what was earned to the ad network.</summary>
public interface IAdmostAnalyticsService : IAnalyticsService
{
    void SendIapEvent(AdmostIapEventArgs purchase);
    void TrackAdmobRevenue(string adFormat, double revenue, string placementId, string adUnitId);
}
