/*
 * Imports translators' sheets into texts, and takes the import back if a text or a language that
 * was there before is gone. Sync compares the texts from before and after; Folder says where the
 * sheets lie.
 */
using QuillmoorGames;
namespace Brindle.Meta;

/// <summary>Brings translators' sheets into the game. They are files also where the tables come from an address.</summary>
public sealed class LanguageSheetReader : Asset, ISheetReader
{
    public RawDataStore texts;

    static string Folder => Directory.Exists(ReadGoogleSheets.Address) ? ReadGoogleSheets.Address : "tables";

    public bool Sync()
    {
        var before = texts.Data;
        if (!texts.Import(Folder)) return false;
        // This query reads texts.Data each time it is gone through, so the old texts may be put
        // back only after the message is built. If 'Play' had en and de and now has only en, it
        // gives 'Play' (de).
        var lost = from text in before
                   from language in text.Value.Keys
                   where texts.Data.GetValueOrDefault(text.Key)?.ContainsKey(language) != true
                   select $"'{text.Key}' ({language})";
        if (lost.Any())
        {
            Log.Error($"{texts.importPaths} has no text for {string.Join(", ", lost)}. What isn't needed any more has to go from content/assets/{texts.Path}.json first.");
            texts.Data = before;
            return false;
        }
        ReadGoogleSheets.SetDirty(texts);
        return true;
    }

    public void OpenGoogleSheetFile() => App.OpenPage(System.IO.Path.GetFullPath(Folder));
}
