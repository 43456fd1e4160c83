namespace Brindle.Meta;

/// <summary>A row of a store's table: one product.</summary>
public sealed class BWK_StoreItemConfig
{
    public string Order = "", ProductName = "", ProductType = "";

    /// <summary>0 or 1.</summary>
    public int Bought, Equipped, StoreOnly, RVOnly, CanBuyWithRv, CanUpgradeWithRv;
    public int Price, UnlockLevel, StartingUpgradePrice, Level, MaxLevel;

    /// <summary>Gold bars that it costs besides money. Without the column, products keep what they have.</summary>
    public int Gold = -1;
    public float Damage, DamageUpgradeAmount, ReloadSpeed, ReloadSpeedUpgradeAmount, Stability, StabilityUpgradeAmount, MagazineCapacity, Armor, ArmorUpgradeAmount;
    public float Health, HealthUpgradeAmount, Shield, ShieldUpgradeAmount, ColorR, ColorG, ColorB;

    /// <summary>What the table says of a stat: its value, and what a step adds.</summary>
    (float Value, float Step)? Of(string stat) => stat switch
    {
        "Damage" => (Damage, DamageUpgradeAmount),
        "Reload Speed" => (ReloadSpeed, ReloadSpeedUpgradeAmount),
        "Stability" => (Stability, StabilityUpgradeAmount),
        "Magazine Capacity" => (MagazineCapacity, 0),
        "Armor" => (Armor, ArmorUpgradeAmount),
        "Health" => (Health, HealthUpgradeAmount),
        "Shield" => (Shield, ShieldUpgradeAmount),
        "ColorR" => (ColorR, 0),
        "ColorG" => (ColorG, 0),
        "ColorB" => (ColorB, 0),
        _ => null,
    };

    internal PossibleProductValues For(BWK_StoreData product) => new()
    {
        Bought = Bought, Equipped = Equipped, StoreOnly = StoreOnly, RVOnly = RVOnly, CanBuyWithRv = CanBuyWithRv, CanUpgradeWithRv = CanUpgradeWithRv,
        Price = Price, Gold = Gold, UnlockLevel = UnlockLevel, StartingUpgradePrice = StartingUpgradePrice, StartingLevel = Level, Level = Level, MaxLevel = MaxLevel,
        StatValues = product.StatValues.ConvertAll(stat =>
        {
            var (value, step) = Of(stat.name) ?? (stat.startingValue, 0);
            return new StoreValueData { name = stat.name, startingValue = value, currentValue = value, upgradeAmount = step };
        }),
    };
}
