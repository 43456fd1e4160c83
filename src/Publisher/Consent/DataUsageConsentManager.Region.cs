/*
 * Finds out by one web request which privacy area the player is in. DefaultConsentFlow starts
 * FetchGeoLocation when the platform doesn't tell the area, and goes on without waiting; ReadArea
 * turns the answer into an Area. Failures end in EndFetchGdprRoutineWithFailure, whose flag makes
 * the module report a failed start if it is set before finish runs.
 */
using System.Text.Json;
namespace QuillmoorGames;

// Where the player is, as far as no consent platform knows it. Nobody waits for the answer.
public sealed partial class DataUsageConsentManager
{
    sealed record EEAInfo(bool is_request_in_eea_or_unknown);
    sealed record EngineGDPRInfo(string identifier);

    const double LookupTimeout = 7;                     // real seconds

    Area ownArea;
    bool geoLocationFetchingFailed;

    public static bool GeoLocationFetchingFailed => Instance.geoLocationFetchingFailed;
    /// <summary>
    /// A platform that doesn't know the area yet gives null, just as no platform does, so both fall
    /// back to our own lookup.
    /// </summary>
    public static Area CurrentArea => Service?.CurrentArea ?? Instance.ownArea;

    IEnumerator<Wait> FetchGeoLocation()
    {
        if (InternetConnectionManager.NetworkReachability == Reachability.None)
        {
            EndFetchGdprRoutineWithFailure("No internet");
            yield break;
        }
        var request = Web.Fetch(Config!.GeoLocationAddress);
        yield return Web.For(request, LookupTimeout);
        // The wait may also end by the timeout, so completion is checked first: reading Result of
        // an unfinished task would block.
        if (!request.IsCompleted) EndFetchGdprRoutineWithFailure("request time out");
        else if (request.IsFaulted || request.IsCanceled) EndFetchGdprRoutineWithFailure($"Request error - {request.Exception?.InnerException?.Message} with {Config.GeoLocationDetectionMethod}");
        else
            try
            {
                ownArea = ReadArea(request.Result);
                geoLocationFetchingFailed = false;
                Logger.Info($"Request Finished ({request.Result})");
                Logger.Info($"Current Area is {(ownArea == Area.EuropeEconomicArea ? "EEA" : ownArea)}");
            }
            catch (JsonException e) { EndFetchGdprRoutineWithFailure(e.Message); }
    }

    static Area ReadArea(string answer)
    {
        if (Config!.GeoLocationDetectionMethod == DataUsageConsentConfig.GeoLocationDetectionURL.Google) return Read<EEAInfo>().is_request_in_eea_or_unknown ? Area.EuropeEconomicArea : Area.Safe;
        // With {"identifier":"ccpa"} this compares "CCPA" and gives California. A missing
        // identifier is deserialized as null despite its type, and the JsonException leads it to
        // the failure path.
        return (Read<EngineGDPRInfo>().identifier ?? throw new JsonException("The answer has no identifier")).ToUpperInvariant() switch
        {
            "GDPR" => Area.EuropeEconomicArea,
            "CCPA" => Area.California,
            _ => Area.Safe,
        };

        T Read<T>() => JsonSerializer.Deserialize<T>(answer) ?? throw new JsonException("The answer is empty");
    }

    void EndFetchGdprRoutineWithFailure(string reason)
    {
        Logger.Error($"GDPR fetching failed. Reason: {reason}");
        (ownArea, geoLocationFetchingFailed) = (Area.Safe, true);
    }
}
