/*
 * Defines two assets whose Sync fills a list from a table, one record per row. FillData calls the
 * lambda before it returns, and only if the whole table is valid; on false the old list stays.
 */
namespace Brindle.Toolkit;

// Two small assets that are filled by tables, to copy from.

public enum UnlockType { Free, Coin, Ads, Gem }

/// <summary>
/// Fields are matched to columns by name, so rename both together.
/// </summary>
public sealed class CharacterConfig
{
    public string characterName = "";
    public Sprite? characterAvatar;
    public string hp = "", damage = "", unlockLevel = "";
    public UnlockType unlockType;
    public string unlockCost = "";
    /// <summary>
    /// One cell fills it, split at Determiner: 10;20;30 gives three costs.
    /// </summary>
    public List<int> upgradeCost = [];
}

public sealed class CharacterConfigList : Asset, ISheetReader
{
    public string sheetId = "", gridId = "";
    public List<CharacterConfig> characters = [];

    public bool Sync() => ReadGoogleSheets.FillData<CharacterConfig>(sheetId, gridId, rows =>
    {
        characters = rows;
        ReadGoogleSheets.SetDirty(this);
    });

    public void OpenGoogleSheetFile() => ReadGoogleSheets.OpenUrl(sheetId, gridId);
}

public sealed class ItemConfig
{
    public string name = "";
    public Sprite? avatar;
    public int damage, price;
    public UnlockType costType;
}

public sealed class ItemConfigList : Asset, ISheetReader
{
    public string sheetId = "", gridId = "";
    public List<ItemConfig> items = [];

    public bool Sync() => ReadGoogleSheets.FillData<ItemConfig>(sheetId, gridId, rows =>
    {
        // Replaces the list, so rows deleted from the table vanish here too.
        items = rows;
        ReadGoogleSheets.SetDirty(this);
    });

    public void OpenGoogleSheetFile() => ReadGoogleSheets.OpenUrl(sheetId, gridId);
}
