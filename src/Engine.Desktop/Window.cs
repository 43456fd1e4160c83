using System.Runtime.InteropServices;
using Raylib_cs;
namespace Brindle.Desktop;

/// <summary>The game's window: opens, lets the game run frame by frame, and closes.</summary>
public static class Window
{
    /// <summary>Drawn in this order.</summary>
    static readonly IPart[] parts = [new Renderer(), new CanvasPainter(), new Speaker()];

    static readonly Controls controls = new();

    /// <summary>Plays until the player leaves.</summary>
    public static void Play(Options options)
    {
        Open(options);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Leave);
        using var end = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Leave);
        foreach (var part in parts) part.Load();
        Loop.Draw = Draw;
        Loop.Start(new() { Scene = options.Scene, Saves = options.Fresh ? null : Setup.SystemSaves });
        if (options.Quality is { } quality) Quality.Level = quality;
        while (Loop.Running) Frame(options);
        Loop.Draw = null;
        foreach (var part in parts.Reverse()) part.Close();
        Raylib.CloseWindow();
    }

    static void Open(Options options)
    {
        Messages.Hear();
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint);
        Raylib.InitWindow(options.Size.Width, options.Size.Height, App.Name);
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetExitKey(KeyboardKey.Null);                    // Escape belongs to the game
        Raylib.SetWindowMinSize(640, 360);
    }

    static void Frame(Options options)
    {
        if (Raylib.WindowShouldClose())
        {
            Loop.Quit();
            return;
        }
        Loop.Pause(Raylib.IsWindowMinimized());
        Loop.Focus(Raylib.IsWindowFocused());
        if (Loop.Paused)
        {
            Raylib.WaitTime(.05);
            Raylib.PollInputEvents();
            return;
        }
        Canvas.Size = new(Canvas.Height * Raylib.GetScreenWidth() / Raylib.GetScreenHeight(), Canvas.Height);
        controls.Read();
        Loop.Frame();
        if (options.Picture is { } file && Time.Real >= options.After && Loop.Running)
        {
            Save(file);
            Log.Say($"{1 / recent:0} frames a second, {busy * 1000:0} ms of processor time each, at quality {Quality.Level}");
            Loop.Quit();
        }
        var total = System.Diagnostics.Process.GetCurrentProcess().TotalProcessorTime.TotalSeconds;
        (recent, busy, last) = (float.Lerp(recent, Time.RealDelta, .05f), double.Lerp(busy, total - last, .03), total);
        Pace();
        Raylib.EndDrawing();                                    // shows the frame and asks for what the player did
    }

    static void Draw()
    {
        controls.Gather();                                      // a frame may take longer than a click
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        foreach (var part in parts)
            try { part.Draw(); }
            catch (Exception e) { Log.Error(part.GetType().Name, e); }
        Rlgl.DrawRenderBatchActive();
    }

    static int pace;
    static float recent;
    static double busy, last;

    /// <summary>Without a wish of the game's, the display sets the pace.</summary>
    static void Pace()
    {
        if (pace != App.TargetFrameRate) Raylib.SetTargetFPS(pace = App.TargetFrameRate);
    }

    static void Save(string file)
    {
        var image = Raylib.LoadImageFromScreen();
        if (!Raylib.ExportImage(image, file)) Log.Error($"The picture '{file}' can't be written.");
        Raylib.UnloadImage(image);
    }

    static void Leave(PosixSignalContext signal)
    {
        signal.Cancel = true;
        MainThread.Post(Loop.Quit);
    }
}
