using System.Diagnostics;
using Brindle.Desktop;
using Raylib_cs;
namespace Brindle.Bench;

/// <summary>
/// What it takes to draw a level, against plain Raylib calls for the same meshes. Counted in processor time, which hardly depends on
/// what else the machine does. Without a graphics card the thread that draws also places all corners, and others fill the pixels.
/// </summary>
static class DrawingReport
{
    const int Frames = 150;

    static bool pixels;

    /// <param name="pixels">Whether to count what it takes to fill them. Without a graphics card that hides all else.</param>
    public static void Print(bool pixels)
    {
        DrawingReport.pixels = pixels;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.InitWindow(1280, 720, "Bench");
        var renderer = new Renderer();
        renderer.Load();
        foreach (var scene in (string[])["Harbour yard", "Rooftop yard"])
        {
            Log.Out = _ => { };
            Loop.Start(new() { Scene = scene, Clock = new DrivenClock(), Seed = 1 });
            Quality.Level = 0;
            for (var i = 0; i < 400; i++)                                   // until everything has found its place
            {
                Loop.Advance(Time.Step);
                Measure(renderer.Draw, 1);
                Thread.Sleep(10);
            }
            var plain = Measure(new PlainRaylib().Draw, Frames);
            Console.WriteLine($"{scene}: plain Raylib {plain:0.0} ms");
            for (var level = 0; level < 3; level++)
            {
                Quality.Level = level;
                Measure(renderer.Draw, 10);
                var ours = Measure(renderer.Draw, Frames);
                Console.WriteLine($"  quality {level}: {ours:0.0} ms, {ours / plain:0.00} times as much");
            }
            Loop.Quit();
        }
        renderer.Close();
        Raylib.CloseWindow();
    }

    /// <summary>Milliseconds of processor time for a frame.</summary>
    static double Measure(Action draw, int frames)
    {
        var before = Spent();
        for (var i = 0; i < frames; i++)
        {
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Raylib_cs.Color.Black);
            draw();
            Raylib.EndDrawing();
        }
        return (Spent() - before).TotalMilliseconds / frames;
    }

    /// <summary>Of the whole program, or of its first thread, which draws.</summary>
    static TimeSpan Spent()
    {
        using var program = Process.GetCurrentProcess();
        return pixels ? program.TotalProcessorTime : program.Threads.Cast<ProcessThread>().First(thread => thread.Id == program.Id).TotalProcessorTime;
    }
}
