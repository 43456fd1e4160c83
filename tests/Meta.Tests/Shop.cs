/*
 * Builds a small store for the tests, with one shared button, a tile for each product and a panel
 * for upgrades, and lets a test act as the player. The constructor starts a run, fills the wallet
 * from the preferences, listens to store and panel, and only then initializes the store. With,
 * Look and Press return the shop, so steps can be chained. What the store announces gathers in
 * Heard until Told hands it out. Each payment is written to the preferences, so another Shop on
 * the same saves goes on with the same wallet.
 */
using Brindle.Meta;
using Brindle.Toolkit;
namespace Brindle.Tests;

/// <summary>
/// A store with a wallet that keeps what it is told, as the game's does. Products: 0 is the player's, 1 and 2 are sold for money, 3 for
/// money and gold, 4 for a video, 5 is only given away.
/// </summary>
sealed class Shop
{
    /// <summary>
    /// The position in this list is the index for Look and for the indexer. A stat is written as
    /// its value and what an upgrade adds, so "Power 10 + 2" goes from 10 to 12, while "Speed 5"
    /// has no step and stays.
    /// </summary>
    public const string Products = """
        { "BWK_StoreDataAll": { "AllStoreData": [
          { "name": "A", "bought": true, "startingUpgradePrice": 130, "StatValues": ["Power 10 + 2", "Speed 5"] },
          { "name": "B", "Price": 200, "canUpgradeWithRV": true, "StatValues": ["Power 20 + 2", "Speed 3"], "productDatas": ["models/b", "models/b held"] },
          { "name": "C", "Price": 500, "canBuyWithRV": true, "StatValues": ["Power 30 + 3", "Speed 5"] },
          { "name": "D", "Price": 300, "secondaryBuyCurrencies": "Gold 20", "secondaryUpgradeCurrencies": "Gold 20", "StatValues": ["Power 8 + 2", "Speed 9"] },
          { "name": "E", "RVOnly": true, "StatValues": ["Power 40 + 4", "Speed 5"] },
          { "name": "F", "storeOnly": true, "UnlockLevel": 3, "StatValues": ["Power 50 + 5", "Speed 5"] },
        ] } }
        """;

    /// <summary>
    /// Store and panel name the same asset as Money, so both spend from one wallet. Names and
    /// current values of the stats share texts 1 and 2, so only what was written last can be read
    /// there.
    /// </summary>
    const string Scene = """
        { "Store": {
          "BWK_Store": {
            "storeType": "Toys", "storeDataPack": "Pack", "Money": "Wallet/Money", "SecondaryCurrencies": ["Wallet/Gold"], "storeButtonTemplate": "tile", "storeButtonParent": "Tiles",
            "spawnByAddress": true, "productStats": "Panel", "productUpgrade": "Panel", "centralInteractionButton": "Act",
            "buyText": "Act/Buy", "equipText": "Act/Equip", "upgradeText": "Act/Upgrade", "maxText": "Act/Max", "lockImage": "Act/Lock", "StoreOnlyImage": "Act/Gift", "RVImage": "Act/Video", "productPriceText": "Act/Price",
            "centralButtonBuySprite": {}, "centralButtonEquipSprite": {}, "centralButtonUpgradeSprite": {}, "centralButtonMaxSprite": {}, "centralButtonLockSprite": {}, "centralButtonTooDearSprite": {},
          },
          "children": {
            "Tiles": {}, "Act": { "button": {}, "image": {}, "children": { "Buy": {}, "Equip": {}, "Upgrade": {}, "Max": {}, "Lock": {}, "Gift": {}, "Video": {}, "Price": { "text": {} } } },
            "Panel": {
              "BWK_StoreProductUpgrade": { "store": "@Store", "Money": "Wallet/Money" },
              "BWK_StoreProductStats": { "productUpgrade": "", "valueNameTexts": ["@1", "@2"], "currentValueTexts": ["@1", "@2"], "valueChangeTexts": ["@3", "@4"] },
              "children": { "1": { "text": {} }, "2": { "text": {} }, "3": { "text": {} }, "4": { "text": {} } },
            },
          },
        } }
        """;

    public BWK_Store Store { get; }
    public readonly List<string> Heard = [];

