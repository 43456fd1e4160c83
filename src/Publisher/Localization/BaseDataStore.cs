namespace QuillmoorGames;

/// <summary>Texts by their keys, each by language: { "OK": { "en": "OK", "de": "Gut" } }</summary>
public class BaseDataStore : Asset
{
    public Dictionary<string, Dictionary<string, string>> Data = [];
}
