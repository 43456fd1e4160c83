namespace QuillmoorGames;

/// <summary>Reads the game's texts from content/languages, one file for each language with lines such as: Title = Hello</summary>
sealed class DefaultLocalizeService : BaseLocalizeHelper, ILocalizeService
{
    readonly Dictionary<string, string> translations = [];

    protected override string? Find(string key) => translations.GetValueOrDefault(key);

    public void InvokeLanguageChangeWhenReady() => Polyglot.InvokeLanguageChange();

    protected override void LoadData(string code)
    {
        translations.Clear();
        foreach (var line in Content.ReadLines($"languages/{code}.txt") ?? [])
        {
            if (line.Split('=', 2, StringSplitOptions.TrimEntries) is not [not "" and var key, var text]) continue;
            if (text == "") this.Warn($"Empty translation: {line}");
            else translations[key] = text;
        }
    }
}
