/*
 * Plays sounds on a driven clock and measures what comes out. Start opens a small scene with a
 * listener and a source; Record then alternates a game frame with a read from the sound device,
 * and Hear reduces the result to a loudness for each ear. A test that listens has to set the
 * static Desk.Now first, and Dispose clears it again. Sounds are made in tasks that run on real
 * time, so tests wait for them with MakeReady or short sleeps. After a change, a first Hear is
 * often thrown away so that the second measures the settled state.
 */
using Brindle.Audio;
namespace Brindle.Tests;

public sealed class SoundTests : IDisposable
{
    /// <summary>
    /// The envelope alternates levels and seconds: .01 up, .98 held, .01 down. That makes exactly 1
    /// second, the length on which the expected times below rest.
    /// </summary>
    const string Tone = """{ "SoundEffect": { "Loud": -20, "Layers": [{ "Wave": "Sine", "Pitch": 220, "Amp": "0 .01 1 .98 1 .01 0" }] } }""";

    /// <summary>
    /// At tempo 240 a beat lasts a quarter of a second, so a bar of four beats takes one second and
    /// this form of two bars takes two. Some tests replace pieces of this text, so its spelling and
    /// spacing matter to them.
    /// </summary>
    const string Song = """
        { "Song": {
          "Tempo": 240, "Key": "A minor",
          "Parts": { "low": { "Play": "tone", "Layer": "bass", "Bars": { "a": "x... x... x... x..." } } },
          "Form": ["1 1: low"],
        } }
        """;

    /// <summary>A player at the origin who looks along -z, and a source.</summary>
    static AudioSource Start(string source = """ "Sound": "tone" """, string more = "", string song = Song)
    {
        Play.Start($$"""
            {
              "Ears": { "tag": "MainCamera", "Camera": {} },
              "Source": { "at": [4, 0, 0], "AudioSource": { {{source}} } }, {{more}}
            }
            """, files: [("assets/tone", Tone), ("assets/song", song)]);
        Play.Frame();
        Assert.Empty(Content.Problems);
        return Scenes.First<AudioSource>()!;
    }

    /// <summary>Plays on and returns what the sound device would have got: the loudness of both ears.</summary>
    static (float Left, float Right) Hear(double seconds)
    {
        var (left, right) = Record(seconds);
        return (Loudness(left), Loudness(right));
    }

    static (float[] Left, float[] Right) Record(double seconds)
    {
        // Desk.Now must be set. The buffer holds just one time step of both ears, left and right
        // in turn, so game and sound can't drift apart; even places are then the left ear and odd
        // ones the right.
        var heard = new List<float>();
        var frame = new float[(int)(Time.Step * Desk.Rate) * 2];
        for (var left = Math.Round(seconds / Time.Step); left > 0; left--)
        {
            Play.Frame();
            Desk.Now!.Read(frame);
            heard.AddRange(frame);
        }
        return ([.. heard.Where((_, i) => i % 2 == 0)], [.. heard.Where((_, i) => i % 2 == 1)]);
    }

    static float Loudness(float[] sound) => MathF.Sqrt(sound.Average(x => x * x));

    /// <summary>
    /// Blocks until the variants of the tone are rendered. The game's clock stands still meanwhile,
    /// so a sound that is already playing isn't late because of it.
    /// </summary>
    static void MakeReady() => Task.WaitAll(Assets.Get<SoundEffect>("tone")!.Clips);

    /// <summary>
    /// The test runner disposes of the instance after each test. Without this the static device
    /// would stay for the next one, though the lengths below are meant to hold without a device.
    /// </summary>
    public void Dispose() => Desk.Now = null;

