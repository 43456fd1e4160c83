namespace QuillmoorGames;

/// <summary>Where the game's own texts come from. Loading a language may take it some time.</summary>
public interface ILocalizeService : ILocalizeHelper
{
    /// <summary>Calls <see cref="Polyglot.InvokeLanguageChange"/> once the new texts are there.</summary>
    void InvokeLanguageChangeWhenReady();
}
