/*
 * Answers lookups in one language: Change settles which, LoadData may fetch its texts, and Get and
 * TryGet ask the subclass's Find.
 */
using System.Diagnostics.CodeAnalysis;
namespace QuillmoorGames;

/// <summary>A source of texts that follows the player's language.</summary>
public abstract class BaseLocalizeHelper : ILocalizeHelper
{
    public string? ActiveLanguage { get; private set; }

    protected abstract string? Find(string key);
    protected virtual void LoadData(string code) { }

    /// <summary>Takes the default language instead of one that isn't offered.</summary>
    public void Change(string code)
    {
        // Nothing happens for the language already in use, or while Polyglot has no config.
        if (code == ActiveLanguage || Polyglot.Config is not { } config) return;
        if (!config.ActiveLocales.Any(locale => locale.Code == code))
        {
            this.Warn($"Selected Language {code} is not among active locales, resetting to default {config.DefaultLanguageCode}.");
            code = config.DefaultLanguageCode;
        }
        // Comes before ActiveLanguage is set, so if loading throws, the former language stays
        // named.
        LoadData(code);
        ActiveLanguage = code;
    }

    public string Get(string key, string otherwise) => Find(key) ?? otherwise;
    public bool TryGet(string key, [NotNullWhen(true)] out string? text) => (text = Find(key)) != null;
}
