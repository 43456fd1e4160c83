/*
 * Tests what the game offers a player: weapons for wins, guns and armours on loan, and packs for a
 * video. An offer raises an event to ask a store for a product, and the lambdas here play the
 * store by calling back with one. If there is something to offer, a panel is made from the shared
 * template, and RVSuccess on its button stands for a video that was watched. Loans and the turn
 * between guns and armours are kept with the saves, which some tests open twice.
 */
using Brindle.Game;
using Brindle.Meta;
namespace Brindle.Tests;

public class OfferTests
{
    /// <summary>
    /// All the offers use this one template, so a test finds whichever panel is open under the name
    /// "any".
    /// </summary>
    static Template Panel => Template.Find("any")!;

    static ProductInfo Product(string store, string name, bool bought = false) =>
        new(store, (name, [name], null, bought, false), (["Damage"], [50], [1]), (1, 5, 0), (1, 3));

    /// <summary>Four wins fill the bar, towards one kind if it keeps to that of the first. The fourth ends a chapter here, so the weapon waits for the fifth, which counts for the next one.</summary>
    [Theory, InlineData(true, "Heron 9"), InlineData(false, "Stoat")]
    public void Wins_fill_a_bar_that_ends_in_a_weapon(bool keepsKind, string expected)
    {
        var stage = new Stage();
        var bar = stage.Hub._eolReward;
        (bar.EOLRewardPrefab, bar.KeepsKind) = (new(Panel), keepsKind);
        bar.PistolStoreGetData += () => bar.GetNextDataFromStore(null, "Heron 9", 2, true);
        bar.RifleStoreGetData += () => bar.GetNextDataFromStore(null, "Stoat", 2, true);
        var unlocked = new List<string>();
        bar.UnlockPistolPermanent += unlocked.Add;
        bar.UnlockRiflePermanent += unlocked.Add;
        stage.Hub.FreeGunOffer = true;
        stage.Begin();
        for (var win = 1; win <= 5; win++)
        {
            // The first win is made with the pistol and the others with a rifle. A bar that keeps
            // its kind ends in the pistol all the same, otherwise in the rifle.
            if (win > 1) stage.Player._playerGunStartType = PlayerManager.PlayerGunType.Rifles;
            if (win == 4) bar.PutOff();
            stage.ShootEverybody();
            Loop.Advance(6);
            // Each win adds a quarter. The bar is full at the fourth but put off, and stands at
            // 1.25 after the fifth, when the offer takes the place of the win screen. Unlocking
            // takes 1 away and leaves .25 towards the next weapon.
            Assert.Equal((win < 5, win * .25f), (stage.Screens.WinScreen.Active, bar._CurrentInterval));
            if (win < 5) stage.Continue();
        }
        Scenes.Named("any")!.Get<BWK_AdIntegration>()!.RVSuccess();
        Assert.Equal((expected, .25f), (Assert.Single(unlocked), bar._CurrentInterval));
    }

    [Fact]
    public void Checkpoints_offer_a_gun_and_an_armour_by_turns()
    {
        var stage = new Stage { CheckPoints = 1 };
        var offer = stage.Hub.temporaryGunOffer;
        (offer.EOLRewardPrefab, offer.checkpointInterval, offer.ArmorOffers) = (new(Panel), -1, [new() { name = "Suit" }, new() { name = "Police" }]);
        offer.PistolStoreGetDataTemporary += () => offer.GetNextProductData(Product("Pistols", "Heron 9"), true);
        // The Suit is bought already, so the turn of the armours has to pass over it to the
        // Police.
        offer.ArmorStoreRequestProductDataByName += name => offer.GetProductDataByName(Product("Armors", name, bought: name == "Suit"));
        offer.SetLevelNumber(3);
        stage.Begin();

        var offered = new List<string?>();
        for (var i = 0; i < 3; i++)
        {
            stage.Hub.CheckPointStart(null);
            offered.Add(offer.productData?.productName);
            var panel = Scenes.Named("any")!;
            if (i > 0) panel.Get<LoanOfferView>()!.Decline.Click();         // no, thanks; or he just goes on
            Loop.Advance(1);
            stage.Hub.CheckPointUiCompleted();
            Loop.Advance(1);
            // A destroyed object equals null, although the variable still refers to it.
            Assert.True(panel == null);
        }
        Assert.Equal(["Heron 9", "Police", "Heron 9"], offered);
    }

    [Fact]
    public void A_pack_is_paid_once_however_often_its_video_succeeds()
    {
        var stage = new Stage();
        stage.Begin();
        var offer = stage.Hub.characterUpgradePackOffer;
        (offer.upgradePackOfferPrefab, offer.upgradePacksQueue) = (new(Panel), [new() { upgradePack = [new() { name = "Money", amount = 5 }] }]);
        // Must neither throw nor pay. Of the two calls after OnInitialized only the first pays, so
        // there are 5 coins and not 10.
        offer.RVSuccesful();                            // of an offer that was never made
        offer.OnInitialized();
        offer.RVSuccesful();
        offer.RVSuccesful();
        Loop.Advance(3);
        Assert.Equal(5, stage.Wallet.Money.Value);
    }

