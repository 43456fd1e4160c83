namespace Brindle.Meta;

/// <summary>What something on the season's screen costs.</summary>
public sealed class CurrencyAndType
{
    public enum Currency { BuyNextTierCurrency, ClaimFreeNodeCurrency, ClaimPremiumNodeCurrency }

    public Currency currencyType;
    public Sprite currencyIcon;

    /// <summary>As the game calls it.</summary>
    public string currencyName;
    public int currencyAmount;

    /// <summary>Higher tiers cost more.</summary>
    public bool scaleCurrencyCostByTier = true;
    public float currencyCostMultipliar = 1.5f;

    public int CostAt(int tier) => scaleCurrencyCostByTier ? (int)MathF.Round(currencyCostMultipliar * (currencyAmount * (tier + 1))) : currencyAmount;
}
