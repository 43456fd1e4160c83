using System.Diagnostics.CodeAnalysis;
namespace Brindle.Meta;

/// <summary>A part of a price that isn't paid in money, in content "Gold 60".</summary>
public sealed class SecondaryCurrency : IParsable<SecondaryCurrency>
{
    /// <summary>The name of the wallet's variable.</summary>
    public string currencyName = "";

    /// <summary>As designed, and as it is now.</summary>
    public int startingPrice, currentPrice;

    public override string ToString() => $"{currencyName} {startingPrice}";

    public static SecondaryCurrency Parse(string text, IFormatProvider? provider = null) =>
        TryParse(text, provider, out var price) ? price : throw new FormatException($"'{text}' is no price, such as 'Gold 60'");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, [MaybeNullWhen(false)] out SecondaryCurrency price)
    {
        price = null;
        if (text?.Split(' ') is not [var name, var amount] || !int.TryParse(amount, provider, out var number)) return false;
        price = new() { currencyName = name, startingPrice = number, currentPrice = number };
        return true;
    }
}

public sealed class SecondaryCurrencyImages
{
    public string currencyName = "";
    public Sprite? currencyImage;
}
