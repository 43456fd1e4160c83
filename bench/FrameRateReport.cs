using System.Diagnostics;
using Brindle.Desktop;
using Raylib_cs;
namespace Brindle.Bench;

/// <summary>
/// Frames a second at the lowest quality in the middle of each level's fight, screens and all, while the clock stands still. For a machine
/// without a graphics card: one thread places all corners, the others fill the pixels.
/// </summary>
static class FrameRateReport
{
    const int Settling = 150, Frames = 120;

    public static void Print(string[] levels)
    {
        (Log.Out, App.FindReachability) = (_ => { }, () => Reachability.LocalNetwork);
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.InitWindow(1280, 720, "Bench");
        IPart[] parts = [new Renderer(), new CanvasPainter()];
        foreach (var part in parts) part.Load();
        Console.WriteLine($"{"level",-12} {"a second",9} {"processor time",15} {"of its first thread",20}");
        foreach (var level in levels.Length > 0 ? levels : LevelReport.Levels())
        {
            Loop.Start(new() { Level = level, Clock = new DrivenClock(), Seed = 1 });
            Quality.Level = 0;
            DrawingReport.Fight();
            Input.Captured = true;                              // menus take more time for each frame
            for (var i = 0; i < Settling; i++)                  // until everything has found its place
            {
                Draw(parts);
                Thread.Sleep(10);
            }
            var (begun, all, first) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime, HitchReport.Worked());
            for (var i = 0; i < Frames; i++) Draw(parts);
            Console.WriteLine($"{level,-12} {Frames / Stopwatch.GetElapsedTime(begun).TotalSeconds,9:0} {(Environment.CpuUsage.TotalTime - all).TotalMilliseconds / Frames,12:0.0} ms {(HitchReport.Worked() - first) / Frames,17:0.0} ms");
        }
        Loop.Quit();
        Raylib.CloseWindow();
    }

    static void Draw(IPart[] parts)
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        foreach (var part in parts) part.Draw();
        Raylib.EndDrawing();
    }
}
