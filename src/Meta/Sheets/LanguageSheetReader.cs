using QuillmoorGames;
namespace Brindle.Meta;

/// <summary>Brings translators' sheets into the game. They are files also where the tables come from an address.</summary>
public sealed class LanguageSheetReader : Asset, ISheetReader
{
    public RawDataStore texts;

    static string Folder => Directory.Exists(ReadGoogleSheets.Address) ? ReadGoogleSheets.Address : "tables";

    public bool Sync()
    {
        if (!texts.Import(Folder)) return false;
        ReadGoogleSheets.SetDirty(texts);
        return true;
    }

    public void OpenGoogleSheetFile() => App.OpenPage(System.IO.Path.GetFullPath(Folder));
}
