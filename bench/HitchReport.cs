using System.Diagnostics;
using System.Runtime;
using System.Runtime.InteropServices;
using Brindle.Desktop;
using Brindle.Game;
using Brindle.Tests;
using Raylib_cs;
namespace Brindle.Bench;

/// <summary>
/// Frames that take too long while somebody plays a level in real time, with what they took it for. All is drawn but the triangles,
/// as if there were a graphics card.
/// </summary>
static class HitchReport
{
    const double Played = 25, Settling = 60;            // seconds with the curtain open, and at most until it opens
    const double Told = 8, Felt = 16;                   // milliseconds

    static readonly IPart[] parts = [new Renderer(), new CanvasPainter()];

    public static void Print(string[] levels)
    {
        (Log.Out, App.FindReachability) = (_ => { }, () => Reachability.LocalNetwork);
        if (levels.Length == 0)                         // each in a program of its own, as for somebody who has just started the game
        {
            foreach (var level in LevelReport.Levels(matches: true)) Process.Start(Environment.ProcessPath!, [Environment.GetCommandLineArgs()[0], "hitches", level]).WaitForExit();
            return;
        }
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.InitWindow(1280, 720, "Bench");
        NoTriangles.Begin();
        foreach (var part in parts) part.Load();
        Loop.Draw = Draw;
        Spent.Count(Worked);
        foreach (var level in levels) Play(level);
        Loop.Quit();
        Raylib.CloseWindow();
    }

    static void Play(string level)
    {
        Loop.Start(new() { Seed = 1, Level = level });
        Quality.Level = 2;
        var gamer = new Gamer();
        var (all, slow, opened) = (new List<double>(), 0, double.NaN);
        while (!(Time.Real > opened + Played) && Time.Real < Settling + Played)
        {
            gamer.Act();
            var begun = Stopwatch.GetTimestamp();
            var cost = Frame();
            if (GManager.Current is { _uiManager.LoadingScreen.Active: false })
            {
                if (double.IsNaN(opened)) opened = Time.Real;
                all.Add(cost.Worked);
                if (cost.Worked > Told)
                {
                    slow++;
                    cost.Tell(Time.Real - opened);
                }
            }
            Raylib.SwapScreenBuffer();
            Raylib.PollInputEvents();
            if (Time.Step - Stopwatch.GetElapsedTime(begun).TotalSeconds is var early and > 0) Thread.Sleep(TimeSpan.FromSeconds(early));
        }
        all.Sort();
        Console.WriteLine($"{level}: {slow} of {all.Count} frames above {Told} ms, {all.Count(time => time > Felt)} above {Felt}, the longest {all[^1]:0.0} ms, a usual one {all[all.Count / 2]:0.0} ms");
    }

    /// <summary>What a frame cost this thread, in milliseconds.</summary>
    public readonly record struct Cost(double Worked, Dictionary<string, double> For, double Compiling, double Collecting)
    {
        public void Tell(double when)
        {
            string Above(double least, IEnumerable<KeyValuePair<string, double>> causes) =>
                string.Join(", ", causes.Where(cause => cause.Value >= least).OrderByDescending(cause => cause.Value).Select(cause => $"{cause.Key} {cause.Value:0.0}"));
            var within = Above(1, [new("compiling", Compiling), new("collecting garbage", Collecting)]);
            Console.WriteLine($"  {when,5:0.00} s {Worked,5:0.0} ms: {Above(.5, For)}{(within != "" ? $" (within that, by the clock: {within})" : "")}");
        }
    }

    /// <summary>Lets the game run for a frame.</summary>
    public static Cost Frame()
    {
        static (double, TimeSpan, TimeSpan) Now() => (Worked(), JitInfo.GetCompilationTime(currentThread: true), GC.GetTotalPauseDuration());
        Spent.Take();
        var (worked, compiled, paused) = Now();
        Loop.Frame();
        var (after, compiling, pausing) = Now();
        return new(after - worked, Spent.Take(), (compiling - compiled).TotalMilliseconds, (pausing - paused).TotalMilliseconds);
    }

    static void Draw()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        foreach (var part in parts) part.Draw();
        Rlgl.DrawRenderBatchActive();
    }

    /// <summary>Milliseconds that the processor gave this thread: on a busy machine frames also wait for their turn, which is nobody's fault.</summary>
    public static double Worked()
    {
        const int OfThread = 3;
        if (!OperatingSystem.IsLinux() || clock_gettime(OfThread, out var time) != 0) return Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;
        return time.Seconds * 1e3 + time.Nanoseconds / 1e6;
    }

    record struct Moment(long Seconds, long Nanoseconds);

    [DllImport("libc")]
    static extern int clock_gettime(int clock, out Moment time);
}