    /// <summary>An empty folder for saved state. The run before may still have something to write.</summary>
    public static string Saves()
    {
        // The order matters: if the folder were emptied first, what is written on quitting would
        // land in it.
        if (Loop.Running) Loop.Quit();
        return Play.Folder("saves-of-test");
    }

    /// <summary>
    /// The scene parameter is put in front of the "storeType" property, so it must be whole
    /// properties with a comma after the last. The setUp callback runs before OnInitialized, in
    /// time to change settings that are read there.
    /// </summary>
    public Shop(string? saves = null, string products = Products, Action<BWK_Store>? setUp = null, string scene = "")
    {
        Play.Start(Scene.Replace("\"storeType\"", scene + "\"storeType\""), saves, ("assets/Pack", products), ("assets/Wallet/Money", """{ "BWKIntVariables": {} }"""), ("assets/Wallet/Gold", """{ "BWKIntVariables": {} }"""),
            ("templates/tile", """{ "button": {}, "image": {}, "BWK_StoreButton": { "selfButton": "", "productImage": "" } }"""));
        Play.Frame();
        Store = Scenes.Only<BWK_Store>()!;
        (Money.Value, Gold.Value) = (Preferences.GetInt("Money"), Preferences.GetInt("Gold"));
        // Purchases are announced by the store and upgrades by the panel, so both are heard. For
        // gold only Keep is attached: it saves the amounts as they stand and takes nothing off.
        Store.ProductBought += Pay;
        Panel.ProductUpgraded += Pay;
        Store.SecondaryCurrenciesPaid += Keep;
        Store.TryWatchRV += name => Heard.Add(name);
        Panel.TryWatchRV += name => Heard.Add(name);
        Store.NotEnoughMoney += () => Heard.Add("too dear");
        Panel.NotEnoughMoney += () => Heard.Add("too dear");
        Store.NotEnoughSecondaryCurrency += Heard.Add;
        setUp?.Invoke(Store);
        Store.OnInitialized();
    }

    public BWKIntVariables Money => Store.Money;
    public BWKIntVariables Gold => Store.SecondaryCurrencies[0];
    public BWK_StoreProductUpgrade Panel => Store.productUpgrade!;
    public BWK_StoreData this[int index] => Store.storeData[index];
    /// <summary>
    /// The names are single letters joined in the order of the list, so "AB" means that the first
    /// two are owned.
    /// </summary>
    public string Owned => string.Concat(Store.storeData.Where(product => product.bought).Select(product => product.name));
    public string InUse => string.Concat(Store.storeData.Where(product => product.equipped).Select(product => product.name));

    /// <summary>What the shared button offers, and whether it looks as if he can't pay.</summary>
    public string Offer => string.Join(' ', Button.Children.Where(part => part.Active).Select(part => part.Get<Text>() is { } text ? text.Value : part.Name)) + (Button.Get<Image>()!.Sprite == Store.centralButtonTooDearSprite ? " Quiet" : "");
    SceneObject Button => Store.centralInteractionButton!.Object;

    /// <summary>
    /// The amounts are saved at once, so they also hold for the next Shop on these saves.
    /// </summary>
    public Shop With(int money, int gold = 0)
    {
        (Money.Value, Gold.Value) = (money, gold);
        Keep();
        return this;
    }

    /// <summary>
    /// The change is added as it comes, so a price arrives as a negative number.
    /// </summary>
    void Pay(int change)
    {
        Money.Value += change;
        Keep();
    }

    void Keep()
    {
        Preferences.SetInt("Money", Money.Value);
        Preferences.SetInt("Gold", Gold.Value);
    }

    // ---- What players do

    public Shop Look(int index)
    {
        Store.buttons[index].selfButton.Click();
        return this;
    }

    /// <summary>After a look at what the button says now.</summary>
    public Shop Press()
    {
        Loop.Advance(.5);
        return PressAtOnce();
    }

    /// <summary>
    /// Without the wait, a test can press again before the button has had time to change.
    /// </summary>
    public Shop PressAtOnce()
    {
        Store.centralInteractionButton!.Click();
        return this;
    }

    /// <summary>
    /// Emptying the list means that each check sees only what came since the last one.
    /// </summary>
    public string Told()
    {
        var told = string.Join(", ", Heard);
        Heard.Clear();
        return told;
    }
}
