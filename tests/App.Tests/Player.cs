using System.Diagnostics;
namespace Brindle.Tests;

/// <summary>
/// Somebody at a computer of his own, who starts the program, looks at the screen and has a mouse. The screen is Xvfb's, which keeps
/// its picture in a file.
/// </summary>
sealed class Player : IDisposable
{
    public const int Width = 640, Height = 360;

    static readonly string program = Path.Combine(AppContext.BaseDirectory.Replace("tests/App.Tests", "src/App"), "Brindle.dll");

    readonly string folder = Directory.CreateTempSubdirectory("brindle").FullName;
    readonly Process screen, game;
    readonly string display = "";
    readonly List<string> log = [];

    /// <summary>What he needs and doesn't have.</summary>
    public static string Lacks => string.Join(" and ", new[] { "Xvfb", "xdotool" }
        .Where(tool => !Environment.GetEnvironmentVariable("PATH")!.Split(':').Any(folder => File.Exists(Path.Combine(folder, tool)))));

    /// <summary>What the program has told.</summary>
    public string Log { get { lock (log) return string.Join('\n', log); } }

    public Player(params string[] options)
    {
        screen = Start("Xvfb", "-displayfd", "1", "-screen", "0", $"{Width}x{Height}x24", "-fbdir", folder);
        display = ":" + screen.StandardOutput.ReadLine();
        game = Start("dotnet", [program, "--size", $"{Width}x{Height}", .. options]);
        game.OutputDataReceived += (_, told) => { lock (log) log.Add(told.Data ?? ""); };
        game.BeginOutputReadLine();
    }

    Process Start(string program, params string[] options)
    {
        var start = new ProcessStartInfo(program, options) { RedirectStandardOutput = true };
        (start.Environment["DISPLAY"], start.Environment["XDG_DATA_HOME"]) = (display, folder);
        return Process.Start(start)!;
    }

    public Picture Look() => new(File.ReadAllBytes(Path.Combine(folder, "Xvfb_screen0")));

    /// <summary>Looks until there is what he looks for.</summary>
    public bool Sees(Func<Picture, bool> it, double within)
    {
        for (var watch = Stopwatch.StartNew(); !it(Look()); Thread.Sleep(5))
            if (watch.Elapsed.TotalSeconds > within || game.HasExited) return false;
        return true;
    }

    /// <summary>Until what he did last can be seen.</summary>
    public void Wait()
    {
        for (var frames = 0; frames < 2; frames++)
        {
            var before = Look();
            Sees(screen => !screen.IsSame(before), 1);
        }
    }

    public void Click() => Hand("click", "1");
    public void Click(int x, int y) => Hand("mousemove", $"{x}", $"{y}", "click", "1");
    public void Move(int x, int y) => Hand("mousemove_relative", "--", $"{x}", $"{y}");

    void Hand(params string[] does)
    {
        using var hand = Start("xdotool", does);
        hand.WaitForExit();
    }

    public void Dispose()
    {
        foreach (var process in (Process[])[game, screen])
        {
            process.Kill();
            process.WaitForExit();
            process.Dispose();
        }
        Directory.Delete(folder, recursive: true);
    }
}
