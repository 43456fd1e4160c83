using System.Diagnostics;
using Brindle.Desktop;
using Brindle.Game;
using Brindle.Tests;
using Raylib_cs;
namespace Brindle.Bench;

/// <summary>
/// What it takes to draw a level, against plain Raylib calls for the same meshes. Counted in processor time, which hardly depends on
/// what else the machine does. Without a graphics card the thread that draws also places all corners, and others fill the pixels.
/// </summary>
static class DrawingReport
{
    const int Frames = 150, Changing = 150;             // that are measured, and until another quality is there, with a place merged for it

    static bool pixels;

    /// <param name="pixels">Whether to count what it takes to fill them. Without a graphics card that hides all else.</param>
    /// <param name="levels">Those whose fights are drawn; without any, two places without people.</param>
    public static void Print(bool pixels, string[] levels)
    {
        DrawingReport.pixels = pixels;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.InitWindow(1280, 720, "Bench");
        var renderer = new Renderer();
        renderer.Load();
        (Log.Out, App.FindReachability) = (_ => { }, () => Reachability.LocalNetwork);
        foreach (var scene in levels.Length > 0 ? levels : ["Harbour yard", "Rooftop yard"])
        {
            Loop.Start(new() { Scene = levels.Length > 0 ? null : scene, Level = levels.Length > 0 ? scene : null, Clock = new DrivenClock(), Seed = 1 });
            if (levels.Length > 0) Fight();
            Quality.Level = 0;
            for (var i = 0; i < (levels.Length > 0 ? 150 : 400); i++)       // until everything has found its place
            {
                if (levels.Length == 0) Loop.Advance(Time.Step);
                Measure(renderer.Draw, 1);
                Thread.Sleep(10);
            }
            var plain = Measure(new PlainRaylib().Draw, Frames);
            Console.WriteLine($"{scene}: plain Raylib {plain:0.0} ms");
            for (var level = 0; level < 3; level++)
            {
                Quality.Level = level;
                for (var i = 0; i < Changing; i++)
                {
                    Measure(renderer.Draw, 1);
                    Thread.Sleep(10);
                }
                var ours = Measure(renderer.Draw, Frames);
                Console.WriteLine($"  quality {level}: {ours:0.0} ms, {ours / plain:0.00} times as much");
            }
            Loop.Quit();
        }
        renderer.Close();
        Raylib.CloseWindow();
    }

    /// <summary>Plays until the middle of it, where the clock stops.</summary>
    public static void Fight()
    {
        const double Fought = 12;
        var gamer = new Gamer();
        for (var left = Fought; left > 0; left -= GManager.Current is { IsLevelStarted: true } ? Time.Step : 0)
        {
            gamer.Act();
            Loop.Advance(Time.Step);
        }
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
