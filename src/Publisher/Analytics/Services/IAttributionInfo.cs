/*
 * Carries a player's attribution, from network to cost, as read-only values; only costAmount is
 * nullable, so an unknown cost needn't pass for zero.
 */
namespace QuillmoorGames;

/// <summary>Where a player came from.</summary>
public interface IAttributionInfo
{
    string network { get; }
    string adgroup { get; }
    string campaign { get; }
    string creative { get; }
    string clickLabel { get; }
    string trackerName { get; }
    string trackerToken { get; }
    string costType { get; }
    double? costAmount { get; }
    string costCurrency { get; }
    string fbInstallReferrer { get; }
}
