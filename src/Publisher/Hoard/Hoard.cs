namespace QuillmoorGames;

/// <summary>Values by name that are kept between runs, encrypted, as one blob. What is in memory is the truth until the next save.</summary>
public abstract class Hoard
{
    readonly string id;
    readonly HoardErrorHandler? errorCallback;
    readonly bool autoSave;
    readonly Dictionary<string, object?> storedValues = [];

    private protected Hoard(string id, HoardErrorHandler? errorCallback, bool autoSave, byte[] blob)
    {
        (this.id, this.errorCallback, this.autoSave) = (id, errorCallback, autoSave);
        if (blob.Length == 0) Log.Say("Hoard : No save file found. Creating new one.");
        else storedValues = FromDecryptedBytes(blob);
    }

    protected string Id => id;

    /// <summary>Opens a store that is one entry of the preferences.</summary>
    public static Hoard Preferences(string id, HoardErrorHandler? errorCallback = null, bool autoSave = false) =>
        new HoardPreferences(id, errorCallback, autoSave);

    /// <summary>Opens a store that has a file of its own.</summary>
    public static Hoard PersistentPath(string id, HoardErrorHandler? errorCallback = null, bool autoSave = false) =>
        new HoardPersistentPath(id, errorCallback, autoSave);

    internal IReadOnlyDictionary<string, object?> Values => storedValues;

    public bool Has(string key) => storedValues.ContainsKey(key);

    /// <summary>A value of another type than the one asked for is an error of whoever asks.</summary>
    public T Get<T>(string key, T otherwise = default!)
    {
        if (!Has(key)) return otherwise;
        var value = Get(key, typeof(T));
        return value == null && default(T) != null ? otherwise : (T)value!;
    }

    internal object? Get(string key, Type type)
    {
        if (storedValues[key] is Packed packed && type != typeof(object)) storedValues[key] = packed.Open(type);
        return storedValues[key];
    }

    public void Set<T>(string key, T value)
    {
        storedValues[key] = value;
        if (autoSave) Save();
    }

    public void Remove(string key) => storedValues.Remove(key);
    public void Clear() => storedValues.Clear();

    public void Save()
    {
        if (ToEncryptedBytes(storedValues) is { } blob) Write(blob);
    }

    private protected abstract void Write(byte[] blob);

    /// <summary>What can't be read stays where it is until the next save.</summary>
    Dictionary<string, object?> FromDecryptedBytes(byte[] blob)
    {
        try { return HoardUtils.Deserialize(Encryptor.Decrypt(blob)); }
        catch (Exception e)
        {
            Fail("deserialization", e);
            return [];
        }
    }

    byte[]? ToEncryptedBytes(Dictionary<string, object?> values)
    {
        try { return Encryptor.Encrypt(HoardUtils.Serialize(values)); }
        catch (Exception e)
        {
            Fail("serialization", e);
            return null;
        }
    }

    void Fail(string process, Exception error)
    {
        Log.Error($"Error raised at {process} process {error.Message}");
        errorCallback?.Invoke(HoardError.CorruptedFile);
    }
}
