using Brindle.Game;
using Brindle.Tests;
namespace Brindle.Audio;

/// <summary>Lets the tests' gamer play a level, keeps what a player would hear, and tells what drowns in it.</summary>
static class Mix
{
    public static int Play(string level, double? seconds, string folder)
    {
        (Log.Out, App.FindReachability) = (_ => { }, () => Reachability.LocalNetwork);
        var desk = Desk.Now = new();
        Loop.Start(new() { Clock = new DrivenClock(), Seed = 1, Level = level });
        var listener = new Listener();
        var gamer = new Gamer();
        while (GManager.Current is not { IsLevelStarted: true }) Step();
        desk.Overheard = listener.Hear;
        for (var end = Time.Real + (seconds ?? 150); Time.Real < end && (seconds != null || Scenes.Current.Name == level);) listener.Add(Step());
        Desk.Now = null;
        Export.Save(folder, $"played/{level}", listener.Clip);
        File.WriteAllText(Path.Combine(folder, $"played/{level}.txt"), listener.Diary());
        Console.WriteLine(listener.Report());
        return 0;

        float[] Step()
        {
            gamer.Act();
            Loop.Advance(Time.Step);
            while (Workshop.Busy) Thread.Sleep(1);      // the game runs faster here than any device plays
            var heard = new float[(int)Math.Round(Time.Step * Desk.Rate) * 2];
            desk.Read(heard);
            return heard;
        }
    }
}
