using System.Runtime.InteropServices;
namespace Brindle.Desktop;

/// <summary>Keeps all that the game says in a file beside its saves, and what it said in the run before in log.old.txt. The terminal gets what somebody would want to know.</summary>
static class Journal
{
    /// <summary>Null where there is none.</summary>
    public static string? Place { get; private set; }

    public static void Open()
    {
        var path = Path.Combine(Setup.SystemSaves, "log.txt");
        var file = Create(path);
        Log.Detail = text => Write(file, text);
        Log.Out = text =>
        {
            Write(Console.Out, text);
            Write(file, text);
        };
        AppDomain.CurrentDomain.UnhandledException += (_, crash) =>
        {
            Write(file, $"CRASH {crash.ExceptionObject}");      // a terminal hears of it anyway
            Notice.Show($"{App.Name} has crashed.");
        };
        Log.Say($"{App.Name} {App.Version} {App.Commit} on {RuntimeInformation.OSDescription}, {DateTime.Now:yyyy-MM-dd HH:mm}");
        if (file != TextWriter.Null) Log.Tell($"The whole log: {Place = path}");
    }

    /// <summary>The disk may be full by now, or the terminal closed.</summary>
    static void Write(TextWriter to, string text)
    {
        try { to.WriteLine(text); }
        catch (IOException) { }
    }

    /// <summary>Nobody needs it to play: where it can't be written, or another game is writing it, there is none.</summary>
    static TextWriter Create(string path)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            if (File.Exists(path))
            {
                File.OpenHandle(path, access: FileAccess.ReadWrite, share: FileShare.None).Dispose();       // fails while another game has it
                File.Move(path, Path.ChangeExtension(path, ".old.txt"), overwrite: true);
            }
            return TextWriter.Synchronized(new StreamWriter(path) { AutoFlush = true });
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return TextWriter.Null; }
    }
}
