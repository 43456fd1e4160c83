[assembly: CollectionBehavior(DisableTestParallelization = true)]
namespace Brindle.Tests;

/// <summary>Starts the game with content written in the test.</summary>
static class Play
{
    public static readonly List<string> Log = [];
    static readonly DateTimeOffset Morning = new(2030, 1, 1, 8, 0, 0, default);

    public static void Start(string scene, string? saves = null, params (string Path, string Text)[] files)
    {
        if (Loop.Running) Loop.Quit();
        var folder = Folder("content-of-test");
        foreach (var (path, text) in files.Append(("scenes/Test", scene)))
        {
            var file = Path.Combine(folder, path + ".json");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }
        Log.Clear();
        Brindle.Log.Out = Log.Add;
        Loop.Start(new() { Content = folder, Scene = "Test", Saves = saves, Clock = new DrivenClock(Morning), Seed = 1 });
    }

    /// <summary>Starts with the game's own content, or with a copy of it that a test has changed.</summary>
    public static void Real(string? scene = null, string? saves = null, string? level = null, string? content = null, int? waypoint = null, DateTimeOffset? now = null)
    {
        if (Loop.Running) Loop.Quit();
        Log.Clear();
        Brindle.Log.Out = Log.Add;
        Loop.Start(new() { Content = content ?? new Setup().Content, Scene = scene, Level = level, Waypoint = waypoint, Saves = saves, Clock = new DrivenClock(now ?? Morning), Seed = 1 });
    }

    /// <summary>An empty folder beside the tests.</summary>
    public static string Folder(string name)
    {
        var folder = Path.Combine(AppContext.BaseDirectory, name);
        if (Loop.Running && App.DataFolder == folder) Loop.Quit();      // the run of another test still saves there
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        return Directory.CreateDirectory(folder).FullName;
    }

    public static void Frame(int count = 1) => Loop.Advance(count * Time.Step);

    // ---- What players do

    public static void Press(Key key)
    {
        Input.Press(key);
        Frame(2);
        Input.Release(key);
        Frame(2);
    }

    public static void Click(Control control)
    {
        Frame(60);                                      // until it has come in
        Input.MoveTo(new(control.Position.X, control.Position.Y));
        Press(Key.MouseLeft);
    }

    /// <summary>What was logged since the last time.</summary>
    public static string[] Heard()
    {
        string[] heard = [.. Log];
        Log.Clear();
        return heard;
    }
}
