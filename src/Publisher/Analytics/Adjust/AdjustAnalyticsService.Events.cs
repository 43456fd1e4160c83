/*
 * Turns named events, revenues and deep links into calls to Adjust. An event name first goes
 * through FindToken, and without a token the event is dropped and logged. What remains is tracked
 * inside WhenInitialized, which also gets a name for the call. Ad revenue needs no token; its
 * amount and source are checked instead.
 */
namespace QuillmoorGames;

// Events. Adjust knows each by a token of its own.
public sealed partial class AdjustAnalyticsService
{
    /// <summary>
    /// Tried in this order, and the first one contained in the given source wins.
    /// </summary>
    static readonly string[] sources = ["applovin", "admost", "admob", "ironsource"];

    public void SendCustom(string eventName, Dictionary<string, object>? parameters = null)
    {
        if (FindToken(eventName) is { } token) WhenInitialized(() => Track(eventName, token, parameters), "SendCustom");
    }

    void Track(string eventName, string token, Dictionary<string, object>? parameters)
    {
        var adjustEvent = new AdjustEvent(token);
        // Makes text of a value of any type; null becomes an empty text.
        foreach (var (key, value) in parameters ?? []) adjustEvent.AddCallbackParameter(key, $"{value}");
        Logger.Debug($"Send custom event: {eventName} ({token})");
        if (parameters != null) Logger.Debug("Parameters:\n" + string.Concat(parameters.Select(parameter => $"{parameter.Key}: {parameter.Value}\n")));
        Adjust.TrackEvent(adjustEvent);
    }

    public void SendECPMEvent(string eventName, double ecpm, string currency)
    {
        if (FindToken(eventName) is { } token) WhenInitialized(() => TrackRevenue("ECPM", eventName, new(token) { Revenue = (ecpm, currency) }), "SendECPMEvent");
    }

    public void SendInAppPurchaseRevenueEvent(string eventName, double price, string currency) => SendPurchase(eventName, null, price, currency);
    public void SendInAppPurchaseRevenueEvent(string eventName, string productId, double price, string currency) => SendPurchase(eventName, productId, price, currency);

    void SendPurchase(string eventName, string? productId, double price, string currency)
    {
        if (FindToken(eventName) is not { } token) return;
        // Only the share left after the factor is reported: with the default of .85, a price of 10
        // is sent as about 8.5. The product is null for the overload that has none.
        var purchase = new AdjustEvent(token) { ProductId = productId, Revenue = (price * config.iapPriceRevenueFactor, currency) };
        WhenInitialized(() => TrackRevenue("IAP Revenue", eventName, purchase), "SendInAppPurchaseRevenueEvent");
    }

    void TrackRevenue(string kind, string eventName, AdjustEvent revenue)
    {
        Adjust.TrackEvent(revenue);
        Logger.Debug($"Send {kind} event: {eventName} ({revenue.Token})");
    }

    /// <summary>Null also for an event that was given none: Adjust couldn't tell what it is.</summary>
    string? FindToken(string eventName)
    {
        // Two cases end in null. A null token is logged as an error and returned by the second
        // test, since it differs from an empty one. An empty token gets past that test and is
        // logged only for debugging. Callers treat both alike and send nothing.
        var token = TallyhoUtility.GetToken<IAdjustAnalyticsService>(eventName);
        if (token == null) Logger.Error("eventName is invalid!");
        if (token != "") return token;
        Logger.Debug($"{eventName} has no token, so it isn't sent");
        return null;
    }

    public void SendAdRevenue(double revenue, string networkName, string adUnitId, string placement, string sdkSource, string currency) => WhenInitialized(() =>
    {
        // Put as a negation so that NaN is refused as well, for which every comparison is false.
        // Zero, negative and infinite amounts are refused too.
        if (!(revenue > 0 && double.IsFinite(revenue)))
        {
            Logger.Error("Revenue value is invalid.");
            return;
        }
        // The source may be written in any case and with other words around it: "AppLovin MAX"
        // finds applovin and becomes applovin_max_sdk, "AdMob" becomes admob_sdk. A source that
        // contains none of the known names is not sent.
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
        // The setting is tested first, so while it is off nothing is logged about a missing token.
        // The link itself is logged either way.
        if (config.deeplink && FindToken("onDeeplink") is { } token) WhenInitialized(() => Track("onDeeplink", token, new() { ["deeplink"] = link }), "OnDeeplink");
        Logger.Debug($"Deeplink URL: {link}");
    }
}
