/*
 * Checks what the player holds in his hands and what the store reports about him. Join adds a
 * spawner that listens to the store: it asks for models by address, the test delivers them late or
 * in the wrong order through Arrive, and the spawner announces which are complete and what the
 * product is worth. Requests go into asked, and all announcements go into told. The last test uses
 * the same list for analytics.
 */
using Brindle.Meta;
using Brindle.Toolkit;
namespace Brindle.Tests;

public class SpawnerTests
{
    readonly List<string> asked = [], told = [];

    /// <summary>
    /// The store type is set in the callback, so that it is known when the spawner begins its work.
    /// Both models of a product get the same parent, so one list of children shows all that is
    /// held.
    /// </summary>
    BWK_StoreProductSpawner Join(Shop shop)
    {
        var spawner = new SceneObject("Hands").Add<BWK_StoreProductSpawner>(spawner =>
        {
            (spawner.storeType, spawner.spawnParents) = ("Toys", [spawner.Object, spawner.Object]);
            spawner.Spawn += (name, _, _) => asked.Add(name);
            spawner.ProductSpawned += models => told.Add(string.Join('+', models.Select(model => model.Name)));
            spawner.ProductValues += (name, first, now, step) => told.Add($"{name} {first} {now} {step}");
            spawner.ProductLevel += (level, last, progress) => told.Add($"{level}/{last} {progress}");
        });
        // What the spawner announces while joining is dropped, so tests see only what follows.
        told.Clear();
        return spawner;
    }

    static void Arrive(BWK_StoreProductSpawner spawner, params string[] models)
    {
        foreach (var model in models) spawner.AddressSpawned(new(model, spawner.Object));
        Play.Frame();
    }

    /// <summary>The player changes his mind faster than models arrive.</summary>
    [Fact]
    public void Only_the_models_of_what_is_equipped_now_stay()
    {
        var shop = new Shop().With(500);
        var spawner = Join(shop);
        shop.Look(1).Press();
        Assert.Equal(["models/b", "models/b held"], asked);
        // B is equipped twice, so its models are asked for twice and can arrive twice.
        shop.Look(0).Press().Look(1).Press();
        told.Clear();
        // "x" belongs to nothing equipped, and the second pair is one too many. The announcement
        // follows the order of the product's list, while the children keep the order of arrival.
        Arrive(spawner, "b held", "x", "b", "b held", "b");
        Assert.Equal(["b+b held", "Power 20 20 2", "Speed 3 3 0", "1/10 0"], told);
        Assert.Equal(["b held", "b"], spawner.Object.Children.Select(model => model.Name));

        told.Clear();
        shop.Press();                                   // an upgrade changes no models
        // The numbers are the first value, the present one and the step: 20 + 2 gives 22. The
        // level stays 1 of 10 and only its progress grows.
        Assert.Equal(["Power 20 22 2", "Speed 3 3 0", "1/10 1"], told);
        shop.Look(0).Press();
        // A has no models. Those of B are gone after the next frame.
        Play.Frame();
        Assert.Empty(spawner.Object.Children);
    }

    [Fact]
    public void After_a_reset_the_first_product_is_in_hand_as_on_the_first_day()
    {
        var shop = new Shop().With(900);
        // No look is needed, as the first product is owned and shown from the start. The upgrade
        // is there so that the reset has a price and a value to undo.
        shop.Press();                                   // an upgrade of the first one
        var spawner = Join(shop);
        shop.Look(2).Press();
        told.Clear();
        shop.Store.RemoveAllSaveFiles();
        Assert.Equal(("A", "A", "A", 130), (shop.Owned, shop.InUse, spawner.currentProduct!.name, shop[0].currentUpgradePrice));
        Assert.Equal(["Power 10 10 2", "Speed 5 5 0", "1/10 0"], told.TakeLast(3));
    }

    /// <summary>Others may look at the store meanwhile.</summary>
    [Fact]
    public void What_is_lent_stays_until_the_player_equips_something_else()
    {
        var shop = new Shop().With(500);
        var spawner = Join(shop);
        // B was never bought, yet it becomes the current product. Neither a new start of the store
        // nor a second spawner may put A back, but buying C does.
        spawner.SpawnProduct(["models/b"]);
        shop.Store.OnInitialized();
        Join(shop);
        Assert.Equal("B", spawner.currentProduct!.name);
        shop.Look(2).Press();
        Assert.Equal("C", spawner.currentProduct.name);
    }

    [Fact]
    public void Analytics_hear_of_visits_and_purchases()
    {
        // The money is exactly the price of B, so the purchase is reported as paid and not as
        // rewarded.
        var shop = new Shop().With(200);
        var reports = new SceneObject("Reports").Add<BWK_Analytics>();
        reports.SendCustomEventDictionary += (name, parameters) => told.Add($"{name} {string.Join(' ', parameters.Select(one => $"{one.Key}={one.Value}"))}");
        reports.SendCustomEvent += (name, _) => told.Add(name);
        shop.Store.SetCurrentLevelForAnalytics("7");
        shop.Store.ShopVisitedAnalytics(true);
        shop.Store.sendCustomAnalytics = true;
        shop.Store.ShopVisitedAnalytics(false);
        shop.Look(1).Press();
        // The first visit is reported only with parameters. Once custom analytics are on, each
        // event also comes as one name joined by colons. A unique visit counts separately for the
        // two forms, so the second visit reports it by name only.
        Assert.Equal(["shop_visit opened_with=menu", "shop_visit_unique store_type=Toys", "shop_visit:Toys:opened_with_inlevel", "shop_visit_unique:Toys", "shop_visit opened_with=inlevel",
            "shop_item_purchase:B:rv_False:level_7", "shop_item_purchase item_name=B claim_rewarded=false level_index=7"], told);
    }
}
