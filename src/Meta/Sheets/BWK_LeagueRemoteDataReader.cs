/*
 * Replaces the whole list of the rivals' names with the Name of each row, in table order, inside
 * the callback that gets the rows, so the old names stay if none are handed over.
 */
namespace Brindle.Meta;

public sealed class LeagueItemConfig
{
    public string Order = "", Name = "";
    public int FlagIndex;
}

/// <summary>Fills the names of the league's rivals from a table.</summary>
public sealed class BWK_LeagueRemoteDataReader : Asset, ISheetReader
{
    public string sheetId = "", gridId = "";
    public BWK_LeagueRivals Rivals;

    public bool Sync() => ReadGoogleSheets.FillData<LeagueItemConfig>(sheetId, gridId, rows =>
    {
        Rivals.Names = [.. rows.Select(row => row.Name)];
        ReadGoogleSheets.SetDirty(Rivals);
    });

    public void OpenGoogleSheetFile() => ReadGoogleSheets.OpenUrl(sheetId, gridId);
}