    [Fact]
    public void An_offer_does_not_outlast_its_level()
    {
        var stage = new Stage();
        var offer = stage.Hub.temporaryGunOffer;
        (offer.EOLRewardPrefab, offer.checkpointInterval, offer.alsoOfferArmor) = (new(Panel), -1, false);
        offer.PistolStoreGetDataTemporary += () => offer.GetNextProductData(Product("Pistols", "Heron 9"), true);
        offer.SetLevelNumber(3);
        stage.Begin();
        stage.Hub.CheckPointStart(null);
        var panel = Scenes.Named("any")!;
        stage.Lose().Restart();
        Assert.True(panel == null);
    }

    /// <summary>A gun or an armour is offered at the checkpoint.</summary>
    static (Stage Stage, TemporaryGunOffer Offer) Lender(bool gun, string? saves = null)
    {
        var stage = new Stage(saves) { CheckPoints = 1 };
        var offer = stage.Hub.temporaryGunOffer;
        (offer.EOLRewardPrefab, offer.checkpointInterval, offer.alsoOfferArmor, offer.ArmorOffers) = (new(Panel), -1, !gun, [new() { name = "Police" }]);
        // Puts the turn back, because it is saved: a second Lender on the same folder would
        // otherwise begin with whatever turn the first had left. With 0 it is the armour's turn,
        // unless only guns are offered.
        Preferences.SetInt("TemporaryGunOffer_gunOrArmorTurn", 0);
        offer.PistolStoreGetDataTemporary += () => offer.GetNextProductData(Product("Pistols", "Heron 9"), true);
        offer.ArmorStoreRequestProductDataByName += name => offer.GetProductDataByName(Product("Armors", name));
        offer.SetLevelNumber(3);
        stage.Begin();
        return (stage, offer);
    }

    /// <summary>
    /// The video has to succeed between these two calls, since the first opens the panel and the
    /// second ends the checkpoint and closes it.
    /// </summary>
    static void Borrow(Stage stage)
    {
        stage.Hub.CheckPointStart(null);
        Scenes.Named("any")!.Get<BWK_AdIntegration>()!.RVSuccess();
        stage.Hub.CheckPointUiCompleted();
    }

    [Theory, InlineData(true), InlineData(false)]
    public void What_he_was_lent_is_there_when_he_has_left_the_game(bool gun)
    {
        var saves = Play.Folder("saves-of-loan");
        Borrow(Lender(gun, saves).Stage);
        // A new game on the same folder, in which nothing was borrowed, so the loan can only come
        // from the saves. While it lasts, nothing else is offered.
        var (stage, offer) = Lender(gun, saves);
        Assert.Equal((gun, gun ? 0 : 75, false), (stage.Player.tempGunEquipped, stage.Player.armor, offer.CheckAvailability()));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void What_he_was_lent_stays_until_he_has_won(bool gun)
    {
        var (stage, offer) = Lender(gun);
        (bool, float) Lent() => (stage.Player.tempGunEquipped, stage.Player.armor);
        Borrow(stage);
        // The first round looks right after the borrowing, the others after a loss each.
        foreach (var again in (ReadOnlySpan<bool>)[false, true, true])
        {
            if (again)
            {
                // The operation is played through its events alone. Its win mustn't end the loan,
                // which belongs to the level, so the level's own name is put back before the
                // restart.
                stage.Lose().Hub.SC_CurrentLevelInfo("B-P-Level01", 0);
                GManager.OnLevelStart.Raise();          // an operation, to earn something
                GManager.OnLevelCompleted.Raise();
                stage.Hub.SC_CurrentLevelInfo("Level", 1);
                stage.Restart();
            }
            Assert.Equal((gun, gun ? 0 : 75), Lent());
            Assert.False(offer.CheckAvailability());
        }
        stage.ShootEverybody().Continue();
        Assert.Equal((false, 0), Lent());
    }

    /// <summary>He owns one of two armours. The other one keeps off 75 percent when it is lent, and the rifle has a damage of 75.</summary>
    [Theory]
    [InlineData(60, 70, true, "Police"), InlineData(80, 70, true, "Stoat"), InlineData(80, 80, true, null), InlineData(80, 70, false, null)]
    public void What_would_not_help_him_gives_way_to_the_other_kind(float own, float rifle, bool guns, string? offered)
    {
        var stage = new Stage();
        stage.Begin();
        stage.Player.armor = own;
        stage.Hub._storeEquippedProductValuesBridge.EquippedProductValues("Rifles", "Damage", rifle, 0);
        Preferences.SetInt("TemporaryGunOffer_gunOrArmorTurn", 0);
        var offer = stage.Hub.temporaryGunOffer;
        (offer.checkpointInterval, offer.offerSameTypeOfGun, offer.ArmorOffers) = (-1, false, [new() { name = "Suit" }, new() { name = "Police" }]);
        offer.RifleStoreGetDataTemporary += () => offer.GetNextProductData(Product("Rifles", "Stoat"), guns);
        offer.ArmorStoreRequestProductDataByName += name => offer.GetProductDataByName(Product("Armors", name, bought: name == "Suit"));
        offer.SetLevelNumber(3);
        // The armour has the first turn. Against an own 60 its 75 helps, so the Police is offered.
        // Against 80 it doesn't, and the turn goes to the rifle, whose 75 beats 70 but not 80.
        // Nothing is offered if neither helps or the store has no rifle to give.
        Assert.Equal(offered, offer.CheckAvailability() ? offer.productData!.productName : null);
    }
}
