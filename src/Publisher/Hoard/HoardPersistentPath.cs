namespace QuillmoorGames;

/// <summary>Keeps its blob in a file of its own.</summary>
sealed class HoardPersistentPath(string id, HoardErrorHandler? errorCallback, bool autoSave)
    : Hoard(id, errorCallback, autoSave, Read(HoardUtils.GetPersistentPath(id)))
{
    static byte[] Read(string? path)
    {
        Log.Say($"{path}");
        return HoardUtils.ReadFromDisk(path);
    }

    /// <summary>The new file takes the old one's place in one step, so that a crash can't cost both.</summary>
    private protected override void Write(byte[] blob)
    {
        if (HoardUtils.GetPersistentPath(Id) is not { } path) return;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            using (var file = File.Create(path + ".new"))
            {
                file.Write(blob);
                file.Flush(flushToDisk: true);
            }
            File.Move(path + ".new", path, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"HoardPersistentPath.Save() operation raised an error. {e.Message}");
        }
    }
}
