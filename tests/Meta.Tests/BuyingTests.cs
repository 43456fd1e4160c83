/*
 * Plays a small store through the Shop helper and checks what it offers, charges, tells and
 * remembers. A test sets the purse using With, turns to a product using Look and presses the
 * button, then reads Told, Owned and InUse; the calls return the shop, so they can be chained. A
 * watched video is reported by calling BuyRVSuccesful or UgradeRVSuccesful on the Store directly.
 * Two shops built on the same Shop.Saves() share what was saved, so the second one stands for a
 * restart.
 */
namespace Brindle.Tests;

/// <summary>
/// Products go by index 0 to 5 or by the letters A to F, and A is owned from the start. B costs 200
/// money, C costs 500 or a video, D costs 300 and also 20 gold, E is had for a video only, and F is
/// locked at first.
/// </summary>
public class BuyingTests
{
    /// <summary>
    /// Money is looked at before gold: with 299 and 50 gold D is "too dear", with 300 and 19 gold
    /// it is the gold that is missing. In both cases nothing is taken, not even the part he could
    /// pay.
    /// </summary>
    [Theory]
    [InlineData(1, 200, 0, "Buy 200", "", 0, 0, true)]
    [InlineData(1, 199, 0, "Buy 200 Quiet", "too dear", 199, 0, false)]
    [InlineData(2, 499, 0, "Buy Video", "Toys Store Buy", 499, 0, false)]
    [InlineData(2, 500, 0, "Buy 500", "", 0, 0, true)]
    [InlineData(3, 300, 20, "Buy 300", "", 0, 0, true)]
    [InlineData(3, 300, 19, "Buy 300 Quiet", "Not Enough Gold", 300, 19, false)]
    [InlineData(3, 299, 50, "Buy 300 Quiet", "too dear", 299, 50, false)]
    [InlineData(4, 9999, 0, "Buy Video", "Toys Store Buy", 9999, 0, false)]
    [InlineData(5, 9999, 99, "Lock", "", 9999, 99, false)]
    public void Each_product_is_sold_in_its_own_way(int product, int money, int gold, string offer, string told, int left, int goldLeft, bool bought)
    {
        var shop = new Shop().With(money, gold).Look(product);
        // Has to be read before the press, because a purchase turns the offer into an upgrade.
        Assert.Equal(offer, shop.Offer);
        shop.Press();
        // `bought` is compared twice, since what is bought is also equipped at once.
        Assert.Equal((told, left, goldLeft, bought, bought), (shop.Told(), shop.Money.Value, shop.Gold.Value, shop[product].bought, shop[product].equipped));
        if (bought) Assert.StartsWith("Upgrade", shop.Offer);
    }

    /// <summary>The player pays 30 percent, and only for what the video was watched for.</summary>
    [Fact]
    public void A_video_can_help_to_pay()
    {
        // B costs 200, and 30 percent of that is 60: with 59 it is too dear, with 60 the video is
        // offered.
        var shop = new Shop(setUp: store => store.productBuyHelp = true).With(59);
        Assert.Equal("too dear", shop.Look(1).Press().Told());
        shop.With(60).Press();
        Assert.Equal("Toys Store Buy With Help", shop.Told());
        // He has turned to C before the video ends. It still has to buy B, for which it was asked,
        // and take the 60.
        shop.Look(2).Store.BuyRVSuccesful();
        Assert.Equal(("AB", 0), (shop.Owned, shop.Money.Value));
        shop.With(500).Look(2).Store.BuyRVSuccesful();                                 // an answer without a question
        // With no question open, the video gives the product in view. C comes without a charge,
        // although the 500 would have paid for it.
        Assert.Equal(("ABC", 500), (shop.Owned, shop.Money.Value));
    }

    [Fact]
    public void A_double_click_pays_for_one_thing()
    {
        // The first press buys B for 200. The second follows at once and would hit the upgrade
        // button that has taken its place, so it must not count.
        var shop = new Shop().With(1000).Look(1).Press().PressAtOnce();
        Assert.Equal(("AB", 800), (shop.Owned, shop.Money.Value));
        // A press after a pause does count, and the upgrade takes 100.
        Assert.Equal(700, shop.Press().Money.Value);
    }

    /// <summary>What is bought stays his, costs its price once, and nothing else costs anything.</summary>
    [Fact]
    public void Whoever_buys_has_it_and_pays_once() => Whim.Try(10, whim =>
    {
        var saves = Shop.Saves();
        var shop = new Shop(saves).With(1500, 60);
        for (var i = 0; i < 80; i++)
        {
            // Taken before the step, since all the checks below compare the shop with what it was
            // a moment ago.
            var (owned, money, gold) = (shop.Owned, shop.Money.Value, shop.Gold.Value);
            // Read beforehand as well: the step itself may upgrade the product, equip another one
            // or replace the shop.
            var upgrade = shop[shop.Store.currentEquippedIndex].currentUpgradePrice;
            // Looks and presses stand here several times so that they come up more often. The list
            // has to be built in each round, because a method group such as
            // shop.Store.BuyRVSuccesful is bound to the shop of that moment, and "leave" puts
            // another in its place.
            whim.Do(("look", () => shop.Look(whim.Below(6))), ("look", () => shop.Look(whim.Below(6))), ("press", () => shop.PressAtOnce()), ("press", () => shop.PressAtOnce()), ("press", () => shop.PressAtOnce()),
                ("video", shop.Store.BuyRVSuccesful), ("video", shop.Store.UgradeRVSuccesful), ("gift", () => shop.Store.UnlockProductFromOutside("B", false)), ("wait", () => Loop.Advance(.5)), ("leave", () => shop = new Shop(saves)));
            var spent = money - shop.Money.Value;
            // Names are single letters, so looking for one in the string of owned products can't
            // match part of another name.
            var bought = shop.Store.storeData.Where(product => product.bought && !owned.Contains(product.name)).ToList();
            Assert.Superset(owned.ToHashSet(), shop.Owned.ToHashSet());
            Assert.Contains(shop.InUse, shop.Owned);
            // A step costs nothing, as gifts and videos do, or exactly one price. If B is new, 200
            // may be gone; if nothing is new, only the price of an upgrade may be.
            Assert.True(spent == 0 || spent == (bought.Count == 0 ? upgrade : bought.Sum(product => product.Price)), $"{spent} for {string.Join(' ', bought.Select(product => product.name))}");
            Assert.True(shop.Money.Value >= 0 && shop.Gold.Value >= 0 && gold >= shop.Gold.Value);
        }
    });

