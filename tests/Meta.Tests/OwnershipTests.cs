/*
 * Tests that the store keeps its books: products, upgrades and currency must agree after
 * purchases, videos, restarts, price variants and updates of the product list. A new Shop on the
 * same saves stands for a restart, and one with edited Products for an update. Owned and InUse
 * name products by their letters, so "AB" means that the first two are owned. One test presses at
 * random and checks sums after each step; the others each follow one such change.
 */
using Brindle.Meta;
namespace Brindle.Tests;

public class OwnershipTests
{
    /// <summary>
    /// A player who presses everything in any order, with videos that end whenever they like, restarts, and other prices that arrive
    /// late. What he has paid must always be what he got.
    /// </summary>
    [Theory]
    [InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5)]
    public void Nothing_is_sold_twice_charged_twice_or_lost(int seed)
    {
        var saves = Shop.Saves();
        var chance = new Random(seed);
        var shop = new Shop(saves, WithVariants).With(3000, 60);
        for (var i = 0; i < 400; i++)
        {
            // Taken before the step, the price included, because a purchase or an upgrade changes
            // what the next press costs.
            var (money, gold, owned, gains, price) = (shop.Money.Value, shop.Gold.Value, shop.Owned, Gains(shop), Price(shop.Store.storeData[shop.Store.currentSelectedIndex]));
            var action = chance.Next(12);
            switch (action)
            {
                // No currency is handed out here, so the amounts compared below must come back
                // from the saves.
                case 0: shop = new Shop(saves, WithVariants); break;
                case 1: Assets.Get<BWK_StoreDataAll>("Pack")!.AssignABTestValue(chance.Next(2)); break;
                case 2: shop.Store.BuyRVSuccesful(); break;
                case 3: shop.Store.UgradeRVSuccesful(); break;
                case 4: shop.Store.OnInitialized(); break;
                case < 8: shop.Look(chance.Next(6)); break;
                default: shop.Press(); break;
            }
            // A step counts 1 and a level 5, so finishing a level is one gain like any other:
            // level 1 with 4 steps is 9, level 2 with none is 10.
            var gained = Gains(shop) - gains;
            Assert.InRange(gained, 0, action is 2 or 3 or >= 8 ? 1 : 0);
            // Only a press that brought something may cost anything, and then exactly the price
            // shown before it. Videos, restarts and new prices are free.
            Assert.Equal(gained == 1 && action >= 8 ? price : (0, 0), (money - shop.Money.Value, gold - shop.Gold.Value));
            Assert.All(owned, name => Assert.Contains(name, shop.Owned));
            Assert.Single(shop.InUse);
            Assert.DoesNotContain('F', shop.Owned);                             // that one is never sold
        }
        Assert.True(shop.Owned.Length > 3);
    }

    /// <summary>Products and steps of upgrades.</summary>
    static int Gains(Shop shop) => shop.Owned.Length + shop.Store.storeData.Sum(product => product.level * 5 + product.currentUpgradeProgress);

    /// <summary>
    /// What a press would cost, in money and in secondary currency: the upgrade for a product
    /// already bought, the purchase for any other.
    /// </summary>
    static (int, int) Price(BWK_StoreData product) => product.bought
        ? (product.currentUpgradePrice, product.secondaryUpgradeCurrencies.Sum(price => price.currentPrice))
        : (product.Price, product.secondaryBuyCurrencies.Sum(price => price.currentPrice));

    /// <summary>
    /// The variants are listed from F to A, so they fit only if they are matched by name. By
    /// position, the third product would take D's price of 450 instead of its own 300.
    /// </summary>
    static readonly string WithVariants = Shop.Products.Replace("] } }", "], \"possibleProductDatas\": [" + string.Concat(Enumerable.Range(0, 6).Reverse().Select(i =>
        $$"""{ "ProductName": "{{"ABCDEF"[i]}}", "PossibleProductValuesList": [{{Variant(i, 100)}}, {{Variant(i, 150)}}] },""")) + "] } }");

    /// <summary>
    /// Product 0 is owned from the start, 4 can only be had for a video, and 5 is the F that is
    /// never sold. The price grows with the number: product 2 costs 200 in the first variant and
    /// 300 in the second.
    /// </summary>
    static string Variant(int product, int price) =>
        $$"""{ "Bought": {{(product == 0 ? 1 : 0)}}, "RVOnly": {{(product == 4 ? 1 : 0)}}, "StoreOnly": {{(product == 5 ? 1 : 0)}}, "Price": {{price * product}}, "StartingUpgradePrice": {{price}}, "Level": 1, "MaxLevel": 10, "StatValues": ["Power {{product}} + 1"] }""";

    [Fact]
    public void Other_prices_change_only_what_the_player_has_not_touched()
    {
        var saves = Shop.Saves();
        // Buys B and upgrades it by one step.
        new Shop(saves, WithVariants).With(500).Look(1).Press().Press();
        var shop = new Shop(saves, WithVariants);
        Assets.Get<BWK_StoreDataAll>("Pack")!.AssignABTestValue(1);
        // C, still untouched, takes the new price of 300, while B keeps its step and its power.
        Assert.Equal(("AB", "B", 1, 300, 22f), (shop.Owned, shop.InUse, shop[1].currentUpgradeProgress, shop[2].Price, shop[1].StatValues[0].currentValue));
        // There are only variants 0 and 1, so 7 is logged and changes nothing.
        Assets.Get<BWK_StoreDataAll>("Pack")!.AssignABTestValue(7);
        Assert.Contains(Play.Log, line => line.Contains("no variant 7"));
        Assert.Equal("AB", shop.Owned);
    }

    [Fact]
    public void What_is_given_away_before_the_store_is_open_stays()
    {
        var saves = Shop.Saves();
        new Shop(saves).With(500).Look(1).Press();
        new Shop(saves, setUp: store =>
        {
            // This gives C away, but B stays selected and in use, so the 7 below goes to B.
            store.ActivateNextProduct();
            store.productUpgrade!.UpgradeCurrentSelectedSingleValue("Power", true, 7);
        });
        var shop = new Shop(saves);
        Assert.Equal(("ABC", "B", 27f), (shop.Owned, shop.InUse, shop[1].StatValues[0].currentValue));
    }

    /// <summary>The gift is for one that he doesn't own. An update has changed two of them.</summary>
    [Fact]
    public void What_he_was_given_for_a_product_stays_and_all_others_are_as_designed_today()
    {
        var saves = Shop.Saves();
        new Shop(saves).Look(3).Panel.UpgradeCurrentSelectedSingleValue("Power", true, 7);
        var shop = new Shop(saves, Shop.Products.Replace("Power 8", "Power 9").Replace("Power 30", "Power 33"));
        // C was untouched and follows the update to 33. D keeps the gift on top of its old value,
        // 8 + 7 = 15, and not 9 + 7.
        Assert.Equal((33, 15), (shop[2].StatValues[0].currentValue, shop[3].StatValues[0].currentValue));
    }

    /// <summary>They didn't tell yet what was as designed.</summary>
    [Fact]
    public void In_older_saves_too_products_that_he_never_had_are_as_designed_today()
    {
        var saves = Shop.Saves();
        new Shop(saves).With(200).Look(1).Press();
        // The keys must match those of the store to the last space; otherwise nothing is deleted
        // and the test no longer covers older saves.
        foreach (var name in "ABCDEF") Preferences.Delete($"Toys Store {name} As Designed: ");
        Assert.Equal(33, new Shop(saves, Shop.Products.Replace("Power 30", "Power 33"))[2].StatValues[0].currentValue);
    }

    /// <summary>An update took the product away that was in use.</summary>
    [Fact]
    public void Without_its_product_the_player_falls_back_to_one_he_owns()
    {
        var saves = Shop.Saves();
        new Shop(saves).With(500).Look(2).Press();
        // Ownership goes by name, so X doesn't inherit C's purchase and only A is left.
        var shop = new Shop(saves, Shop.Products.Replace("\"name\": \"C\"", "\"name\": \"X\""));
        Assert.Equal(("A", "A"), (shop.Owned, shop.InUse));
        // Starting from nothing still leaves A owned and in use, at level 1.
        shop.Store.RemoveAllSaveFiles();
        Assert.Equal(("A", "A", 1), (shop.Owned, shop.InUse, shop[0].level));
    }
}
