/*
 * Plays through the weapon, armour and skin stores on the real content: buying, upgrading,
 * equipping, lending, and the card on the start screen that leads to them. Start boots the game
 * and moves it to a level, Open brings up a store through the menus, and Take picks a product and
 * presses the central button. Results are read on both sides, in the store's data and on the
 * player. Where the way through the menus doesn't matter, a test calls the store, the rewards or
 * an event directly.
 */
using Brindle.Game;
using Brindle.Meta;
using QuillmoorGames;
using static Brindle.Tests.Play;
namespace Brindle.Tests;

/// <summary>The game's own stores and levels, by mouse and keys.</summary>
public class ArmouryTests
{
    static GManager Hub => GManager.instance;
    static PlayerManager Player => Hub._playerManager;
    /// <summary>
    /// Throws unless exactly one store of that type is found, so a missing or doubled store fails
    /// here and not in a later check.
    /// </summary>
    static BWK_Store Store(string type) => Scenes.All<BWK_Store>().Single(store => store.storeType == type);
    /// <summary>
    /// Empty if nothing went wrong; comparing it with an empty text puts the logged errors into the
    /// failure message.
    /// </summary>
    static string Errors => string.Join('\n', Play.Log.Where(line => line.StartsWith("ERROR")));

    /// <summary>
    /// Gets to a level without playing those before it. The index is set first and then announced
    /// by the event, which is what makes the stores offer the products of that level.
    /// </summary>
    static void Start(string? saves = null, int level = 9)
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        Real(saves: saves);
        foreach (var news in (string[])["BattlePassFirstTime", "PVPFirstTime"]) Preferences.SetInt(news, 1);          // none above the menu
        Loop.Advance(4);
        Hub.SC_CurrentRealIndex(level);
        Hub.ChapterInfoAssignedEvent.Raise(level);
        Frame(2);
    }

    /// <summary>
    /// The character button is clicked only if the side menu isn't in view yet, so this works from
    /// the start screen as well as with the menu already open.
    /// </summary>
    static BWK_Store Open(string type, SceneObject menu)
    {
        if (!menu.ActiveInScene) Click(Hub.charMenuButton.Press);
        Click(menu.Get<SideMenuButton>()!._button);
        Frame(60);
        return Store(type);
    }

    /// <summary>
    /// The product is an index into the store's list. What the central button then does depends on
    /// the product and the level: it takes money or starts a video.
    /// </summary>
    static void Take(BWK_Store store, int product)
    {
        Click(store.buttons[product].selfButton);
        Click(store.centralInteractionButton!);
        Frame(3);
    }

    [Fact]
    public void What_the_player_buys_is_in_his_hands_and_still_there_after_a_restart()
    {
        if (Loop.Running) Loop.Quit();
        var saves = Folder("saves-of-test");
        Start(saves);
        Hub._moneyController.IncreaseCoin(1000);
        Hub._moneyController.IncreaseDiamond(10);
        var pistols = Open("Pistols", Hub._uiManager.WeaponSideMenus[0]);
        // The state before the purchase, so that the new name and the damage of 55 can only come
        // from what follows.
        Assert.Equal(("finch", 30), (Player.Rifle!.Name, Player.CurrentWeaponOnFPSHand!.Damage));
        Assert.Single(Play.Log, line => line.Contains("Firebase SDK: LogEvent(shop_visit, opened_with=menu)"));
        Take(pistols, 2);
        // The pistol is now owned and still selected, so the same button sells its upgrade
        // instead.
        Click(pistols.centralInteractionButton!);                               // a first step of its upgrade
        Press(Key.MouseLeft);                                                   // a double click buys no second one
        Frame(3);
        var (wren, weapon) = (pistols.storeData[2], Player.CurrentWeaponOnFPSHand!);
        // Of 1000 coins, 400 go for the pistol and 130 for one upgrade, which leaves 470. A second
        // upgrade by the double click would show here as a smaller sum.
        Assert.Equal((1000 - 400 - 130, 0, "wren", 55, 1.1f), (Hub._moneyController.Money.Value, Hub._moneyController.Gold.Value, Player.Rifle.Name, weapon.Damage, weapon.ReloadSpeed));
        // The store must hold the same damage as the weapon in his hands.
        Assert.Equal(55, wren.StatValues[0].currentValue);

        Start(saves);
        // No coins are given after this start, so the 470 can come only from the saves, as must
        // the pistol and its upgraded damage.
        Assert.Equal((470, "wren", 55, "Wren"), (Hub._moneyController.Money.Value, Player.Rifle!.Name, Player.CurrentWeaponOnFPSHand!.Damage, Hub._storeEquippedProductValuesBridge.equippedProductDatas.Single(product => product.storeType == "Pistols").productName));
        Press(Key.Enter);
        // The trigger isn't there until the level has set the player up, so this waits for it
        // instead of a fixed time.
        Range.Wait(() => Player.CurrentPlayerTrigger != null);
        Assert.Equal(("", 12), (Errors, Player.CurrentBulletNumber));
    }

    /// <summary>M4 CQBR costs one; whoever gets impatient meanwhile must not lose his way.</summary>
    [Fact]
    public void Nothing_below_a_video_answers_to_keys_or_clicks()
    {
        Start(level: 12);
        var rifles = Open("Rifles", Hub._uiManager.WeaponSideMenus[1]);
        // Here the central button starts the video, and the rifle is his only when that has ended.
        Take(rifles, 2);
        Frame(30);
        var video = Scenes.Only<AdPanel>()!;
        Press(Key.Escape);
        Click(rifles.buttons[0].selfButton);
        Frame(30);
        // Escape would have closed the view of the product and the click would have selected index
        // 0; both must still be as Take left them.
        Assert.Equal((true, 2), (rifles.productStats!.Object.Active, rifles.currentSelectedIndex));
        // The full length is more than enough, as part of the video has already run during the
        // frames above.
        Loop.Advance(video.Seconds);
        Assert.Equal(2, rifles.currentEquippedIndex);
    }

    /// <summary>Later it costs a video, and so does an upgrade of the first rifle without money.</summary>
    [Fact]
    public void What_videos_pay_for_later_is_sold_for_money_first()
    {
        Start(level: 10);
        // With no video on offer and no money, neither the upgrade nor the rifle can be had, and
        // no panel may open.
        Videos.Offered = false;
        var (rifles, money) = (Open("Rifles", Hub._uiManager.WeaponSideMenus[1]), Hub._moneyController.Money);
        money.Value = 0;
        Click(rifles.centralInteractionButton!);
        Take(rifles, 2);
        Assert.Equal((1, false, null), (rifles.storeData[0].level, rifles.storeData[2].bought, Scenes.First<AdPanel>()));
        // Exactly the price, so the purchase must succeed at the very limit and leave 0.
        money.Value = rifles.storeData[2].Price;
        Take(rifles, 2);
        Assert.Equal((0, 2), (money.Value, rifles.currentEquippedIndex));
    }

    [Fact]
    public void Dots_lead_to_a_weapon_that_is_new_in_the_store()
    {
        Start(level: 5);
        var menu = Hub._uiManager.WeaponSideMenus[0];
        // This first visit at level 5 comes before the product is unlocked, so it can't use up the
        // news of level 6.
        var kestrel = Open("Pistols", menu).buttons[4];
        SceneObject[] dots = [menu.Get<SideMenuButton>()!.notificationPip!, kestrel.unlockedNotificationPip[0]];
        Press(Key.Escape);
        Assert.DoesNotContain(dots, dot => dot.Active);
        // The event alone unlocks the product; no restart and no new visit to the store is needed.
        Hub.ChapterInfoAssignedEvent.Raise(6);
        Assert.All(dots, dot => Assert.True(dot.Active));
        Assert.False(Hub.charMenuButton.notificationPip!.Active, "the start screen only points at what is free");

        Click(Hub.charMenuButton.Press);
        Open("Pistols", menu);
        // Looking at the product itself puts out both dots, the one in the store and the one on
        // the menu that led there.
        Click(kestrel.selfButton);
        Assert.DoesNotContain(dots, dot => dot.Active);
    }

    /// <summary>Each has models, an outfit or a head of its own, and something that it changes.</summary>
    [Fact]
    public void Every_product_can_be_used()
    {
        Start();
        foreach (var (type, least) in (ReadOnlySpan<(string, int)>)[("Pistols", 6), ("Rifles", 6), ("Snipers", 6), ("Armors", 11), ("Skins", 6)])
        {
            var store = Store(type);
            // A lower bound only, so products can be added without a change here.
            Assert.True(store.storeData.Count >= least);
            // Two products that look and act alike fall together in the set, which then counts
            // fewer than the store has.
            var looks = new HashSet<string>();
            foreach (var product in store.storeData)
            {
                store.EquipProductFromOutside(product.name);
                // Weapons list the templates of their models and are put into his hands by this
                // order; a product without any has nothing to spawn.
                if (product.productDatas.Count > 0) Player.SpawnWeaponOrder.Raise(product.productDatas.ConvertAll(model => model.productTemplateName));
                Frame(3);
                // An outfit is known by the one child that is active, and Single fails if none or
                // several are. A weapon is known by its two names and its damage together.
                looks.Add(type switch
                {
                    "Armors" or "Skins" => Player._animator!.Object.Find(type == "Skins" ? "Skins" : "Armours")!.Children.Single(look => look.Active).Name,
                    _ => $"{Player.Rifle!.Name} {Player.CurrentFpsWeapon!.Name} {Player.CurrentWeaponOnFPSHand!.Damage}",
                });
            }
            Assert.Equal(store.storeData.Count, looks.Count);
        }
        Assert.Equal("", Errors);
    }

    [Fact]
    public void Armour_and_training_make_the_player_harder_to_beat()
    {
        Start();
        Store("Armors").EquipProductFromOutside("Police");
        // Read from the store, so the test holds whatever the armour is worth.
        var police = Store("Armors").storeData.Single(product => product.name == "Police").StatValues[0].currentValue;
        var rewards = Hub.Object.Get<RewardsBridge>()!;
        // Names and amounts belong together by position. Health 10 makes 110, Armor 5 gives a
        // shield of 5, and Reload Speed 20 becomes a factor of 1.2.
        rewards.ClaimRewards(["Health", "Armor", "Reload Speed"], [10, 5, 20]);
        Frame();
        // The armour he wears and the shield from the reward are separate values; the reward must
        // not alter the first.
        Assert.Equal((110, 110, police, 5f, 1.2f), (Player._health.Max, Player._health.HealthAi, Player.armor, Player.shield, Player.ReloadSpeedMultipliar));
        Player._health.HealthDecrease(50);
        rewards.GiveReward("Reload Speed", 1, default);                         // heals nobody
        Assert.True(Player._health.HealthAi < 110);
        // The same call also takes the name of a product, which must then be both owned and worn,
        // whichever store it is from.
        foreach (var (store, product) in (ReadOnlySpan<(string, string)>)[("Skins", "Pell Anderby"), ("Armors", "Marine"), ("Rifles", "Stoat")])
        {
            rewards.GiveReward(product, 1, default);
            Assert.True(Store(store).storeData.Single(one => one.name == product) is { bought: true, equipped: true });
        }
        Assert.Equal("", Errors);
    }

    /// <summary>Its upgrades count.</summary>
    [Theory, InlineData(1, "Badger"), InlineData(2, "Stoat")]
    public void A_weapon_that_wins_have_brought_takes_the_place_of_a_weaker_one_only(float share, string expected)
    {
        Start();
        var rifles = Store("Rifles");
        BWK_StoreData Find(string name) => rifles.storeData.Single(rifle => rifle.name == name);
        rifles.UnlockAndEquipProductFromOutside("Stoat");
        // With a share of 1 the Stoat is one point below the Badger and has to give way; with 2 it
        // is far above and stays. Only the current value is changed, as upgrades would do it.
        Find("Stoat").StatValues[0].currentValue = share * Find("Badger").StatValues[0].currentValue - 1;
        Hub._eolReward.UnlockRiflePermanent.Raise("Badger");
        // The Badger is his in both cases; the comparison decides only which of the two he
        // carries.
        Assert.Equal((true, expected), (Find("Badger").bought, rifles.storeData[rifles.currentEquippedIndex].name));
    }

    /// <summary>They are in view whenever he aims.</summary>
    [Fact]
    public void His_own_sleeves_are_those_of_his_armour_even_if_it_is_lent()
    {
        Start();
        // ToArray runs both steps at once. Left lazy, they would put on armour during the checks
        // and spoil the loan. Everyday comes last, so he wears it when Marine is lent to him.
        var arms = new[] { "Marine", "Everyday" }.Select(armour =>
        {
            Store("Armors").EquipProductFromOutside(armour);
            return Player.FpsArmRenderer!.Meshes[0];
        }).ToArray();
        Player.EquipTemporaryArmor("Marine", 30);
        // If both had the same sleeves, the next check would pass without the loan having changed
        // anything.
        Assert.NotSame(arms[0], arms[1]);
        Assert.Same(arms[0], Player.FpsArmRenderer!.Meshes[0]);
    }

    [Fact]
    public void A_mission_for_rifles_offers_a_better_one_for_a_video()
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        Real(level: "Rooftops2");
        Loop.Advance(4);
        GManager.instance.SC_CurrentRealIndex(18);      // the second time that he comes here
        var (offer, card) = (Scenes.Only<FreeGunOffer>()!, Scenes.Only<StartWeaponCard>()!);
        Click(GManager.instance.charMenuButton.Press);
        Click(offer.Way.Get<Button>()!);
        // Reports the video as watched without playing one.
        Scenes.Named("free rifle")!.GetBelow<BWK_AdIntegration>()!.RVSuccess();
        Frame(2);
        Press(Key.Enter);
        Assert.False(offer.Way.Active);
        Press(Key.Escape);
        // The card shows what a product is Called, while the store is asked for its name, so the
        // two texts differ in kind.
        Assert.Equal((false, "Otter", "M4 CQBR"), (offer.Way.Active, card.Name.Value, Store("Rifles").storeData[Store("Rifles").currentEquippedIndex].name));
        Assert.Null(Scenes.Named("free rifle"));
    }

    [Fact]
    public void Pictures_of_armour_show_the_face_that_he_wears()
    {
        Real();
        Loop.Advance(4);
        var faces = new List<string?>();
        foreach (var skin in (string[])["Pell Anderby", "Rookie"])
        {
            Store("Skins").UnlockAndEquipProductFromOutside(skin);
            // Turned into text at once, so the next skin can't change what was noted for this one.
            faces.Add($"{Store("Armors").storeData[3].productImage!.Face}");
        }
        Assert.Equal(["outfits/skins/pell anderby", "outfits/skins/rookie"], faces);
    }

    [Fact]
    public void The_card_leads_nowhere_until_the_armoury_is_open()
    {
        Real();
        Loop.Advance(5);
        var (hub, card) = (GManager.instance, Scenes.Only<StartWeaponCard>()!);
        Assert.Equal((false, false), (card.Press.Interactable, card.Arrow.Active));
        hub.SC_CurrentRealIndex(2);
        hub.ChapterInfoAssignedEvent.Raise(2);
        // Hidden and shown again, so that the start screen opens anew at the level just set.
        hub._uiManager.StartScreen.Active = false;
        hub._uiManager.StartScreen.Active = true;
        Frame(3);
        Assert.Equal((true, true), (card.Press.Interactable, card.Arrow.Active));
    }

    /// <summary>He has paid for a gun on loan, and looks into the store during the mission.</summary>
    [Theory, InlineData("Stoat", 120), InlineData("Wolverine", 125)]
    public void A_lent_gun_only_gives_way_to_a_stronger_one(string chosen, int damage)
    {
        Real(level: "Rooftops2");
        Loop.Advance(4);
        var (hub, rifles) = (GManager.instance, Store("Rifles"));
        hub.LevelStart();
        Loop.Advance(1);
        var player = hub._playerManager;
        (player.forceNewDamage, player.forcedDamageByTempGun) = (true, 120);
        // The lent gun goes straight to the player with a damage of 120 and is not bought or
        // equipped in the store.
        player.EquipTemporaryGun(PlayerManager.PlayerGunType.Rifles, rifles.storeData.Find(rifle => rifle.name == "Raven")!.productDatas.ConvertAll(model => model.productTemplateName));
        Frame(5);
        Assert.Equal(120, player.CurrentWeaponOnFPSHand!.defaultDamage);
        hub.ReturnToHomeScreen(true);
        // The choice is made in the store while the mission waits behind the home screen, so the
        // loan is still in force.
        rifles.UnlockAndEquipProductFromOutside(chosen);
        Frame(5);
        // The Stoat doesn't beat the loan, so 120 stays in his hands; the Wolverine has 125 and
        // replaces it.
        Assert.Equal(damage, player.CurrentWeaponOnFPSHand!.defaultDamage);
        Assert.Equal(damage == 120, Scenes.All<Text>().Exists(text => text.Value.Contains("on loan")));         // he is told
    }

    [Fact]
    public void The_card_shows_what_he_has_on_loan()
    {
        Real(level: "Rooftops2");
        Loop.Advance(4);
        var (hub, card) = (GManager.instance, Scenes.Only<StartWeaponCard>()!);
        hub.LevelStart();
        Loop.Advance(1);
        // The offer is led by hand through the steps of a real one: available, set up, taken.
        // Which gun it chose is known only afterwards, from its productData.
        var offer = hub.temporaryGunOffer;
        offer.checkpointInterval = -1;
        Assert.True(offer.CheckAvailability());
        offer.OnInitialized();
        offer.SuccessTaken();
        hub.ReturnToHomeScreen(true);
        Loop.Advance(1);
        Assert.Equal((Store("Rifles").storeData.Find(rifle => rifle.name == offer.productData!.productName)!.Called, "<color=teal>On loan</color>"), (card.Name.Value, card.Level.Value));
    }

    /// <summary>Rooftops4 begins with a sniper rifle, though it is a mission for rifles.</summary>
    [Theory, InlineData("Rooftops1", "Rifles", "Marten, <color=amber>Better: Otter</color>", "Otter"), InlineData("Rooftops4", "Snipers", "Heron, LVL 1", "Heron")]
    public void The_card_shows_what_the_mission_begins_with_and_leads_to_a_better_one(string level, string type, string shown, string inView)
    {
        Real(level: level);
        Loop.Advance(4);
        GManager.instance.SC_CurrentRealIndex(20);
        GManager.instance._moneyController.Money.Value = 400;
        // The store isn't open yet, so inactive ones have to be searched too.
        var (card, store) = (Scenes.Only<StartWeaponCard>()!, Scenes.All<BWK_Store>(inactive: true).Single(store => store.storeType == type));
        // Fills the card again, and so has to come after the level and the money are set.
        card.Show();
        Assert.Equal(shown, $"{card.Name.Value}, {card.Level.Value}");
        Click(card.Get<Button>()!);
        Frame(30);
        // The click opens the store with a product already selected: the better Otter rather than
        // the Marten he has, or the Heron itself where the card names nothing better.
        Assert.Equal((true, inView), (store.productStats!.Object.ActiveInScene, store.storeData[store.currentSelectedIndex].Called));
    }
}
