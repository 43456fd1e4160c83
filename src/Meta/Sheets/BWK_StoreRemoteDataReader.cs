namespace Brindle.Meta;

/// <summary>Fills a store's variants from tables: prices, levels and stats, one table for each variant.</summary>
public sealed class BWK_StoreRemoteDataReader : Asset, ISheetReader
{
    public List<SheetInfo> SheetInfos = [];
    public BWK_StoreDataAll StoreDataAll;

    public bool Sync()
    {
        var variants = new List<List<BWK_StoreItemConfig>>();
        if (!SheetInfos.TrueForAll(sheet => ReadGoogleSheets.FillData<BWK_StoreItemConfig>(sheet.sheetId, sheet.gridId, variants.Add))) return false;
        var products = StoreDataAll.AllStoreData;
        foreach (var (sheet, rows) in SheetInfos.Zip(variants))
            foreach (var product in products)
                if (!rows.Exists(row => row.ProductName == product.name))
                {
                    Log.Error($"{sheet.sheetId}/{sheet.gridId}: there is no row for '{product.name}'.");       // it would cost nothing and do nothing
                    return false;
                }
        StoreDataAll.possibleProductDatas = products.ConvertAll(product => new PossibleProductData
        {
            ProductName = product.name,
            PossibleProductValuesList = variants.ConvertAll(rows => rows.FindLast(row => row.ProductName == product.name)!.For(product)),
        });
        StoreDataAll.AssignABTestValue(0);              // products stand there as in the first table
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

    public bool AutoSync() => !SyncAutomaticallyBeforeBuildStart || SyncAllManuel();
    public bool SyncAllManuel() => AllRemoteSyncData.TrueForAll(reader => reader.Sync());
    public void OpenGoogleSheetFile() => AllRemoteSyncData.FirstOrDefault()?.OpenGoogleSheetFile();
}
