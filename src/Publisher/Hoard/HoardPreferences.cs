namespace QuillmoorGames;

/// <summary>Keeps its blob as a text in the preferences.</summary>
sealed class HoardPreferences(string id, HoardErrorHandler? errorCallback, bool autoSave)
    : Hoard(id, errorCallback, autoSave, Read(id))
{
    /// <summary>Something that is no Base64 can't be decrypted either, and is reported as that.</summary>
    static byte[] Read(string id)
    {
        var text = Brindle.Preferences.GetText(id);
        var blob = new byte[text.Length];
        return Convert.TryFromBase64String(text, blob, out var length) ? blob[..length] : [0];
    }

    private protected override void Write(byte[] blob)
    {
        Brindle.Preferences.SetText(Id, Convert.ToBase64String(blob));
        Brindle.Preferences.Flush();
    }
}
