using System.ComponentModel;
using System.Reflection;
namespace Brindle;

public enum Reachability { None = 0, Carrier = 1, LocalNetwork = 2 }

/// <summary>Facts about the program and the machine it runs on. Whoever owns the window fills in what only it can know.</summary>
public static class App
{
    public const string Name = "Brindle";
    public const string Maker = "Quillmoor Games";

    /// <summary>How other programs know this one.</summary>
    public const string Id = "com.quillmoor.brindle";

    public static string Version { get; } = typeof(App).Assembly.GetName().Version!.ToString(3);

    /// <summary>The commit that it was built from; empty if that isn't known.</summary>
    public static string Commit { get; } =
        typeof(App).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion.Split('+') is [_, var commit] ? commit : "";

    /// <summary>Whether there are developers' tools. Players have none, unless they ask for them when they start the program.</summary>
    public static bool Development { get; set; } = true;

    /// <summary>Frames per second that the window aims at; 0 leaves it to the display.</summary>
    public static int TargetFrameRate { get; set; }

    /// <summary>The window fills the whole display.</summary>
    public static bool FullScreen { get; set; }

    /// <summary>As its maker numbers it; empty on computers.</summary>
    public static string DeviceModel { get; set; } = "";

    /// <summary>The folder for all saved data; null where nothing is saved.</summary>
    public static string? DataFolder { get; internal set; }

    /// <summary>The level that was asked for when the program was started.</summary>
    public static string? FirstLevel { get; internal set; }

    /// <summary>Where in that level to begin; 1 is the first place on its way.</summary>
    public static int? FirstWaypoint { get; internal set; }

    /// <summary>The link that the player followed into the game; empty without one.</summary>
    public static string Link { get; internal set; } = "";

    /// <summary>The player closes the window. Whoever cancels that has something to ask him.</summary>
    public static EventList<CancelEventArgs> OnClosing = new();

    /// <summary>Tests replace it.</summary>
    public static Func<Reachability> FindReachability { get; set; } = new Network().Find;

    /// <summary>Shows a web page in the player's browser.</summary>
    public static Action<string> OpenPage { get; set; } = page => Log.Tell($"To open: {page}");
}
