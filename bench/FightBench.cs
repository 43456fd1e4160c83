/*
 * Measures a frame of a running level on a driven clock. Start waits for the chapter data, loads
 * the range, puts its own enemies in place of those there, tells the hub which level this is and
 * starts it. Frame then continues that same fight by one step a call.
 */
using BenchmarkDotNet.Attributes;
using Brindle.Game;
namespace Brindle.Bench;

/// <summary>A frame of a level without drawing: nobody there, and sixty who fight, patrol and look around.</summary>
[MemoryDiagnoser, Config(typeof(Here))]
public class FightBench
{
    [Params(0, 60)]
    public int Enemies;

    static GManager Hub => GManager.instance;

    [GlobalSetup]
    public void Start()
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        Loop.Start(new() { Clock = new DrivenClock(), Seed = 1 });
        PlayUntil(() => GManager.Current is { isChapterInfoAssigned: true });
        Scenes.Load("Range");
        PlayUntil(() => Scenes.Current.Name == "Range");
        // A copy from before the new ones are made, so that only the scene's own enemies are
        // removed below.
        var before = Hub._enemyLevelManager._allEnemyList.ToArray();
        for (var i = 0; i < Enemies; i++)
        {
            var place = new Vector3(i % 10 * 3 - 14, 0, i / 10 * -4 - 10);
            var enemy = Template.Find(i % 3 == 0 ? "people/sentry" : "people/guard")!.Make(place);
            // Every sixth is also a third, so only sentries get a route, three units along x.
            if (i % 6 == 0) enemy.Get<Patrol>()!.points = [new("Here") { Position = place }, new("There") { Position = place + Vector3.UnitX * 3 }];
        }
        // Without new enemies the first of the old ones stays; otherwise the new ones already
        // stand there.
        foreach (var guard in before[(Enemies == 0 ? 1 : 0)..]) guard.Vanish();                  // the last one would end the level
        Play(1);
        Hub.SC_CurrentRealIndex(9);
        Hub.SC_CurrentChapterInfo("Normal", "Range", 0, 1);
        Hub.SC_CurrentLevelInfo("Range", 0);
        Play(2);
        Hub.TimerOn = false;                            // it takes longer than any level
        Hub.AcceptButtonAndStartLevel();
        Play(300);
    }

    [Benchmark]
    public void Frame() => Play(1);

    static void Play(int frames) => Loop.Advance(frames * Time.Step);

    static void PlayUntil(Func<bool> there)
    {
        while (!there()) Play(1);
    }
}
