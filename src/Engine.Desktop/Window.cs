using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>The game's window: opens, lets the game run frame by frame, and closes.</summary>
public static class Window
{
    /// <summary>Drawn in this order.</summary>
    static readonly IPart[] parts = [new Renderer(), new CanvasPainter(), new Speaker()];

    static readonly (int Width, int Height) Usual = (1280, 720);

    static readonly Controls controls = new();
    static volatile bool leaving;                               // the system asked for it
    static string? failure;
    static bool fullScreen;

    static Setup setup = new();

    /// <summary>Plays until the player leaves, and returns the program's exit code.</summary>
    public static int Play(Options options)
    {
        setup = new()
        {
            Content = options.Content, Scene = options.Scene, Level = options.Level, Waypoint = options.Waypoint, Link = options.Link,
            Saves = options.Fresh ? null : Setup.SystemSaves,
        };
        if (!File.Exists(Path.Combine(setup.Content, "game.json"))) return Refuse($"The game's files are missing in {setup.Content}. Please unpack all that came with {App.Name}, and start it there.");
        Content.Open(setup.Content);
        if ((setup.Level ?? setup.Scene) is { } first && !Scenes.Exists(first)) return Refuse(Scenes.Missing(first));
        if (setup.Saves is { } saves && !SaveLock.Hold(saves)) return Refuse($"{App.Name} is already running.");
        App.Development = options.Develop;
        Journal.Open();
        Open(options);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Leave);
        using var end = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Leave);
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Leave);       // its terminal was closed
        foreach (var part in parts) part.Load();
        Loop.Draw = Draw;
        Begin(options);
        var snapshot = options.Picture != null ? new Snapshot(options.Picture, options.After) : null;
        while (Loop.Running)
        {
            Frame(snapshot);
            if (Input.Pressed(Key.F11)) App.FullScreen = !App.FullScreen;
            if (App.Development && Loop.Running && Input.Pressed(Key.F5)) Begin(options);
        }
        Loop.Draw = null;
        foreach (var part in parts.Reverse()) part.Close();
        Raylib.CloseWindow();
        return snapshot is { Taken: false } ? 1 : 0;
    }

    /// <summary>Reads all content. A later time it goes on with what was there, for whoever has just changed that.</summary>
    static void Begin(Options options)
    {
        if (Loop.Running && setup is { Saves: null, Scene: null } && !Scenes.Names.Contains(Scenes.Current.Name)) setup = setup with { Level = Scenes.Current.Name };
        Loop.Start(setup);
        ShowIcon();
        if (options.Quality is { } quality) Quality.Level = quality;
    }

    /// <summary>In the title and the task bar. macOS has none there.</summary>
    static unsafe void ShowIcon()
    {
        const int Side = 64;
        if (OperatingSystem.IsMacOS() || Assets.Get<Sprite>("icons/program") is not { } icon) return;
        fixed (byte* picture = icon.Draw(Side))
            Raylib.SetWindowIcon(new() { Data = picture, Width = Side, Height = Side, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
    }

    static int Refuse(string why)
    {
        Notice.Show(why);
        return 1;
    }

    static void Open(Options options)
    {
        Messages.Hear();
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow);
        var (width, height) = options.Size ?? Usual;
        Raylib.InitWindow(width, height, App.Name);
        if (options.Size == null) Enlarge();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetExitKey(KeyboardKey.Null);                    // Escape belongs to the game
        Raylib.SetWindowMinSize(640, 360);
        App.OpenPage = OpenPage;
    }

    /// <summary>
    /// Where the player has all things drawn larger, the window is as well, as far as there is room. macOS sees to that itself.
    /// Windows makes one smaller that is higher or wider than the screen, and Raylib doesn't hear of it: so such a screen gets one that fits.
    /// </summary>
    static void Enlarge()
    {
        if (OperatingSystem.IsMacOS()) return;
        var display = Raylib.GetCurrentMonitor();
        var room = new Vector2(Raylib.GetMonitorWidth(display), Raylib.GetMonitorHeight(display));
        var most = room * .85f / new Vector2(Usual.Width, Usual.Height);
        var scale = Math.Min(Raylib.GetWindowScaleDPI().Y, Math.Min(most.X, most.Y));
        var cut = OperatingSystem.IsWindows() && (room.X < Usual.Width || room.Y <= Usual.Height);
        if (scale <= 1 && !cut) return;
        var size = new Vector2(Usual.Width, Usual.Height) * scale;
        var corner = Raylib.GetMonitorPosition(display) + (room - size) / 2;
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
    }

    static void OpenPage(string page)
    {
        try { Process.Start(new ProcessStartInfo(page) { UseShellExecute = true })?.Dispose(); }
        catch (Win32Exception e) { Log.Error("Browser", e); }
    }

    static void Frame(Snapshot? snapshot)
    {
        if (leaving || Raylib.WindowShouldClose() && MayClose())
        {
            Loop.Quit();
            return;
        }
        Loop.Pause(Raylib.IsWindowMinimized());
        Loop.Focus(Raylib.IsWindowFocused());
        if (Loop.Paused)
        {
            Thread.Sleep(50);
            Raylib.PollInputEvents();
            return;
        }
        if (App.FullScreen != fullScreen)
        {
            fullScreen = App.FullScreen;
            Raylib.ToggleBorderlessWindowed();
        }
        Canvas.Fit(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        controls.Gather();
        Loop.Frame();
        snapshot?.Look();
        if (skipped) Thread.Sleep(1);
        else Raylib.SwapScreenBuffer();                         // shows the frame
        if (Input.Busy) touched = Raylib.GetTime();
        Pace(snapshot == null && (!Loop.Focused || Raylib.GetTime() > touched + Patience) ? Idle : App.TargetFrameRate);
    }

    /// <summary>Nobody would see a question while it is minimised.</summary>
    static bool MayClose()
    {
        var closing = new CancelEventArgs();
        if (!Loop.Paused) App.OnClosing.Raise(closing);
        return !closing.Cancel;
    }

    const double Glance = .06;                                  // seconds

    static double shown;
    static bool skipped;

    /// <summary>While a scene is put together, a processor that also draws has better things to do: few pictures of the loading screen are enough.</summary>
    static void Draw()
    {
        skipped = Messages.IsSoftware && Curtain.Closed && Raylib.GetTime() < shown + Glance;
        if (!skipped)
        {
            shown = Raylib.GetTime();
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Raylib_cs.Color.Black);
        }
        foreach (var part in parts)
            try { if (!skipped || part is not CanvasPainter) part.Draw(); }
            catch (Exception e)
            {
                if (failure != (failure = e.Message)) Log.Error(part.GetType().Name, e);    // told once, not in each frame
            }
        Rlgl.DrawRenderBatchActive();
    }

    const int Idle = 30;                                        // frames a second while nobody plays
    const double Patience = 5;                                  // seconds without a move of the player's

    static double next, touched;

    /// <summary>Without a wish of the game's, the display sets the pace.</summary>
    static void Pace(int rate)
    {
        if (rate == 0) return;
        if (next - Raylib.GetTime() is var early and > 0) Raylib.WaitTime(early);
        next = Math.Max(next, Raylib.GetTime() - 1.0 / rate) + 1.0 / rate;
    }

    /// <summary>A frozen game is ended by force: soon, or at once if it is asked again. One that is saving already may take its time.</summary>
    static void Leave(PosixSignalContext signal)
    {
        if (leaving) return;
        (leaving, signal.Cancel) = (true, true);
        Task.Delay(1500).ContinueWith(_ =>
        {
            if (Loop.Running) Process.GetCurrentProcess().Kill();
        });
    }
}
