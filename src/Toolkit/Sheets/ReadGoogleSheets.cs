using nietras.SeparatedValues;
namespace Brindle.Toolkit;

/// <summary>
/// Brings tables into assets: a row becomes a record, a column the field of its name. The first row has the names, the second is for
/// notes, and the first row without a first cell ends it. For those who make the game; it never runs while it is played.
/// </summary>
public static class ReadGoogleSheets
{
    /// <summary>Of the parts of a cell that fills a list.</summary>
    public const char Determiner = ';';

    static readonly HttpClient client = new() { Timeout = TimeSpan.FromSeconds(30), MaxResponseContentBufferSize = 1 << 23 };

    /// <summary>The folder with the tables, or the address of the service that has them.</summary>
    public static string Address { get; set; } = "tables";

    /// <summary>What was changed by tables and is to be saved.</summary>
    public static List<Asset> Changed { get; } = [];

    static bool Online => Address.StartsWith("http", StringComparison.OrdinalIgnoreCase);

    /// <summary>Hands over all records, before it returns; or none, and false, if anything is wrong with the table.</summary>
    public static bool FillData<T>(string sheetId, string gridId, Action<List<T>> filled) where T : class, new()
    {
        List<List<string>> table = [];
        if (!GetTable(sheetId, gridId, found => table = found)) return false;
        var name = $"{sheetId}/{gridId}";
        var rows = Rows(table);
        if (rows.Count == 0)
        {
            Log.Error($"{name}: the table is empty.");
            return false;
        }
        if (!Table.Check<T>(name, table[0])) return false;
        if (rows.FindIndex(row => row.Count > table[0].Count) is >= 0 and var longer)
        {
            Log.Error($"{name}, row {longer + 3}: there are more cells than columns. Numbers have a point, and a text with a comma stands between quotes.");
            return false;
        }
        var records = rows.Select((row, i) => Table.Read<T>(name, i + 3, table[0].Zip(row))).ToList();
        if (records.Contains(null)) return false;
        filled(records!);
        return true;
    }

    public static bool GetTable(string sheetId, string gridId, Action<List<List<string>>> found)
    {
        if (!LoadWebClient(sheetId, gridId, out var text)) return false;
        var table = SplitCsvGrid(text);
        // Some spreadsheets leave out the empty cells at the end of a row, but not the end of its line.
        if (!text.EndsWith('\n') && Rows(table) is [.., var last] rows && last == table[^1] && rows.Exists(row => row.Count > last.Count))
        {
            Log.Error($"{sheetId}/{gridId}, row {table.Count}: the table breaks off here.");
            return false;
        }
        found(table);
        return true;
    }

    static List<List<string>> Rows(List<List<string>> table) => [.. table.Skip(2).TakeWhile(row => row is [not "", ..])];

    static bool LoadWebClient(string sheetId, string gridId, out string text)
    {
        text = "";
        var place = Online ? $"{Address}/spreadsheet/ccc?key={sheetId}&usp=sharing&output=csv&id=KEY&gid={gridId}" : Path.Combine(Address, sheetId, gridId + ".csv");
        try
        {
            text = Online ? Download(place) : File.ReadAllText(place);
            return true;
        }
        catch (Exception e) when (e is IOException or HttpRequestException or TaskCanceledException or UnauthorizedAccessException or UriFormatException)
        {
            Log.Error($"{place}: {e.GetBaseException().Message}");      // which says what is wrong with a certificate
            return false;
        }
    }

    static string Download(string address)
    {
        using var answer = client.Send(new(HttpMethod.Get, address));
        using var text = new StreamReader(answer.EnsureSuccessStatusCode().Content.ReadAsStream());
        return text.ReadToEnd();
    }

    /// <summary>All rows with all their cells; quoted ones may hold commas and line ends.</summary>
    public static List<List<string>> SplitCsvGrid(string text)
    {
        using var reader = Sep.New(',').Reader(options => options with { HasHeader = false, Unescape = true, DisableColCountCheck = true }).FromText(text);
        var rows = new List<List<string>>();
        foreach (var row in reader)
        {
            var cells = new List<string>();
            for (var i = 0; i < row.ColCount; i++) cells.Add(row[i].ToString().Trim());
            rows.Add(cells);
        }
        return rows;
    }

    /// <summary>Opens the table where it is edited.</summary>
    public static void OpenUrl(string sheetId, string gridId) =>
        App.OpenPage(Online ? $"{Address}/spreadsheets/d/{sheetId}/edit#gid={gridId}" : Path.GetFullPath(Path.Combine(Address, sheetId, gridId + ".csv")));

    public static void SetDirty(Asset asset)
    {
        if (!Changed.Contains(asset)) Changed.Add(asset);
    }
}
