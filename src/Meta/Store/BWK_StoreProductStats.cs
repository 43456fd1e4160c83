using System.Globalization;
namespace Brindle.Meta;

/// <summary>
/// Shows the stats of the product in view, and how they differ from those of the one that the player uses; of that one itself, what the
/// next step of an upgrade brings. Stats go by their place: products of one store have the same ones in the same order.
/// </summary>
public sealed class BWK_StoreProductStats : Component
{
    const float BarSeconds = .5f;

    /// <summary>Bars are as long as the best product can become, if there are upgrades.</summary>
    public BWK_StoreProductUpgrade? productUpgrade;
    public List<Text> SelectedProductNameTexts = [], levelTexts = [], levelTextsOnlyNumber = [];
    public Text? DescriptionText;

    // ---- By the number of the stat
    public List<Text> valueNameTexts = [], currentValueTexts = [], valueChangeTexts = [];

    /// <summary>A loss lies behind the value, a gain goes beyond it.</summary>
    public List<Slider> currentValueBars = [], plusValueBars = [], minusValueBars = [];
    public Color plusColor = Color.Parse("#00ff00"), minusColor = Color.Parse("#ff0000");

    /// <summary>What full bars stand for. They only grow.</summary>
    public List<float> maxValues = [];

    /// <summary>What players call stats that have another name here.</summary>
    public Dictionary<string, string> CalledNames = [];

    readonly Dictionary<Slider, Tween> moving = [];

    internal void Select(BWK_StoreData product, BWK_Store store)
    {
        foreach (var text in SelectedProductNameTexts) text.Value = product.Called;
        DescriptionText?.Value = product.Description;
        foreach (var text in levelTexts) text.Value = $"LVL {product.level}";
        foreach (var text in levelTextsOnlyNumber) text.Value = $"{product.level}";
        FindMaxima(store);
        var (used, improves) = (store.Equipped, product == store.Equipped && productUpgrade != null && !product.AtMaxLevel);
        for (var i = 0; i < Math.Min(valueNameTexts.Count, product.StatValues.Count); i++)
        {
            var stat = product.StatValues[i];
            valueNameTexts[i].Value = CalledNames.GetValueOrDefault(stat.name, stat.name);
            currentValueTexts[i].Value = Number(stat.currentValue);
            Show(i, used.StatValues[i].currentValue, improves ? stat.currentValue + stat.upgradeAmount : stat.currentValue);
        }
    }

    public void SwitchPlusBars(bool on) => Switch(plusValueBars, on);
    public void SwitchMinusBars(bool on) => Switch(minusValueBars, on);

    public void SwitchPlusAndMinusbars(bool on)
    {
        SwitchPlusBars(on);
        SwitchMinusBars(on);
    }

    public void SwitchValueChangeTexts(bool on)
    {
        foreach (var text in valueChangeTexts) text.Object.Active = on;
    }

    static void Switch(List<Slider> bars, bool on)
    {
        foreach (var bar in bars) bar.Object.Active = on;
    }

    void FindMaxima(BWK_Store store)
    {
        foreach (var product in store.storeData)
            foreach (var (i, stat) in product.StatValues.Index())
            {
                if (i == maxValues.Count) maxValues.Add(0);
                maxValues[i] = MathF.Max(maxValues[i], productUpgrade?.Highest(product, stat) ?? stat.currentValue);
            }
    }

    void Show(int i, float now, float then)
    {
        if (i < valueChangeTexts.Count)
        {
            var change = valueChangeTexts[i];
            change.Object.Active = then != now;
            (change.Value, change.Color) = then > now ? ($"+{Number(then - now)}", plusColor) : ($"-{Number(now - then)}", minusColor);
        }
        if (i >= currentValueBars.Count) return;
        Move(currentValueBars[i], i, MathF.Min(now, then));
        plusValueBars[i].Object.Active = then > now;
        Move(plusValueBars[i], i, then);
        minusValueBars[i].Object.Active = then < now;
        Move(minusValueBars[i], i, now);
    }

    static string Number(float value) => value.ToString("0.##", CultureInfo.InvariantCulture);

    void Move(Slider bar, int stat, float value)
    {
        if (moving.TryGetValue(bar, out var last)) last.Kill();
        moving[bar] = bar.SlideTo(maxValues[stat] > 0 ? value / maxValues[stat] : 0, BarSeconds);
    }
}