    [Fact]
    public void Products_open_with_the_levels_and_one_after_the_other()
    {
        var opened = new List<string>();
        var shop = new Shop(setUp: store =>
        {
            store.needToBuyPreviousProduct = true;
            store.ProductJustUnlockedByLevel += (name, _, _) => opened.Add(name);
        }).With(9999, 99);
        // The levels are reached one by one, and F may be announced only once on the way.
        foreach (var level in (int[])[1, 2, 3, 4]) shop.Store.SetCurrentLevel(level);
        Assert.Equal(["F"], opened);
        // D stays locked although it could be paid, because C isn't bought yet. The rule doesn't
        // hold back F, which is a gift, or E, which is had for a video.
        Assert.Equal(("Lock", "Gift", "Buy Video"), (shop.Look(3).Offer, shop.Look(5).Offer, shop.Look(4).Offer));
        // Neither press may buy anything while B is missing; in the order of the line below the
        // same products can be had.
        shop.Look(3).Press().Look(2).Press();
        Assert.Equal("A", shop.Owned);
        shop.Look(1).Press().Look(2).Press().Look(3).Press();
        Assert.Equal("ABCD", shop.Owned);
    }

    [Fact]
    public void What_is_given_away_is_kept_even_before_the_store_opens()
    {
        var saves = Shop.Saves();
        // The gift is made during set-up and this shop is then dropped, so the next one can know
        // of it only from the saves.
        new Shop(saves, setUp: store => store.UnlockAndEquipProductFromOutside("F"));
        var shop = new Shop(saves);
        Assert.Equal(("AF", "F"), (shop.Owned, shop.InUse));
        // An unknown name is passed over, without an error and without a product.
        shop.Store.UnlockProductFromOutside("unknown", true);
        shop.Store.UnlockProductFromOutside("B", false);
        shop.Store.UnlockProductFromOutside("C", false);
        (shop[1].level, shop[2].level) = (2, 1);
        shop.Store.SetCurrentLevel(9);
        // F is taken back while it is in use, so something else has to be equipped: B, at level 2,
        // and not C at level 1.
        shop.Store.RevertBuy(5);
        Assert.Equal(("ABC", "B"), (shop.Owned, shop.InUse));
        shop.Store.UnlockAndEquipProductFromOutside(4, false);
        shop.Store.UnlockAndEquipProductFromOutside(6, false);                         // there is none
        Assert.Equal(("ABCE", "E"), (shop.Owned, shop.InUse));
    }

    /// <summary>For stores without a price: whatever he could afford, or is far enough for, is his.</summary>
    [Theory, InlineData(true, "ABCD", "D"), InlineData(false, "AB", "B")]
    public void Products_can_come_by_themselves(bool byMoney, string owned, string inUse)
    {
        // Each price is held against the full 500 and nothing is taken. So B, C and D all come,
        // although they cost 1000 together, while E has no price in money. By level only B comes,
        // since C needs level 3.
        var shop = new Shop(setUp: store => (store.autoBuyWhenMoneyIsAvailable, store.autoBuyWhenReachUnlockedLevel, store.autoEquipWhenReachUnlockedLevel) = (byMoney, !byMoney, true)).With(500);
        (shop[1].UnlockLevel, shop[2].UnlockLevel) = (2, 3);
        shop.Store.SetCurrentLevel(2);
        shop.Store.CheckAutoBuy();
        Assert.Equal((owned, inUse, 500), (shop.Owned, shop.InUse, shop.Money.Value));
        shop.Store.EquipProductFromOutside("A");
        // Nothing new can be had this time, so the check has no reason to equip anything.
        shop.Store.CheckAutoBuy();
        Assert.Equal("A", shop.InUse);                                                 // as he wants it
    }

    [Fact]
    public void Others_learn_what_comes_next()
    {
        var shop = new Shop();
        var told = new List<object>();
        // Both events write into one list, so the comparison at the end covers their order too.
        shop.Store.NextNotBoughtData += (_, name, index, any) => told.Add((name, index, any));
        shop.Store.AnyProductInfo += product => told.Add((product.productInfo.name, product.productIndexing, string.Join(' ', product.productInfo.templateNames)));
        shop.Store.FindNextNotBoughtData();
        shop.Store.GetInfoAboutAProduct("B");
        // Raises no event, which is why the expected list has no entry for it.
        shop.Store.GetInfoAboutAProduct("unknown");
        foreach (var product in shop.Store.storeData) product.bought = true;
        shop.Store.FindNextNotBoughtData();
        // (1, 6) is the index of B and the number of products. Once all are bought the first
        // product is named again, and only the false says that nothing is left to buy.
        Assert.Equal([("B", 1, true), ("B", (1, 6), "models/b models/b held"), ("A", 0, false)], told);
    }
}
