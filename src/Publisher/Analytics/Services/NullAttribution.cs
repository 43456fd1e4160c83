/*
 * Serves as the attribution before one is known, so that readers meet strings that aren't null.
 */
namespace QuillmoorGames;

/// <summary>Nobody has told yet where the player came from.</summary>
public sealed class NullAttribution : IAttributionInfo
{
    public static readonly NullAttribution Instance = new();

    public string network => "";
    public string adgroup => "";
    public string campaign => "";
    public string creative => "";
    public string clickLabel => "";
    public string trackerName => "";
    public string trackerToken => "";
    public string costType => "";
    /// <summary>
    /// Null, not 0, since 0 would read as a player who cost nothing.
    /// </summary>
    public double? costAmount => null;
    public string costCurrency => "";
    public string fbInstallReferrer => "";
}
