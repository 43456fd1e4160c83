namespace QuillmoorGames;

public delegate void AttributionChangedDelegate(IAttributionInfo attribution);

/// <summary>The service that knows where players came from.</summary>
public interface IAdjustAnalyticsService : IAnalyticsService
{
    void SendAdRevenue(double revenue, string networkName, string adUnitId, string placement, string sdkSource, string currency);

    /// <summary>An event that carries the eCPM as its revenue.</summary>
    void SendECPMEvent(string eventName, double ecpm, string currency);

    void SendInAppPurchaseRevenueEvent(string eventName, double price, string currency);
    void SendInAppPurchaseRevenueEvent(string eventName, string productId, double price, string currency);
    void UpdateConversion(ConversionValue value);

    /// <summary>Ends once the service has told where the player came from.</summary>
    Task<IAttributionInfo> GetAttribution();

    void SetAttributionChangeCallback(AttributionChangedDelegate callback);
}
