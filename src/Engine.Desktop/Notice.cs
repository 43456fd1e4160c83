using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
namespace Brindle.Desktop;

/// <summary>What the program has to say outside its window: on the terminal, or in a box of the system's where Windows has none for it.</summary>
public static partial class Notice
{
    const int Warning = 0x30, Information = 0x40, BeforeAll = 0x50000;          // else a game that fills the screen hides it
    const int Lines = 30;                                                       // a box with more would be higher than some screens

    /// <summary>Whether there is somebody who can close a box.</summary>
    public static bool Attended = Environment.UserInteractive;

    /// <summary>Why there is no game.</summary>
    public static void Show(string text)
    {
        Console.Error.WriteLine(text);
        if (Console.OpenStandardError() != Stream.Null) return;
        if (Journal.Place is { } log) text += $"\n\nWhat happened is written in\n{log}";
        ShowBox(text, Warning);
    }

    /// <summary>What the program was started for.</summary>
    public static void Answer(string text)
    {
        Console.WriteLine(text);
        if (Console.OpenStandardOutput() == Stream.Null) ShowBox(text, Information);
    }

    static void ShowBox(string text, int kind)
    {
        if (!OperatingSystem.IsWindows() || !Attended) return;
        var lines = Columns().Replace(text, " – ").Split('\n');                 // its letters aren't of one width
        ShowBox(0, string.Join('\n', lines.Length > Lines ? [.. lines[..Lines], "..."] : lines), App.Name, kind | BeforeAll);
    }

    [GeneratedRegex(@"(?<=\S) {2,}")]
    private static partial Regex Columns();

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowBox(nint owner, string text, string title, int kind);
}
