using System.Diagnostics;
using Brindle.Game;
using Brindle.Tests;
namespace Brindle.Bench;

/// <summary>What the levels take without drawing while somebody plays them: processor time in percent of the time played, and memory.</summary>
static class LevelReport
{
    const double Played = 60;                           // seconds

    public static void Print()
    {
        (Log.Out, App.FindReachability) = (_ => { }, () => Reachability.LocalNetwork);
        Console.WriteLine($"{"level",-12} {"time",7} {"slowest",9} {"a frame",12} {"quiet frames",13}");
        var levels = Levels();
        foreach (var level in levels) Measure(level);   // until everything is compiled
        foreach (var level in levels) Measure(level, tell: true);
        Loop.Quit();
    }

    public static string[] Levels()
    {
        Loop.Start(new() { Clock = new DrivenClock(), Seed = 1 });
        while (GManager.Current is not { isChapterInfoAssigned: true }) Loop.Advance(Time.Step);
        var info = GManager.instance.missionInfoData;
        return [.. info.TutorialLevelMissionInfos.Concat(info.LevelMissionInfos).Select(level => level.Scene.SceneName)
            .Where(name => File.Exists(Path.Combine(AppContext.BaseDirectory, "content/scenes", name + ".json")))];
    }

    static void Measure(string level, bool tell = false)
    {
        Loop.Start(new() { Clock = new DrivenClock(), Seed = 1, Level = level });
        var gamer = new Gamer();
        var (ticks, most, bytes, frames, quiet) = (0L, 0L, 0L, 0, 0);
        for (var end = Played; Time.Real < end;)
        {
            gamer.Act();
            var (begun, before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            Loop.Advance(Time.Step);
            if (GManager.Current is not { IsLevelStarted: true, IsLevelCompleted: false, IsLevelFailed: false })
            {
                end += Time.Step;
                if (end > 4 * Played) break;
                continue;
            }
            var (took, made) = (Stopwatch.GetTimestamp() - begun, GC.GetAllocatedBytesForCurrentThread() - before);
            (ticks, bytes, frames) = (ticks + took, bytes + made, frames + 1);
            most = Math.Max(most, took);
            if (made == 0) quiet++;
        }
        double Milliseconds(long time) => time * 1000.0 / Stopwatch.Frequency;
        if (tell) Console.WriteLine($"{level,-12} {Milliseconds(ticks) / (frames * Time.Step * 10),5:0.00} % {Milliseconds(most),6:0.0} ms {bytes / frames,6} bytes {100.0 * quiet / frames,11:0} %");
    }
}
