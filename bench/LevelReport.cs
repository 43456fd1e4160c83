/*
 * Plays each level with a simulated gamer on a driven clock and prints what its frames cost.
 * Levels starts the game once to read the names from its chapter data, which other reports use
 * too. Measure starts a new run for each name, and Print goes through all of them twice, telling
 * only the second time. The last run stays open until Print quits it.
 */
using System.Diagnostics;
using Brindle.Game;
using Brindle.Tests;
namespace Brindle.Bench;

/// <summary>What the levels take without drawing while somebody plays them: processor time in percent of the time played, and memory.</summary>
static class LevelReport
{
    const double Played = 60, Busiest = 5;              // seconds

    public static void Print()
    {
        (Log.Out, App.FindReachability) = (_ => { }, () => Reachability.LocalNetwork);
        Console.WriteLine($"{"level",-12} {"time",7} {"busiest 5 s",12} {"slowest",9} {"a frame",12} {"quiet frames",13}");
        var levels = Levels();
        foreach (var level in levels) Measure(level);   // until everything is compiled
        foreach (var level in levels) Measure(level, tell: true);
        Loop.Quit();
    }

    /// <summary>Those of the story and those outside of it, with the chases; score matches, which have no fights, if they are wanted.</summary>
    public static string[] Levels(bool matches = false)
    {
        Loop.Start(new() { Clock = new DrivenClock(), Seed = 1 });
        // The scene changer is not there at once, so the game advances until it can be found.
        BWK_SceneChanger? all;
        while ((all = Scenes.First<BWK_SceneChanger>()) == null) Loop.Advance(Time.Step);
        // A scene may belong to several chapters; it is still listed once.
        return [.. all.ChapterTypesData.ChapterTypes.Where(type => matches || type.ChapterTypeName != "PVP").SelectMany(type => type.Chapters).SelectMany(chapter => chapter.scenes).Select(scene => scene.SceneName).Distinct()];
    }

    static void Measure(string level, bool tell = false)
    {
        Loop.Start(new() { Clock = new DrivenClock(), Seed = 1, Level = level });
        var gamer = new Gamer();
        var (ticks, most, bytes, frames, quiet) = (0L, 0L, 0L, 0, 0);
        var (lately, late, busiest) = (new Queue<long>(), 0L, 0L);
        for (var end = Played; Time.Real < end;)
        {
            gamer.Act();
            // Taken after the gamer has acted, so that its own work and garbage are not counted.
            var (begun, before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            Loop.Advance(Time.Step);
            if (GManager.Current is not { IsLevelStarted: true, IsLevelCompleted: false, IsLevelFailed: false })
            {
                // Frames outside the fight push the end back, so they don't use up the 60 seconds
                // to be measured. After 180 seconds of them the end has passed 240, and the level
                // is left.
                end += Time.Step;
                if (end > 4 * Played) break;
                continue;
            }
            var (took, made) = (Stopwatch.GetTimestamp() - begun, GC.GetAllocatedBytesForCurrentThread() - before);
            (ticks, bytes, frames) = (ticks + took, bytes + made, frames + 1);
            most = Math.Max(most, took);
            lately.Enqueue(took);
            // A running sum of the latest five seconds: once the queue is longer than that, each
            // new frame pushes out the oldest. With steps of 1/60 s, frame 301 removes frame 1.
            late += took - (lately.Count > Busiest / Time.Step ? lately.Dequeue() : 0);
            busiest = Math.Max(busiest, late);
            if (made == 0) quiet++;
        }
        double Milliseconds(long time) => time * 1000.0 / Stopwatch.Frequency;
        // Milliseconds over seconds times 1000, times 100 for percent: 600 ms in 60 s are 1 %.
        double Share(long time, double seconds) => Milliseconds(time) / (seconds * 10);
        if (tell) Console.WriteLine($"{level,-12} {Share(ticks, frames * Time.Step),5:0.00} % {Share(busiest, Busiest),10:0.00} % {Milliseconds(most),6:0.0} ms {bytes / frames,6} bytes {100.0 * quiet / frames,11:0} %");
    }
}
