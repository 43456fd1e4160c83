using System.Runtime.InteropServices;
namespace QuillmoorGames;

/// <summary>The language that the player's system speaks. The class library isn't asked, since the game runs without its cultures.</summary>
static class SystemLanguage
{
    static readonly string[] variables = ["LC_ALL", "LC_MESSAGES", "LANG"];

    /// <summary>Two letters, such as "de"; null where the system doesn't tell.</summary>
    public static string? Code =>
        variables.Select(Environment.GetEnvironmentVariable).Append(FromWindows()).FirstOrDefault(name => !string.IsNullOrEmpty(name))?.Split('_', '.', '-')[0];

    static string? FromWindows()
    {
        if (!OperatingSystem.IsWindows()) return null;
        var name = new char[85];
        return new(name, 0, Math.Max(GetUserDefaultLocaleName(name, name.Length) - 1, 0));
    }

    /// <summary>Returns the length with the closing zero.</summary>
    [DllImport("kernel32", CharSet = CharSet.Unicode)]
    static extern int GetUserDefaultLocaleName([Out] char[] name, int size);
}
