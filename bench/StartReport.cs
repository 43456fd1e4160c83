/*
 * Tells when each stage of starting up is reached, up to a usable start screen, and which frames
 * on the way were slow. Print goes through the stages in order, with real time and all parts
 * drawing or sounding, and Frame runs the game between them. Tell and the slow frames both count
 * from the process's start, so their times can be read together.
 */
using System.Diagnostics;
using Brindle.Desktop;
using Brindle.Game;
using Raylib_cs;
namespace Brindle.Bench;

/// <summary>How long it takes from the program's start until its window is there, the first picture, and a start screen that can be used.</summary>
static class StartReport
{
    const double Long = 40;                             // milliseconds of a frame

    /// <summary>
    /// Asked of the system, so the runtime's own start is included, however late this field is set.
    /// </summary>
    static readonly DateTime began = Process.GetCurrentProcess().StartTime;

    public static void Print()
    {
        (Log.Out, App.FindReachability) = (_ => { }, () => Reachability.LocalNetwork);
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.InitWindow(1280, 720, "Bench");
        Tell("window");
        IPart[] parts = [new Renderer(), new CanvasPainter(), new Speaker()];
        foreach (var part in parts) part.Load();
        Tell("shaders and letters");
        Loop.Draw = () =>
        {
            Raylib.BeginDrawing();
            foreach (var part in parts) part.Draw();
            Raylib.EndDrawing();
        };
        // Has to come before the first Frame, which reads the costs by cause that are counted with
        // this clock.
        Spent.Count(HitchReport.Worked);
        Loop.Start(new());
        Tell("content");
        Frame();
        Tell("first picture");
        while (GManager.Current == null || Curtain.Closed) Frame();
        Tell($"curtain opens, {Time.Frame} frames");
        while (GManager.Current is not { _uiManager.LoadingScreen.Active: false }) Frame();
        Tell($"start screen, {Time.Frame} frames");
        Loop.Quit();
        Raylib.CloseWindow();
    }

    static void Frame()
    {
        var cost = HitchReport.Frame();
        if (cost.Worked > Long) cost.Tell((DateTime.Now - began).TotalSeconds);
    }

    static void Tell(string what) =>
        Console.WriteLine($"{what,-26} {(DateTime.Now - began).TotalSeconds:0.00} s; its first thread worked {HitchReport.Worked() / 1000:0.00} s, all together {Environment.CpuUsage.TotalTime.TotalSeconds:0.00} s");
}
