namespace QuillmoorGames;

public sealed class LanguageConfig : Asset
{
    public List<Locale> Locales = [];
    public string DefaultLanguageCode = "en";

    /// <summary>For all languages that have none of their own. Without one, texts are written as they were drawn.</summary>
    public string DefaultFont = "";

    public IEnumerable<Locale> ActiveLocales => Locales.Where(locale => locale.Active);
    public Locale? GetLocale(string? code) => Locales.FirstOrDefault(locale => locale.Code == code);
    public Locale? GetLocaleByName(string name) => Locales.FirstOrDefault(locale => locale.Name == name);
}