    /// <summary>
    /// Seconds for which the source should count as playing, out of about 9 watched; 9 therefore
    /// means that it doesn't end. Play.Frame(30) is half a second, so "played again" gives .5 + 1 =
    /// 1.5, while a pause adds nothing. Slow motion stretches the sound, but a time scale of 0
    /// leaves it at its normal length.
    /// </summary>
    public static TheoryData<string, double, Action<AudioSource>> Lengths => new()
    {
        { "as it is", 1, source => source.Play() },
        { "an octave down", 2, source => { source.Pitch = .5f; source.Play(); } },
        { "at pitch 0", 9, source => { source.Pitch = 0; source.Play(); } },
        { "in a loop", 9, source => { source.Loop = true; source.Play(); } },
        { "in slow motion", 2, source => { Time.Scale = .5f; source.Play(); } },
        { "while time stands still", 1, source => { Time.Scale = 0; source.Play(); } },
        { "played again", 1.5, source => { source.Play(); Play.Frame(30); source.Play(); } },
        { "paused for a while", 1, source => { source.Play(); Play.Frame(30); source.Pause(); Play.Frame(90); source.Play(); } },
        { "stopped and played", 1.5, source => { source.Play(); Play.Frame(30); source.Stop(); source.Play(); } },
        { "paused", .5, source => { source.Play(); Play.Frame(30); source.Pause(); } },
        { "switched off", .5, source => { source.Play(); Play.Frame(30); source.Object.Active = false; } },
        { "while switched off", 0, source => { source.Enabled = false; source.Play(); } },
    };

    [Theory, MemberData(nameof(Lengths))]
    public void Plays_as_long_as_it_would_sound_also_without_a_device(string what, double seconds, Action<AudioSource> play)
    {
        var source = Start();
        var played = 0;
        // The counter sits on the listener, not on the source, so it goes on counting when a case
        // switches the source's object off.
        var counter = Scenes.Named("Ears")!.Add<FrameCounter>(counter => counter.OnEach = () => played += source.Playing ? 1 : 0);
        play(source);
        // Frames that the case has already played are taken off, so that an endless sound comes to
        // 9 seconds and not to more.
        Play.Frame((int)(9 / Time.Step) - played);
        // The name of the case is compared along with the number only so that a failure shows it.
        Assert.Equal((what, seconds), (what, Math.Round(played * Time.Step, 1)));
    }

    [Fact]
    public void Is_heard_from_where_it_stands()
    {
        Desk.Now = new();
        // The source stands 4 metres to the right. Wall and crate lie halfway to it but are
        // inactive, so the first measurement has a free path.
        var source = Start(""" "Sound": "tone", "Spatial": 1, "Loop": true, "PlayOnStart": true """,
            """
            "Place": { "SceneSound": {}, "children": {
              "Wall": { "at": [2, -4, 0], "active": false, "collider": "box .2 8 8" },
              "Crate": { "at": [2, -0.3, 0], "active": false, "collider": "box .2 .6 1" },
            } },
            """);
        MakeReady();
        Hear(.2);
        var near = Hear(.2);
        Assert.True(near.Right > near.Left * 2, $"{near}");

        var (wall, crate) = (Scenes.First<SceneSound>()!.Object.Children[0], Scenes.First<SceneSound>()!.Object.Children[1]);
        crate.Active = true;
        Hear(.3);
        var covered = Hear(.2).Right;
        // The crate stays active, so this is the sound behind both, which must be weaker again by
        // a tenth at least.
        wall.Active = true;
        Hear(.3);
        var muffled = Hear(.2).Right;
        Assert.True(near.Right > covered * 1.1f && covered > muffled * 1.1f, $"{near.Right} {covered} {muffled}");
        (wall.Active, crate.Active) = (false, false);

        source.Position = new(-4, 0, 0);
        Hear(.2);
        var mirrored = Hear(.2);
        Assert.Equal(near.Right, mirrored.Left, near.Right * .05f);

        // Four times as far away should leave about a quarter, 4 / 16 = .25, which the range
        // surrounds. At 100 metres there must be exact silence.
        source.Position = new(16, 0, 0);
        Hear(.2);
        Assert.InRange(Hear(.2).Right, near.Right * .15f, near.Right * .3f);

        source.Position = new(100, 0, 0);
        Hear(.2);
        Assert.Equal((0, 0), Hear(.2));
    }

