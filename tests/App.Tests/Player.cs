using System.Diagnostics;
namespace Brindle.Tests;

/// <summary>
/// Somebody at a computer of his own, who starts the program, looks at the screen and has a mouse. Where it comes to shooting, a
/// marksman takes it. The screen is Xvfb's, which keeps its picture in a file.
/// </summary>
sealed class Player : IDisposable
{
    public const int Width = 640, Height = 360;

    static readonly string game = Path.Combine(AppContext.BaseDirectory.Replace("tests/App.Tests", "src/App"), "Brindle.dll");

    readonly string folder = Directory.CreateTempSubdirectory("brindle").FullName;
    readonly Process screen, program;
    readonly string display = "";

    /// <summary>What he needs and doesn't have.</summary>
    public static string Lacks => string.Join(" and ", new[] { "Xvfb", "xdotool" }
        .Where(tool => !Environment.GetEnvironmentVariable("PATH")!.Split(':').Any(folder => File.Exists(Path.Combine(folder, tool)))));

    /// <summary>All that the program has told: only little of it is for the terminal.</summary>
    public string Log
    {
        get
        {
            if (!File.Exists(LogFile)) return "";
            using var file = new StreamReader(new FileStream(LogFile, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
            return file.ReadToEnd();
        }
    }

    string LogFile => Path.Combine(folder, "Brindle", "log.txt");

    public Player(params string[] options)
    {
        screen = Start("Xvfb", "-displayfd", "1", "-screen", "0", $"{Width}x{Height}x24", "-fbdir", folder);
        display = ":" + screen.StandardOutput.ReadLine();
        program = Start("dotnet", [game, "--size", $"{Width}x{Height}", .. options]);
        program.BeginOutputReadLine();
    }

    Process Start(string tool, params string[] options)
    {
        var start = new ProcessStartInfo(tool, options) { RedirectStandardOutput = true };
        (start.Environment["DISPLAY"], start.Environment["XDG_DATA_HOME"]) = (display, folder);
        if (tool == "dotnet") start.Environment["DOTNET_STARTUP_HOOKS"] = typeof(Marksman).Assembly.Location;
        return Process.Start(start)!;
    }

    public Picture Look() => new(File.ReadAllBytes(Path.Combine(folder, "Xvfb_screen0")));

    /// <summary>Looks until there is what he looks for.</summary>
    public bool Sees(Func<Picture, bool> it, double within)
    {
        for (var watch = Stopwatch.StartNew(); !it(Look()); Thread.Sleep(5))
            if (watch.Elapsed.TotalSeconds > within || program.HasExited) return false;
        return true;
    }

    public void Click(int x, int y)
    {
        using var hand = Start("xdotool", "mousemove", $"{x}", $"{y}", "click", "1");
        hand.WaitForExit();
    }

    public void Dispose()
    {
        foreach (var process in (Process[])[program, screen])
        {
            process.Kill();
            process.WaitForExit();
            process.Dispose();
        }
        Directory.Delete(folder, recursive: true);
    }
}
