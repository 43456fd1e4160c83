namespace Brindle.Meta;

/// <summary>What a store tells about one of its products.</summary>
public sealed record ProductInfo(
    string storeType,
    (string name, List<string> templateNames, Sprite? sprite, bool bought, bool equipped) productInfo,
    (List<string> valueNames, List<float> values, List<float> upgradeAmounts) statValues,
    (int level, int maxLevel, int levelProgress) levelValues,
    (int productIndex, int allProductsCount) productIndexing);
