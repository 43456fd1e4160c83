/*
 * Checks an upgrade shop by what its button offers, takes and reports. A test builds a Shop, gives
 * it money with With, turns to a product by index with Look, buys or upgrades with Press, and then
 * reads prices, progress and stats. The expected numbers follow from the products' starting values
 * and prices, so a change to those breaks several tests together.
 */
namespace Brindle.Tests;

public class UpgradeTests
{
    [Fact]
    public void Each_step_improves_the_product_and_makes_the_next_one_dearer()
    {
        var shop = new Shop().With(130 + 145 + 160 + 175 + 190);
        // Each step costs 15 more than the last, so the 800 are used up exactly and a sixth would
        // cost 205. The fifth step fills the progress, which starts again at 0 as the level
        // becomes 2.
        for (var step = 0; step < 5; step++) shop.Press();
        Assert.Equal((0, 2, 0, 205, 20f, 5f), (shop.Money.Value, shop[0].level, shop[0].currentUpgradeProgress, shop[0].currentUpgradePrice, shop[0].StatValues[0].currentValue, shop[0].StatValues[1].currentValue));
        Assert.Equal("too dear", shop.Press().Told());

        shop.Panel.SetLevel(10);
        Assert.Equal(("Max", 0), (shop.With(9999).Offer, shop[0].currentUpgradePrice));
        shop.Press();
        Assert.Equal(9999, shop.Money.Value);
    }

    [Fact]
    public void Stats_can_be_seen_before_the_store_opens()
    {
        var saves = Shop.Saves();
        new Shop(saves).With(200).Look(1).Press();
        string? first = null;
        // The callback reads the text during set-up; 20 is the first value of product 1, which the
        // earlier shop left in these saves.
        new Shop(saves, scene: """ "loadOnAwake": true, """, setUp: store => first = store.productStats!.currentValueTexts[0].Value);
        Assert.Equal("20", first);
    }

    [Fact]
    public void Gold_gets_dearer_with_the_level()
    {
        var shop = new Shop(setUp: store => store.increaseSecondaryUpgradeCost = true).With(9999, 40 + 5).Look(3).Press();
        // Both presses together take 40 of the 45 gold, and the 5 left are short of the 25 for the
        // next step.
        shop.Press();
        Assert.Equal((5, 25, 1), (shop.Gold.Value, shop[3].secondaryUpgradeCurrencies[0].currentPrice, shop[3].currentUpgradeProgress));
        Assert.Equal("too dear", shop.Press().Told());
    }

    /// <summary>The player goes on looking around while the video runs.</summary>
    [Fact]
    public void A_video_upgrades_what_it_was_asked_for()
    {
        var shop = new Shop().With(200).Look(1).Press();
        Assert.Equal(("Upgrade Video 100", "Toys Store Upgrade"), (shop.Offer, shop.Press().Told()));
        var told = new List<string>();
        shop.Store.EquippedProductInfo += product => told.Add(product.productInfo.name);
        // Look(2) changes the view but not the order: the reward still goes to product 1, for
        // which the video was started.
        shop.Look(2).Store.UgradeRVSuccesful();
        Assert.Equal((1, 0), (shop[1].currentUpgradeProgress, shop[2].currentUpgradeProgress));
        shop.Panel.UpgradeCurrentSelectedSingleValue("Power", true, 7);         // a gift for the one in view, which isn't in use
        Assert.Equal((37f, "B"), (shop[2].StatValues[0].currentValue, string.Concat(told)));
    }

    /// <summary>
    /// Product 1 shows 20 - 10 = +10 and 3 - 5 = -2 against product 0. Product 2 has the same
    /// second value as product 0, so that text is inactive and drops out.
    /// </summary>
    [Theory]
    [InlineData(0, "10 5", "+2")]                                               // the one in use: what a step brings
    [InlineData(1, "20 3", "+10 -2")]
    [InlineData(2, "30 5", "+20")]
    [InlineData(3, "8 9", "-2 +4")]
    public void Stats_are_compared_with_the_product_in_use(int product, string values, string changes)
    {
        var stats = new Shop().Look(product).Store.productStats!;
        Assert.Equal(values, string.Join(' ', stats.currentValueTexts.Select(text => text.Value)));
        Assert.Equal(changes, string.Join(' ', stats.valueChangeTexts.Where(text => text.Object.Active).Select(text => text.Value)));
        Assert.Equal([10 + 9 * 5 * 5 + 40, 9], new[] { stats.maxValues[0], stats.maxValues[1] });
    }
}
