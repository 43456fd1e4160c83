/*
 * Reports the revenue of a shown ad to GameAnalytics in the format of the SDK that showed it.
 * SendImpressionEvent picks the branch by the SDK's name; two branches build JSON from the records
 * here, and the third passes on the raw data it was given. An SDK that matches none of them is
 * neither reported nor logged.
 */
using System.Text.Json;
namespace QuillmoorGames;

// What ads earned. Each of the networks that show them is reported in its own way.
public sealed partial class GameAnalyticsAnalyticsService
{
    /// <summary>
    /// The serializer uses these property names as JSON keys just as they are written, so renaming
    /// one changes what is sent.
    /// </summary>
    sealed record MaxImpressionData(string country, string network_name, string adunit_id, string adunit_format, string placement, string creative_id, float revenue);
    sealed record AdmostImpressionData(string network_name, string adunit_id, string adunit_format, string placement, float revenue);

    public void SendImpressionEvent(string adUnitId, string adUnitFormat, string networkName, string placement, string creativeId,
        double revenue, string countryCode, string sdkName, string sdkVersion, string rawData) => WhenAllowed(() =>
    {
        // Finds the source anywhere in the name, whatever its case, and the first match below
        // wins.
        bool Is(string source) => sdkName.Contains(source, StringComparison.OrdinalIgnoreCase);
        if (Is("applovin"))
        {
            // The narrowing to float leaves about seven digits: 0.123456789 is sent as 0.12345679.
            var data = JsonSerializer.Serialize(new MaxImpressionData(countryCode, networkName, adUnitId, adUnitFormat, placement, creativeId, (float)revenue));
            GameAnalytics.AddImpressionMaxEvent(sdkVersion, data);
            Logger.Debug($"SendMaxImpressionEvent, {sdkVersion}\n{data}");
        }
        else if (Is("admost"))
        {
            var data = JsonSerializer.Serialize(new AdmostImpressionData(networkName, adUnitId, adUnitFormat, placement, (float)revenue));
            GameAnalytics.AddImpressionEvent("admost", sdkVersion, data);
            Logger.Debug($"SendAdmostImpressionEvent, {sdkVersion}\n{data}");
        }
        else if (Is("ironsource"))
        {
            // Cuts the version at its first hyphen, so "1.2.3-abc" becomes "1.2.3"; one without a
            // hyphen stays whole.
            var version = sdkVersion.Split('-')[0];
            GameAnalytics.AddImpressionIronSourceEvent(version, rawData);
            Logger.Debug($"SendIronSourceImpressionEvent, {version}\n{rawData}");
        }
    }, "SendImpressionEvent");
}
