namespace QuillmoorGames;

/// <summary>Finds texts in a table. What isn't translated is there in the default language.</summary>
public sealed class BasicLocalizeHelper(BaseDataStore dataStore) : BaseLocalizeHelper
{
    public BaseDataStore DataStore => dataStore;

    protected override string? Find(string key) => dataStore.Data.GetValueOrDefault(key) is not { } texts ? null
        : texts.GetValueOrDefault(ActiveLanguage ?? "") ?? texts.GetValueOrDefault(Polyglot.Config?.DefaultLanguageCode ?? "");
}
