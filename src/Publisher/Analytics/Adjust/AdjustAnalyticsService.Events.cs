namespace QuillmoorGames;

// Events. Adjust knows each by a token of its own.
public sealed partial class AdjustAnalyticsService
{
    static readonly string[] sources = ["applovin", "admost", "admob", "ironsource"];

    public void SendCustom(string eventName, Dictionary<string, object>? parameters = null) => WhenInitialized(() =>
    {
        if (FindToken(eventName) is not { } token) return;
        var adjustEvent = new AdjustEvent(token);
        foreach (var (key, value) in parameters ?? []) adjustEvent.AddCallbackParameter(key, $"{value}");
        Logger.Debug($"Send custom event: {eventName} ({token})");
        if (parameters != null) Logger.Debug("Parameters:\n" + string.Concat(parameters.Select(parameter => $"{parameter.Key}: {parameter.Value}\n")));
        Adjust.TrackEvent(adjustEvent);
    }, "SendCustom");

    public void SendECPMEvent(string eventName, double ecpm, string currency) =>
        WhenInitialized(() => SendRevenue("ECPM", eventName, null, ecpm, currency), "SendECPMEvent");

    public void SendInAppPurchaseRevenueEvent(string eventName, double price, string currency) =>
        WhenInitialized(() => SendRevenue("IAP Revenue", eventName, null, price * config.iapPriceRevenueFactor, currency), "SendInAppPurchaseRevenueEvent");

    public void SendInAppPurchaseRevenueEvent(string eventName, string productId, double price, string currency) =>
        SendRevenue("IAP Revenue", eventName, productId, price * config.iapPriceRevenueFactor, currency);

    void SendRevenue(string kind, string eventName, string? productId, double amount, string currency)
    {
        if (FindToken(eventName) is not { } token) return;
        Adjust.TrackEvent(new(token) { Revenue = (amount, currency), ProductId = productId });
        Logger.Debug($"Send {kind} event: {eventName} ({token})");
    }

    string? FindToken(string eventName)
    {
        if (string.IsNullOrEmpty(eventName)) Logger.Error("eventName is invalid!");
        return TallyhoUtility.GetToken<IAdjustAnalyticsService>(eventName);
    }

    public void SendAdRevenue(double revenue, string networkName, string adUnitId, string placement, string sdkSource, string currency) => WhenInitialized(() =>
    {
        if (!(revenue > 0 && double.IsFinite(revenue)))
        {
            Logger.Error("Revenue value is invalid.");
            return;
        }
        if (sources.FirstOrDefault(known => sdkSource.Contains(known, StringComparison.OrdinalIgnoreCase)) is not { } found)
        {
            Logger.Error("source is invalid!");
            return;
        }
        var source = found == "applovin" ? "applovin_max_sdk" : found + "_sdk";
        Adjust.TrackAdRevenue(new(source, revenue, currency, networkName, adUnitId, placement));
        Logger.Debug($"Send ad revenue event: {source} ({networkName}): {revenue} {currency}; {adUnitId}; {placement}");
    }, "SendAdRevenue");

    /// <summary>For phones that measure by such values. There are none here.</summary>
    public void UpdateConversion(ConversionValue value) => WhenInitialized(() => { }, "UpdateConversion");

    void OnDeferredDeeplink(string link)
    {
        if (string.IsNullOrEmpty(link)) return;
        if (config.deeplink) WhenInitialized(() =>
        {
            var opened = new AdjustEvent(TallyhoUtility.GetToken<IAdjustAnalyticsService>("onDeeplink"));
            opened.AddCallbackParameter("deeplink", link);
            Adjust.TrackEvent(opened);
        }, "OnDeeplink");
        Logger.Debug($"Deeplink URL: {link}");
    }
}
