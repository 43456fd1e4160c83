namespace Brindle.Toolkit;

/// <summary>Where a table is: its document and the page there.</summary>
public sealed class SheetInfo
{
    public string sheetId = "", gridId = "";

    public void Open() => ReadGoogleSheets.OpenUrl(sheetId, gridId);
}

/// <summary>An asset that a table fills.</summary>
public interface ISheetReader
{
    /// <summary>Takes over the whole table, or nothing if anything in it is wrong.</summary>
    bool Sync();
    void OpenGoogleSheetFile();
}
