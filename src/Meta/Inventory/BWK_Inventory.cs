/*
 * Keeps the player's items in a dictionary by name and saves them as JSON in the preferences.
 * Initialize must run first, from OnRead or by hand: until then items is null, changes do nothing
 * and questions get empty answers. Methods that change something alter the entry or its item,
 * raise their event if they have one, and end in Changed, which logs and saves as the config says.
 * Quantities belong to the entries, but stat values live in the BWK_Item that the database hands
 * out.
 */
using System.Diagnostics;
using System.Text.Json;
namespace Brindle.Meta;

/// <summary>How many of each item the player has. Items that the database doesn't know are ignored.</summary>
public sealed class BWK_Inventory : Asset
{
    /// <summary>
    /// An entry may stand at quantity 0. HasItem then says no, but GetEntries and GetItemNames
    /// still list it until Remove0QuantityItems runs.
    /// </summary>
    public sealed class ItemEntry(BWK_Item item)
    {
        public BWK_Item bwkItem => item;
        public int quantity { get; internal set; }
    }

    /// <summary>What was asked for; there may be no room for all of it.</summary>
    public static EventList<string, int> ItemAdded = new();

    /// <summary>What was really taken.</summary>
    public static EventList<string, int> ItemRemoved = new();
    public static EventList<string, string, float> StatChanged = new();

    /// <summary>Of the saved record in the preferences.</summary>
    public string InventoryKey = "BWK_Inventory";

    Dictionary<string, ItemEntry>? items;               // null until it is initialized

    /// <summary>
    /// Asked anew at each use; if no config is found, a new one with default values serves, so code
    /// here needs no null check.
    /// </summary>
    public static BWK_ItemDatabaseConfig Config => BWK_Utility.LoadConfig<BWK_ItemDatabaseConfig>() ?? new();

    protected override void OnRead()
    {
        if (Config.autoInitializeInventory) Initialize();
    }

    // ---- Coming and going

    public void AddItem(string itemName, int quantity)
    {
        if (items == null || Find(itemName) is not { } item) return;
        if (!items.TryGetValue(itemName, out var entry)) items[itemName] = entry = new(item);
        // A MaxQuantity of 0 or less means no limit of its own. With 8 in hand and a limit of 10,
        // adding 5 gives 13, which is cut to 10, while ItemAdded still reports 5. The sum is made
        // as a long so that it can't wrap round below 0.
        entry.quantity = (int)Math.Clamp((long)entry.quantity + quantity, 0, item.MaxQuantity > 0 ? item.MaxQuantity : int.MaxValue);
        ItemAdded.Raise(itemName, quantity);
        Changed($"Added {quantity} {item.Name} to the inventory");
    }

    public void RemoveItem(string itemName, int quantity)
    {
        if (Entry(itemName) is not { } entry) return;
        // The sign doesn't matter, which SetQuantity relies on: from 5 to 2 it passes -3, and
        // min(5, 3) takes 3 away. More than there is takes what there is. As a long, even the
        // lowest int has an absolute value.
        var removed = (int)Math.Min(entry.quantity, Math.Abs((long)quantity));
        entry.quantity -= removed;
        ItemRemoved.Raise(itemName, removed);
        Changed($"Removed {removed} {entry.bwkItem.Name} ({entry.quantity} remaining) from the inventory");
    }

    public void SetQuantity(string itemName, int quantity)
    {
        // A negative target ends at 0, because RemoveItem takes no more than there is. If the
        // quantity is right already, no event is raised and nothing is saved.
        var more = quantity - GetQuantity(itemName);
        if (more > 0) AddItem(itemName, more);
        else if (more < 0) RemoveItem(itemName, more);
    }

    public void ChangeStat(string itemName, string statKey, float value)
    {
        if (Stat(itemName, statKey) is not { } stat || !float.IsFinite(value)) return;          // which the record can't hold
        // This changes the item itself, so everyone who holds the same BWK_Item sees the new
        // value.
        stat.CurrentValue = value;
        StatChanged.Raise(itemName, statKey, value);
        Changed($"Changed {statKey} to {value} for {itemName}");
    }

    /// <summary>Forgets what the player no longer has any of.</summary>
    public void Remove0QuantityItems()
    {
        if (items == null) return;
        // A Dictionary allows Remove while it is being enumerated; adding here would throw. The
        // item's stats leave the record with its entry, since Save only writes entries.
        foreach (var (name, entry) in items)
            if (entry.quantity == 0) items.Remove(name);
        Changed("Removed all items with quantity 0");
    }

    /// <summary>
    /// Comes after the event, so listeners see the new state before it is saved. Without autoSave a
    /// change lives only in memory until someone calls Save.
    /// </summary>
    void Changed(string what)
    {
        if (Config.sendDebugLogs) Log.Say(what);
        if (Config.autoSave) Save();
    }

    // ---- Questions

