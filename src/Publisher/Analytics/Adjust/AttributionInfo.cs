/*
 * Lets the game read an AdjustAttribution through IAttributionInfo; each property asks the wrapped
 * object at the moment it is read, so this class keeps no copies of its values.
 */
namespace QuillmoorGames;

/// <summary>Where a player came from, as Adjust tells it.</summary>
sealed class AttributionInfo(AdjustAttribution told) : IAttributionInfo
{
    public string network => told.Network;
    public string adgroup => told.Adgroup;
    public string campaign => told.Campaign;
    public string creative => told.Creative;
    public string clickLabel => told.ClickLabel;
    public string trackerName => told.TrackerName;
    public string trackerToken => told.TrackerToken;
    public string costType => told.CostType;
    public double? costAmount => told.CostAmount;
    public string costCurrency => told.CostCurrency;
    public string fbInstallReferrer => told.FbInstallReferrer;
}
