namespace QuillmoorGames;

/// <summary>Texts that translators deliver as sheets: a row for each key, a column for each language.</summary>
public sealed class RawDataStore : BaseDataStore
{
    /// <summary>The sheets, with commas between them.</summary>
    public string importPaths = "";

    /// <summary>Takes over all sheets, which lie in a folder; or nothing, if one of them can't be read.</summary>
    public bool Import(string folder = "")
    {
        var texts = new Dictionary<string, Dictionary<string, string>>();
        var paths = importPaths.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (paths.Length == 0 || !paths.All(path => DataUtility.Parse(System.IO.Path.Combine(folder, path), '\t', false, texts))) return false;
        Data = texts;
        return true;
    }

    public void Delete() => Data = [];
}
