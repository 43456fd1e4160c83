/*
 * Reads the tables of a store, checks that rows and products match by name in both directions, and
 * builds each product's values for each variant. The store isn't changed until all tables have
 * passed. From there the order counts: missing stats are filled in, variants are built, and the
 * first is put in force.
 */
namespace Brindle.Meta;

/// <summary>Fills a store's variants from tables: prices, levels and stats, one table for each variant.</summary>
public sealed class BWK_StoreRemoteDataReader : Asset, ISheetReader
{
    public List<SheetInfo> SheetInfos = [];
    public BWK_StoreDataAll StoreDataAll;

    public bool Sync()
    {
        var variants = new List<List<BWK_StoreItemConfig>>();
        // Goes through the sheets in order and stops at the first failure, so the rows at an index
        // belong to the sheet at the same index, as the Zip below needs.
        if (!SheetInfos.TrueForAll(sheet => ReadGoogleSheets.FillData<BWK_StoreItemConfig>(sheet.sheetId, sheet.gridId, variants.Add))) return false;
        var products = StoreDataAll.AllStoreData;
        foreach (var (sheet, rows) in SheetInfos.Zip(variants))
        {
            // Without a row a product would cost nothing and do nothing; a row without a product would go unnoticed.
            var missing = products.Find(product => !rows.Exists(row => row.ProductName == product.name));
            var unknown = rows.Find(row => !products.Exists(product => product.name == row.ProductName));
            if (missing != null) Log.Error($"{sheet.sheetId}/{sheet.gridId}: there is no row for '{missing.name}'.");
            if (unknown != null) Log.Error($"{sheet.sheetId}/{sheet.gridId}: content/assets/{StoreDataAll.Path}.json has no product '{unknown.ProductName}'.");
            if (missing != null || unknown != null) return false;
        }
        // For takes the list of stats from the product, so a product without any needs them before
        // its variants are built.
        foreach (var added in products.Where(product => product.StatValues.Count == 0)) added.StatValues = products[0].StatValues.ConvertAll(stat => stat.Copy());
        // A product with two rows in a table takes the last. There is at least one, since the loop
        // above ends the sync if a row is missing.
        StoreDataAll.possibleProductDatas = products.ConvertAll(product => new PossibleProductData
        {
            ProductName = product.name,
            PossibleProductValuesList = variants.ConvertAll(rows => rows.FindLast(row => row.ProductName == product.name)!.For(product)),
        });
        StoreDataAll.AssignABTestValue(0);              // products stand there as in the first table
        // One table leaves nothing to choose between. The list is emptied only now because the
        // assignment above comes first.
        if (variants.Count == 1) StoreDataAll.possibleProductDatas = [];
        ReadGoogleSheets.SetDirty(StoreDataAll);
        return true;
    }

    public void OpenGoogleSheetFile() => SheetInfos.FirstOrDefault()?.Open();
}

/// <summary>All stores at once.</summary>
public sealed class BWK_StoreRemoteDataReaderAllSync : Asset
{
    public bool SyncAutomaticallyBeforeBuildStart;
    public List<BWK_StoreRemoteDataReader> AllRemoteSyncData = [];

    /// <summary>
    /// Counts as success when the switch is off. Otherwise the first store that fails ends the run,
    /// and those before it keep their new values.
    /// </summary>
    public bool AutoSync() => !SyncAutomaticallyBeforeBuildStart || SyncAllManuel();
    public bool SyncAllManuel() => AllRemoteSyncData.TrueForAll(reader => reader.Sync());
    public void OpenGoogleSheetFile() => AllRemoteSyncData.FirstOrDefault()?.OpenGoogleSheetFile();
}
