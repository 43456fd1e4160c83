using System.Diagnostics;
using Brindle.Desktop;
using Brindle.Game;
using Brindle.Tests;
using Raylib_cs;
namespace Brindle.Bench;

/// <summary>Plays all levels in turn, again and again, as fast as it can, and tells what memory is in use after each round. All is drawn but the triangles.</summary>
static class MemoryReport
{
    const double Played = 45;                           // seconds of a level
    const int Rounds = 5, Settling = 150;               // frames at real speed, in which the landscape is merged

    public static void Print()
    {
        (Log.Out, App.FindReachability) = (_ => { }, () => Reachability.LocalNetwork);
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.InitWindow(1280, 720, "Bench");
        NoTriangles.Begin();
        IPart[] parts = [new Renderer(), new CanvasPainter()];
        foreach (var part in parts) part.Load();
        var levels = LevelReport.Levels();
        Loop.Draw = () =>
        {
            Raylib.BeginDrawing();
            foreach (var part in parts) part.Draw();
            Raylib.EndDrawing();
        };
        Loop.Start(new() { Clock = new DrivenClock(), Seed = 1 });
        while (GManager.Current is not { _uiManager.LoadingScreen.Active: false }) Loop.Advance(Time.Step);
        for (var round = 1; round <= Rounds; round++)
        {
            var most = 0L;
            foreach (var level in levels)
            {
                Play(level);
                most = Math.Max(most, Resident());
            }
            var now = Resident();
            Console.WriteLine($"round {round}: {now} MB, at most {most}; alive in .NET {GC.GetTotalMemory(forceFullCollection: true) >> 20} MB");
        }
        Loop.Quit();
        Raylib.CloseWindow();
    }

    /// <summary>Within one run, as players go from level to level.</summary>
    static void Play(string level)
    {
        var gamer = new Gamer();
        if (Scenes.Current.Name == level) Scenes.First<BWK_SceneChanger>()!.LoadSameScene();
        else Scenes.First<BWK_SceneChanger>()!.ForceChangeSceneByName(level);
        for (var frame = 0; frame < Played / Time.Step; frame++)
        {
            gamer.Act();
            Loop.Advance(Time.Step);
            if (frame < Settling) Thread.Sleep(TimeSpan.FromSeconds(Time.Step));
        }
    }

    static long Resident()
    {
        using var program = Process.GetCurrentProcess();
        return program.WorkingSet64 >> 20;
    }
}
