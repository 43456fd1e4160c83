namespace Brindle.Meta;

/// <summary>All items that there are: content/assets/Config/ItemDatabaseConfig.json.</summary>
public sealed class BWK_ItemDatabaseConfig : BWK_Config
{
    /// <summary>Saves every change at once; otherwise somebody calls <see cref="BWK_Inventory.Save"/>.</summary>
    public bool autoSave = true;

    /// <summary>The inventory reads what was saved by itself.</summary>
    public bool autoInitializeInventory = true;

    /// <summary>Logs what comes and goes, and what is asked.</summary>
    public bool sendDebugLogs;
    public Dictionary<string, BWK_Item> itemDatabase = [];
}