    [Fact]
    public void Comes_as_soon_as_it_is_ready_unless_that_is_too_late()
    {
        Desk.Now = new();
        var source = Start();
        source.Play();
        MakeReady();                                    // this took no time on the driven clock
        Assert.True(Hear(.2).Left > .01f);

        // Both voices wait for the same unfinished clip. When it arrives, late has waited .3
        // seconds and soon only .1. The upper bound at the end has room for one voice but not for
        // two, so late has to stay silent.
        var slow = new TaskCompletionSource<Audio.Clip?>();
        var (soon, late) = (new EffectVoice(slow.Task, false, MixerGroup.Effects) { Left = 1 }, new EffectVoice(slow.Task, false, MixerGroup.Effects) { Left = 1 });
        source.Stop();
        Desk.Now.Add(late);
        Hear(.2);
        Desk.Now.Add(soon);
        Assert.Equal(0, Hear(.1).Left);
        slow.SetResult(Assets.Get<SoundEffect>("tone")!.Render(0));
        Assert.InRange(Hear(.2).Left, .01f, .15f);
    }

    [Fact]
    public void Never_clicks_and_never_exceeds_the_ceiling()
    {
        Desk.Now = new();
        var source = Start();
        MakeReady();
        // Sixty equal tones at once would add up far beyond 1. The peak must stay below that, yet
        // reach .5, so that silence or a crowd turned down too far doesn't pass.
        var crowd = Enumerable.Range(0, 60).Select(_ => source.Object.Clone().Get<AudioSource>()!).ToList();
        foreach (var one in crowd) one.Play();
        var (loud, _) = Record(.3);
        Assert.InRange(Level.Peak(loud), .5f, 1);

        foreach (var one in crowd) one.Stop();
        source.Play();
        Record(.4);
        // The tone is stopped in its middle, where a hard cut would leave a jump between two
        // neighbouring samples. The limit of .01 allows for the wave's own movement and demands a
        // fade down to exactly 0.
        source.Stop();
        var (end, _) = Record(.2);
        Assert.Equal(0, end[^1]);
        Assert.InRange(end.Zip(end.Skip(1), (a, b) => MathF.Abs(a - b)).Max(), 0, .01f);
    }

    [Fact]
    public void Volumes_are_in_decibels()
    {
        Desk.Now = new();
        Start(""" "Sound": "tone", "Loop": true, "PlayOnStart": true """);
        MakeReady();
        Hear(.2);
        var full = Hear(.2).Left;
        // A share is 10^(decibels / 20): -6 gives .5, -20 gives .1 and -80 rounds to 0. Settings
        // stay from row to row, so the effects go back to 0 before music and global volume are
        // tried, and the silenced music must not touch an effect.
        foreach (var (name, decibels, share) in new[] { ("EffectsVolume", -6f, .5f), ("EffectsVolume", 0, 1), ("MusicVolume", -80, 1), ("GlobalVolume", -20, .1f), ("GlobalVolume", -80, 0) })
        {
            Mixer.Set(name, decibels);
            Hear(.2);
            Assert.Equal((name, decibels, share), (name, Mixer.Get(name), MathF.Round(Hear(.2).Left / full, 1)));
        }
    }

