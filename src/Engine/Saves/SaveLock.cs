namespace Brindle;

/// <summary>Keeps a second program away from a folder of saves: each would undo what the other one writes.</summary>
public static class SaveLock
{
    const int Shared = unchecked((int)0x80070020);              // what Windows calls it
    static readonly int[] taken = [Shared, 11, 35];             // Linux, macOS

    static FileStream? held;

    /// <summary>Until this program ends, however that happens. False while another one has it. Where there can't be a lock, nothing can be saved either.</summary>
    public static bool Hold(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            held ??= new(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException e) when (taken.Contains(e.HResult)) { return false; }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }
        return true;
    }
}
