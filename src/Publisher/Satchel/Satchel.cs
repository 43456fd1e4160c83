/*
 * Keeps a count per item id in memory and writes it to a Hoard. Initialize opens the hoard and
 * fills the counts from the saved payload. AddItem, RemoveItem and SetOwnedQuantity all end in
 * Set, which limits the wanted count, stores it, saves if AutoSave is on and then raises one
 * event.
 */
namespace QuillmoorGames;

/// <summary>How many of each item the player owns. Before it is ready nothing is owned, and nothing changes.</summary>
[AddToLoggerConfig("Satchel")]
public sealed class Satchel : Module<Satchel, SatchelConfig, SatchelDebugger>
{
    const string InventoryKey = "inventory";

    readonly Dictionary<string, int> inventory = [];
    Func<HoardErrorHandler, Hoard> open = error => Hoard.Preferences("satchel", error);
    Hoard? hoard;

    /// <summary>With the item's id and by how many.</summary>
    public static EventList<string, int> ItemAdded = new(), ItemRemoved = new();

    [StartUp(Phase.BeforeFirstScene)]
    static void Inject()
    {
        StoreFormat.Declare(typeof(InventoryPayload));
        StoreFormat.Declare(typeof(InventoryEntry));
        Instance.SetUp();
    }

    /// <summary>Keeps what the player owns somewhere else than usual.</summary>
    public void Initialize(ISatchelDataStore dataStore)
    {
        // Must come before Initialize, which calls open to get the hoard.
        open = dataStore.GetHoard;
        Initialize();
    }

    protected override void Initialize(Action<InitializationResult> setResult)
    {
        hoard = open(error => Logger.Error($"Error loading satchel hoard: {error}"));
        // Entries whose id the config doesn't know are skipped, and as Save writes only what is in
        // memory, the next save leaves them out.
        foreach (var entry in hoard.Get(InventoryKey, new InventoryPayload()).items)
            if (Config!.itemDatabase.ContainsKey(entry.itemId))
            {
                Logger.Debug($"Load inventory entry: {entry.itemId} - {entry.quantity}");
                inventory[entry.itemId] = entry.quantity;
            }
        if (!Config!.AutoSave) GlobalEventsManager.Save.Subscribe(Save);
        setResult(InitializationResult.Initialized);
    }

    public static IReadOnlyDictionary<string, int> GetEntries() => Instance.inventory;
    public static int GetOwnedQuantity(string itemId) => Instance.inventory.GetValueOrDefault(itemId);
    public static bool HasItem(string itemId) => GetOwnedQuantity(itemId) > 0;
    public static bool IsMaxCapacity(string itemId) => Find(itemId) is { MaxQuantity: > 0 and var most } && GetOwnedQuantity(itemId) >= most;

    /// <summary>
    /// Null before the module is ready as well as for unknown ids, which is what makes Set do
    /// nothing in both cases.
    /// </summary>
    static Item? Find(string itemId) => Instance.Ready ? Config!.itemDatabase.GetValueOrDefault(itemId) : null;

    /// <summary>
    /// The sum is a long so that it can't wrap: 2,000,000,000 owned plus as many again is
    /// 4,000,000,000, which Set then limits.
    /// </summary>
    public static void AddItem(string itemId, int quantity) => Set(itemId, GetOwnedQuantity(itemId) + (long)quantity);
    /// <summary>
    /// The sign doesn't matter, 3 and -3 both take away three. Widening first matters, as Math.Abs
    /// throws for the lowest int.
    /// </summary>
    public static void RemoveItem(string itemId, int quantity) => Set(itemId, GetOwnedQuantity(itemId) - Math.Abs((long)quantity));
    public static void SetOwnedQuantity(string itemId, int quantity) => Set(itemId, quantity);

    /// <summary>Nobody owns less than nothing, or gets more than an item allows.</summary>
    static void Set(string itemId, long wanted)
    {
        if (Find(itemId) is not { } item) return;
        var owned = GetOwnedQuantity(itemId);
        // Whoever already owns more than the limit keeps it: with 12 owned and a limit of 10,
        // adding 1 stays at 12, and removing 1 gives 11.
        var quantity = (int)Math.Clamp(wanted, 0, item.MaxQuantity > 0 ? Math.Max(item.MaxQuantity, owned) : int.MaxValue);
        if (quantity == owned) return;
        Instance.inventory[itemId] = quantity;
        if (Config!.AutoSave) Instance.Save();
        // Listeners get the real change, not the wanted one: with 8 owned and a limit of 10,
        // adding 5 raises 2.
        if (quantity > owned) ItemAdded.Raise(itemId, quantity - owned);
        else ItemRemoved.Raise(itemId, owned - quantity);
    }

    void Save()
    {
        hoard!.Set(InventoryKey, new InventoryPayload { items = [.. inventory.Select(entry => new InventoryEntry { itemId = entry.Key, quantity = entry.Value })] });
        hoard.Save();
    }
}