    [Fact]
    public void Finished_sounds_are_kept_and_a_damaged_one_is_made_again()
    {
        var saves = Play.Folder("sounds-of-test");
        // Starts the game anew on the same folder, so a later call can find the sounds that an
        // earlier one stored.
        short[][] Make()
        {
            Play.Start("{}", saves, ("assets/tone", Tone));
            return [.. Assets.Get<SoundEffect>("tone")!.Clips.Select(clip => clip.Result!.Samples)];
        }
        var first = Make();
        var file = Directory.EnumerateFiles(saves, "*.wav", SearchOption.AllDirectories).Single();
        // Cut off after 1000 bytes, the file must not be played as it is: the samples have to come
        // out equal and the file has to grow again.
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..1000]);
        Assert.Equal(first, Make());
        Assert.True(new FileInfo(file).Length > 1000);
        Assert.Equal(first, Make());
    }

    [Fact]
    public void Songs_go_on_for_ever_and_their_layers_fade()
    {
        Desk.Now = new();
        var source = Start(""" "Sound": "song", "Output": "Music" """);
        source.Play();
        // The notes are made on real time, so this looks again every 10 milliseconds and gives up
        // after 200 tries.
        for (var patience = 200; Hear(.1).Left == 0 && patience > 0; patience--) Thread.Sleep(10);
        Assert.True(Hear(9).Left > .01f);
        source.Fade("bass", 0, .2f);
        Hear(.3);
        Assert.Equal(0, Hear(1).Left);
        source.Fade("bass", 1, .2f);
        // Fading a layer out must not end the song: the source still plays and the layer can come
        // back.
        Assert.True(Hear(2).Left > .01f && source.Playing);

        source.Fade("bass", 0, .2f);
        Hear(.3);
        source.Volume = 0;
        Hear(6);                                        // by then it is let go
        source.Volume = 1;
        // The layer stays faded out even after the song was let go and taken up again.
        Assert.Equal(0, Hear(2).Left);
        source.Fade("bass", 1, .2f);
        for (var patience = 200; Hear(.1).Left == 0 && patience > 0; patience--) Thread.Sleep(10);
        Assert.True(Hear(2).Left > .01f);
    }

    [Fact]
    public void The_next_bar_can_be_another_line_of_the_song()
    {
        Desk.Now = new();
        // Twelve resting bars come first, about 12 seconds, so what is heard after 3 silent ones
        // can only come from the leap. Entries count lines from 0, which makes "fight" the second
        // line.
        var source = Start(""" "Sound": "song", "Output": "Music" """, song: Song
            .Replace("""["1 1: low"]""", """["1 1 1 1 1 1 1 1 1 1 1 1: low rest", "1 1: low"], "Entries": { "fight": 1 }""")
            .Replace("x...\" }", "x...\", \"rest\": \".... .... .... ....\" }"));
        source.Play();
        Thread.Sleep(100);                              // until its note is made
        Assert.Equal(0, Hear(3).Left);
        source.Leap("fight");
        Assert.True(Hear(2).Left > .01f);
    }

    [Fact]
    public void A_space_answers_as_its_click_says()
    {
        // Echo works in blocks, so its result is compared with the plain sum over sound[j] ·
        // click[i - Part - j], which comes out Reply.Part samples late. Three single impulses keep
        // the input simple, and the fixed seed keeps it repeatable. As 6000 is no multiple of 128,
        // the last block has only 112 samples.
        var space = new SoundSpace { Time = .2f, Echoes = ".15 -3" };
        var click = space.Click(new(0));
        var sound = new float[6000];
        var random = new Random(1);
        foreach (var at in new[] { 0, 700, 3001 }) sound[at] = random.Swing();
        float[] left = new float[sound.Length], right = new float[sound.Length];
        var echo = new Echo(space.Reply);
        for (var i = 0; i < sound.Length; i += 128) echo.Run(sound.AsSpan(i..Math.Min(i + 128, sound.Length)), left.AsSpan(i), right.AsSpan(i));
        for (var i = Reply.Part; i < sound.Length; i += 7)
        {
            var expected = 0f;
            for (var j = 0; j <= i - Reply.Part; j++) expected += sound[j] * (i - Reply.Part - j < click.Length ? click[i - Reply.Part - j] : 0);
            Assert.Equal(expected, left[i], 1e-5f);
        }
    }

    [Theory]
    [InlineData("1 8: low", "'1 8: low': '8' is no chord from 1 to 7")]
    [InlineData("1: lwo", "'1: lwo': there is no part 'lwo'")]
    [InlineData("1: low b", "'1: low b': there is no pattern 'low b'")]
    [InlineData("1: low c", "'1: low c': 'low c' doesn't fill its last bar")]
    public void Mistakes_in_a_song_are_reported(string form, string message)
    {
        // Adds a pattern "c" of a single step, too short for a bar. The place reported is that of
        // the song as a whole, 1:3, so the message itself has to quote the faulty line of the
        // form.
        Play.Start("{}", files: [("assets/tone", Tone), ("assets/song", Song.Replace("1 1: low", form).Replace("""{ "a":""", """{ "c": "x", "a":"""))]);
        Assets.Get<Song>("song");
        Assert.Equal(["content/assets/song.json:1:3: " + message], Content.Problems);
    }
}

/// <summary>
/// Lets a test run code in each frame of the game; without OnEach it does nothing.
/// </summary>
public sealed class FrameCounter : Component
{
    public Action? OnEach { get; set; }
    protected override void OnFrame() => OnEach?.Invoke();
}
