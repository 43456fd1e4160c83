/*
 * Holds the tokens of one event, with one of its own for Adjust that may differ by platform, and
 * checks them. ValidateToken adds its findings to the check it is given and returns the result, so
 * callers have to go on with the returned one.
 */
namespace QuillmoorGames;

/// <summary>What one event is called by the services.</summary>
public sealed class AnalyticsEvent
{
    public string token = "";

    /// <summary>For the attribution service, which gives its own.</summary>
    public string _adjustToken = "";
    public bool _overrideAdjustTokenForIOS;
    public string _adjustTokenIOS = "";

    public bool isConversionEvent;
    public ConversionValue ConversionValue;

    /// <summary>
    /// With the override on, the second token counts on every platform but Android, a desktop
    /// included.
    /// </summary>
    public string adjustToken => _overrideAdjustTokenForIOS && !OperatingSystem.IsAndroid() ? _adjustTokenIOS : _adjustToken;

    /// <summary>
    /// Parts that aren't in use are left out: token "win", Adjust token "abc" and an override "xyz"
    /// give "win;abc;xyz", and "win;abc" without the override.
    /// </summary>
    public override string ToString() =>
        $"{token};{_adjustToken}{(_overrideAdjustTokenForIOS ? $";{_adjustTokenIOS}" : "")}{(isConversionEvent ? $";{ConversionValue}" : "")}";

    public EventCheck ValidateToken(string key, EventCheck check)
    {
        // If both are missing, one warning stands for the two given below.
        if (token == "" && adjustToken == "") check = check.Warning($"The adjust token and token of item \"{key}\" is empty.");
        else
        {
            if (HasOuterSpace(token)) check = check.Error($"The token of item \"{key}\" ends or starts with a space character.");
            if (HasOuterSpace(adjustToken)) check = check.Error($"The adjust token of item \"{key}\" ends or starts with a space character.");
            if (token == "") check = check.Warning($"The token of item \"{key}\" is empty.");
            if (adjustToken == "") check = check.Warning($"The adjust token of item \"{key}\" is empty.");
        }
        // From here on the fields themselves are tested, because adjustToken shows only the one
        // for the current platform. At most one of the two warnings is added.
        if (!_overrideAdjustTokenForIOS) return check;
        if (_adjustToken == "") return check.Warning($"Override token for IOS is selected yet Adjust Android Token of item \"{key}\" is empty.");
        return _adjustTokenIOS == "" ? check.Warning($"Override token for IOS is selected yet Adjust IOS Token of item \"{key}\" is empty.") : check;
    }

    /// <summary>
    /// Only the space itself counts, not tabs or line breaks. An empty text has none.
    /// </summary>
    internal static bool HasOuterSpace(string text) => text.StartsWith(' ') || text.EndsWith(' ');
}
