/*
 * Measures how long the mixing desk takes to fill a short buffer, in silence, with one song and
 * with many sources in an echoing space. Start prepares a desk and a scene for each case, and Mix
 * then reads on from that desk, call after call.
 */
using BenchmarkDotNet.Attributes;
using Brindle.Audio;
namespace Brindle.Bench;

/// <summary>Ten milliseconds of sound: what the sound thread has to be done with in a fraction of that time.</summary>
[MemoryDiagnoser, Config(typeof(Here))]
public class SoundBench
{
    /// <summary>
    /// A hundredth of a second with two values per moment: a rate of 48,000 would give 960.
    /// </summary>
    readonly float[] samples = new float[Desk.Rate / 100 * 2];

    [Params("nothing", "a song", "40 sources in a valley")]
    public string What = "";

    [GlobalSetup]
    public void Start()
    {
        // The desk is static and the cases share a process, so each begins with a new one.
        Desk.Now = new();
        Loop.Start(new() { Scene = "People", Clock = new DrivenClock(), Seed = 1 });
        Loop.Advance(.1);
        if (What == "a song") Play("music/harbour", MixerGroup.Music);
        // The case's label decides here, so a new wording in Params has to be matched.
        if (What.StartsWith("40"))
        {
            new SceneObject("Place").Add<SceneSound>(place => place.Space = Assets.Get<SoundSpace>("spaces/valley"));
            for (var i = 0; i < 40; i++) Play("sounds/vehicles/engine", MixerGroup.Effects);
        }
        Thread.Sleep(5000);                             // until the workshop is done
    }

    static void Play(string sound, MixerGroup output) => new SceneObject(sound).Add<AudioSource>(source =>
        (source.Sound, source.Output, source.Loop, source.PlayOnStart, source.Pitch) = (Assets.Get<Sound>(sound), output, true, true, .97f));

    [Benchmark]
    public void Mix() => Desk.Now!.Read(samples);
}
