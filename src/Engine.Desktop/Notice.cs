using System.Runtime.InteropServices;
namespace Brindle.Desktop;

/// <summary>Tells the player why there is no game: on the terminal, or in a box of the system's where Windows has none for it.</summary>
static partial class Notice
{
    const int Warning = 0x30, BeforeAll = 0x50000;                // else a game that fills the screen hides it

    /// <summary>Whether there is somebody who can close a box.</summary>
    public static bool Attended = Environment.UserInteractive;

    public static void Show(string text)
    {
        Console.Error.WriteLine(text);
        if (!OperatingSystem.IsWindows() || !Attended || Console.OpenStandardError() != Stream.Null) return;
        if (Journal.Place is { } log) text += $"\n\nWhat happened is written in\n{log}";
        ShowBox(0, text, App.Name, Warning | BeforeAll);
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowBox(nint owner, string text, string title, int kind);
}
