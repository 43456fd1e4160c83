namespace Brindle;

/// <summary>
/// Content that doesn't come with the game. A folder plays the server: what is to be had at an address lies in its folder of that name,
/// laid out as in content/. It is kept in the data folder and found from then on like everything else.
/// </summary>
public static class Downloads
{
    /// <summary>Where the server is, in "Server" of content/game.json, seen from there; and how fast it gives, to try out what a player would see.</summary>
    internal sealed class Service
    {
        public string Folder = "";
        public float KilobytesPerSecond = 100_000;
    }

    internal static string Root => Path.Combine(App.DataFolder ?? Path.Combine(Path.GetTempPath(), App.Name), "downloads");
    internal static string Folder => Path.Combine(Root, App.Version);

    /// <summary>What earlier versions had fetched goes, and what was on its way when a run was killed. Where nothing is saved, another game may need it.</summary>
    internal static void Tidy()
    {
        if (App.DataFolder == null || !Directory.Exists(Root)) return;
        try
        {
            foreach (var folder in Directory.GetDirectories(Root))
                if (folder != Folder) Directory.Delete(folder, recursive: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Say($"Old downloads stay: {e.Message}"); }
    }

    /// <summary>All that belongs to an address. What is there already arrives at once.</summary>
    public static Download Fetch(string address)
    {
        var download = new Download(address, Content.Game.Server);
        Loads.Add(download);
        return download;
    }
}

/// <summary>Files on their way. They are used only when all of them are here.</summary>
public sealed class Download : Load
{
    readonly string address, draft;
    readonly Downloads.Service service;
    readonly double begun = Time.Real;
    readonly Queue<FileInfo> waiting = [];
    readonly string source;
    readonly long whole;
    EventList ended = new();

    internal Download(string address, Downloads.Service service)
    {
        (this.address, this.service) = (address, service);
        draft = Path.Combine(Downloads.Root, Path.GetRandomFileName());
        source = service.Folder == "" ? "" : Path.GetFullPath(Path.Combine(Content.Folder, service.Folder, address));
        if (!Directory.Exists(source)) return;
        foreach (var file in new DirectoryInfo(source).EnumerateFiles("*.json", SearchOption.AllDirectories))
            if (IsNew(file, Path.GetRelativePath(source, file.FullName))) waiting.Enqueue(file);
        whole = waiting.Sum(file => file.Length);
    }

    public bool Succeeded { get; private set; }

    /// <summary>Why it failed.</summary>
    public string Problem { get; private set; } = "";
    public long DownloadedBytes { get; private set; }

    /// <summary>Called when it has succeeded or failed.</summary>
    public void Then(Action listener) => ended += listener;

    internal override bool GoOn(Func<bool> late)
    {
        try
        {
            while (waiting.TryPeek(out var file))
            {
                if (DownloadedBytes + file.Length > (Time.Real - begun) * service.KilobytesPerSecond * 1000 || late()) return false;
                Take(waiting.Dequeue());
            }
            if (Directory.Exists(draft)) Keep();
            Succeeded = Content.Has(address);
            if (!Succeeded) Problem = $"there is no '{address}'";
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Problem = e.Message; }
        (Done, Progress) = (true, 1);
        if (Directory.Exists(draft)) Directory.Delete(draft, recursive: true);
        ended.Raise();
        return true;
    }

    /// <summary>What comes with the game counts before it; what was fetched before may be another one by now.</summary>
    static bool IsNew(FileInfo file, string path) =>
        !File.Exists(Path.Combine(Content.Folder, path)) && new FileInfo(Path.Combine(Downloads.Folder, path)) is var kept
        && !(kept.Exists && (kept.Length, kept.LastWriteTimeUtc) == (file.Length, file.LastWriteTimeUtc));

    void Take(FileInfo file)
    {
        var target = Path.Combine(draft, Path.GetRelativePath(source, file.FullName));
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        file.CopyTo(target);
        DownloadedBytes += file.Length;
        Progress = (float)DownloadedBytes / whole;
    }

    void Keep()
    {
        foreach (var file in Directory.EnumerateFiles(draft, "*", SearchOption.AllDirectories))
        {
            var target = Path.Combine(Downloads.Folder, Path.GetRelativePath(draft, file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Move(file, target, overwrite: true);
        }
    }
}
