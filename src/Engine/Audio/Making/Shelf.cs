using System.Security.Cryptography;
using System.Text;
namespace Brindle.Audio;

/// <summary>Keeps finished clips in the data folder, each under the hash of what it was made from. A new build starts afresh.</summary>
static class Shelf
{
    static readonly string build = typeof(Shelf).Module.ModuleVersionId.ToString("n")[..8];

    public static Clip Get(SoundEffect recipe, string which, Func<Clip> render)
    {
        if (App.DataFolder is not { } folder) return render();
        var path = Path.Combine(folder, "sounds", build, Name(recipe, which));
        if (Read(path) is { } kept) return kept;
        var clip = render();
        Write(path, clip);
        return clip;
    }

    static Clip? Read(string path)
    {
        try { return File.Exists(path) ? Clip.FromWave(File.ReadAllBytes(path)) : null; }
        catch (IOException) { return null; }
    }

    /// <summary>A full or locked disk costs time at the next start, nothing else.</summary>
    static void Write(string path, Clip clip)
    {
        try
        {
            var (draft, own) = (path + Path.GetRandomFileName(), new DirectoryInfo(Path.GetDirectoryName(path)!));
            if (!own.Exists)
            {
                own.Create();
                Tidy(own);
            }
            File.WriteAllBytes(draft, clip.ToWave());
            File.Move(draft, path, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }
    }

    /// <summary>Throws away what other builds made, unless one of them may still be running.</summary>
    static void Tidy(DirectoryInfo own)
    {
        foreach (var other in own.Parent!.EnumerateDirectories())
            if (other.Name != own.Name && other.LastWriteTimeUtc < DateTime.UtcNow.AddDays(-1)) other.Delete(recursive: true);
    }

    static string Name(SoundEffect recipe, string which)
    {
        var text = new StringBuilder(which);
        Describe(recipe, text);
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())))[..32] + ".wav";
    }

    /// <summary>Everything that content set, so that any change of it gives another name.</summary>
    static void Describe(object? value, StringBuilder text)
    {
        switch (value)
        {
            case SoundEffect or SoundSpace or Layer:
                foreach (var field in value.GetType().GetFields()) Describe(field.GetValue(value), text);
                break;
            case Array list:
                foreach (var item in list) Describe(item, text);
                break;
            default: text.Append('|').Append(value); break;
        }
    }
}
