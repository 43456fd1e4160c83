namespace QuillmoorGames;

static class HoardUtils
{
    public static byte[] Serialize(Dictionary<string, object?> map) => StoreWriter.Write(map);
    public static Dictionary<string, object?> Deserialize(byte[] plain) => StoreReader.Read(plain);

    /// <summary>Empty if there is no such file.</summary>
    public static byte[] ReadFromDisk(string? path) => File.Exists(path) ? File.ReadAllBytes(path) : [];

    /// <summary>Null where nothing is saved.</summary>
    public static string? GetPersistentPath(string id) => App.DataFolder is { } folder ? Path.Combine(folder, id + ".hoard") : null;
}
