/*
 * Measures a frame of a scene in which sixty armed people animate while their solvers follow one
 * target. Start builds the crowd once; Frame then advances that same run, so each measured frame
 * continues from the one before. The driven clock and fixed seed keep runs comparable.
 */
using BenchmarkDotNet.Attributes;
namespace Brindle.Bench;

/// <summary>A frame with sixty enemies in all their states, who look and aim at somebody, with their hit zones and weapons.</summary>
[MemoryDiagnoser, Config(typeof(Here))]
public class CrowdBench
{
    const int Enemies = 60;
    static readonly string[] states = ["", "Target", "StandShot", "DangerMove", "CoverHLeft", "Sitting", "PhoneCall", "NoGunWalk"];

    [GlobalSetup]
    public void Start()
    {
        Loop.Start(new() { Scene = "Start", Clock = new DrivenClock(), Seed = 1 });
        Play(1);
        var target = new SceneObject("Target") { LocalPosition = new(0, 1.6f, 9) };
        for (var i = 0; i < Enemies; i++)
        {
            // Ten to a row, two apart: enemy 37 stands at (14, 0, 6).
            var enemy = Template.Find("people/person")!.Make(new(i % 10 * 2, 0, i / 10 * 2));
            new SceneObject("Gun", enemy).Add<InHand>(gun => gun.Weapon = Assets.Get<HeldWeapon>(i % 3 == 0 ? "weapons/finch" : "weapons/shrike")!);
            enemy.Add<LookSolver>(solver => solver.Target = target);
            enemy.Add<AimSolver>(solver => solver.Target = target);
            var animator = enemy.Get<Animator>()!;
            animator.Controller = Assets.Get<AnimatorController>("animators/enemy");
            // Eight states and five values of Move have no common divisor, so the first forty
            // enemies get each pairing once.
            animator.Set(states[i % states.Length], true);
            animator.Set("Move", i % 5);
        }
        Play(300);
    }

    [Benchmark]
    public void Frame() => Play(1);

    static void Play(int frames) => Loop.Advance(frames * Time.Step);
}