    public int GetQuantity(string itemName) => Told("GetOwnedQuantity", itemName, Entry(itemName)?.quantity ?? 0);
    public bool HasItem(string itemName) => Told("HasItem", itemName, Entry(itemName) is { quantity: > 0 });
    /// <summary>
    /// False as well for an item without a limit, or without an entry.
    /// </summary>
    public bool IsMaxCapacity(string itemName) => Told("IsMaxCapacity", itemName, Entry(itemName) is { bwkItem.MaxQuantity: > 0 } entry && entry.quantity >= entry.bwkItem.MaxQuantity);
    public float GetAStatValue(string itemName, string statKey) => Stat(itemName, statKey)?.CurrentValue ?? 0;
    /// <summary>
    /// A live view, not a copy: adding a new item while going through it makes the enumeration
    /// throw. GetItemNames returns a list of its own.
    /// </summary>
    public IReadOnlyCollection<ItemEntry> GetEntries() => items?.Values ?? (IReadOnlyCollection<ItemEntry>)[];

    public List<string> GetItemNames() => [.. items?.Keys ?? (IEnumerable<string>)[]];
    public Dictionary<string, float> GetAllStatsValues(string itemName) => Entry(itemName)?.bwkItem.Stats.ToDictionary(stat => stat.Key, stat => stat.Value.CurrentValue) ?? [];
    /// <summary>
    /// Hands out the items' own Stats dictionaries. Writing to them bypasses StatChanged and the
    /// saving, which ChangeStat takes care of.
    /// </summary>
    public Dictionary<string, Dictionary<string, BWK_Item.Values>> GetItemsAndStats() => GetEntries().ToDictionary(entry => entry.bwkItem.Name, entry => entry.bwkItem.Stats);
    public static Sprite? GetItemSprite(string itemName) => Find(itemName)?.Icon;
    public static Sprite? GetStatSprite(string itemName, string statKey) => Find(itemName)?.Stats.GetValueOrDefault(statKey)?.Sprite;

    static T Told<T>(string question, string itemName, T answer)
    {
        if (Config.sendDebugLogs) Log.Say($"{question} {itemName}: {answer}");
        return answer;
    }

    ItemEntry? Entry(string itemName) => items?.GetValueOrDefault(itemName);
    BWK_Item.Values? Stat(string itemName, string statKey) => Entry(itemName)?.bwkItem.Stats.GetValueOrDefault(statKey);

    /// <summary>What there is to know about an item, whether the player has any or not.</summary>
    public static BWK_Item? Find(string itemName) => Config.itemDatabase.GetValueOrDefault(itemName);

    // ---- Saved state

    /// <summary>Reads what was saved; changes since then are lost.</summary>
    public void Initialize()
    {
        var begun = Stopwatch.GetTimestamp();
        // From here on Save may write, even if Read comes back empty.
        items = [];
        foreach (var saved in Read())
        {
            // Entries without a name or unknown to the database are skipped, and so don't appear
            // in the next save. If a name occurs twice, the later entry replaces the earlier.
            if (saved is not { itemName: { } name } || Find(name) is not { } item) continue;
            items[name] = new(item) { quantity = saved.quantity };
            foreach (var stat in saved.itemData?.Stats ?? [])
                if (stat is { key: { } key } && item.Stats.TryGetValue(key, out var values)) values.CurrentValue = stat.currentValue;
        }
        Took("initialized", begun);
    }

    List<ItemEntryData> Read()
    {
        // With nothing saved, "{}" gives a record whose items are null, which becomes an empty
        // list like any other missing content.
        var text = Preferences.GetText(InventoryKey, "{}");
        try { return JsonSerializer.Deserialize<InventorySaveFile>(text)?.items ?? []; }
        catch (Exception e) when (e is JsonException or ArgumentException)
        {
            Log.Error($"The inventory can't be read, and is kept as '{InventoryKey} unreadable': {e.Message}");
            // The inventory goes on empty, and the next Save replaces the record under its usual
            // key; this copy keeps the old text.
            Preferences.SetText($"{InventoryKey} unreadable", text);
            return [];
        }
    }

    /// <summary>Never before the saved record was read, which it would replace.</summary>
    public void Save()
    {
        if (items == null) return;
        var begun = Stopwatch.GetTimestamp();
        Preferences.SetText(InventoryKey, JsonSerializer.Serialize(new InventorySaveFile([.. items.Select(entry => Pack(entry.Key, entry.Value))])));
        Took("saved", begun);
    }

    void Took(string what, long begun)
    {
        if (Config.sendDebugLogs && Stopwatch.GetElapsedTime(begun) is var time) Log.Say($"Inventory {what} in {time.Milliseconds} ms, {time.Ticks} ticks with {items?.Count ?? 0} items");
    }

    /// <summary>
    /// Name, Description and MaxQuantity are written but not read back: Initialize takes only the
    /// quantity and the stat values, and the rest comes from the database.
    /// </summary>
    static ItemEntryData Pack(string name, ItemEntry entry) => new(name, entry.quantity, new("", null, entry.bwkItem.Name, entry.bwkItem.Description, entry.bwkItem.MaxQuantity,
        [.. entry.bwkItem.Stats.Select(stat => new StatEntry(stat.Key, stat.Value.CurrentValue))]));

    // The record, by the names that stand in it. ID and Icon are always empty.
    sealed record InventorySaveFile(List<ItemEntryData> items);
    /// <summary>
    /// The serializer uses these parameter names as keys. After a renaming, existing records would
    /// yield null or 0 for that value.
    /// </summary>
    sealed record ItemEntryData(string itemName, int quantity, ItemData? itemData);
    sealed record ItemData(string ID, object? Icon, string Name, string Description, int MaxQuantity, List<StatEntry>? Stats);
    sealed record StatEntry(string key, float currentValue);
}
