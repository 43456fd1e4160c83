using System.Security.Cryptography;
namespace QuillmoorGames;

/// <summary>Reads sheets of texts. The first row names the languages in English; the first cell of each other row is a key.</summary>
public static class DataUtility
{
    /// <summary>Adds a sheet's texts to a table. What is wrong with it is told and left out; false if there is no such sheet.</summary>
    public static bool Parse(string path, char separator, bool onlyActiveLanguages, Dictionary<string, Dictionary<string, string>> table)
    {
        if (!File.Exists(path))
        {
            Log.Error($"There is no sheet {path}");
            return false;
        }
        var locales = (onlyActiveLanguages ? Polyglot.Config?.ActiveLocales : Polyglot.Config?.Locales)?.ToList() ?? [];
        var columns = new Dictionary<int, string>();         // language codes
        foreach (var cells in File.ReadLines(path).Select(line => line.Split(separator)))
            if (columns.Count == 0) columns = ReadTitles(cells, locales);
            else if (!table.TryAdd(cells[0], columns.Where(column => column.Key < cells.Length).ToDictionary(column => column.Value, column => cells[column.Key]))) Log.Error($"{cells[0]} key not unique.");
        return true;
    }

    static Dictionary<int, string> ReadTitles(string[] cells, List<Locale> locales)
    {
        var columns = new Dictionary<int, string>();
        for (var i = 1; i < cells.Length; i++)
            if (locales.Find(locale => locale.Name == cells[i]) is not { } locale) Log.Error($"{cells[i]} title is not a valid language.");
            else if (columns.ContainsValue(locale.Code)) Log.Error($"{cells[i]} title not unique.");
            else columns[i] = locale.Code;
        return columns;
    }

    /// <summary>Of a file's bytes, in 32 digits; empty if it can't be read.</summary>
    public static string Md5(string path)
    {
        try { return Convert.ToHexStringLower(MD5.HashData(File.ReadAllBytes(path))); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return ""; }
    }
}
