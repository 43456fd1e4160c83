/*
 * Checks pooled sound effects, music tracks and footsteps by the volume, pitch and playing state
 * of their sources. StartPool builds a scene with a pool and a guard and keeps the cue and the
 * pool in static fields, which Playing and the prepared test data read, so it has to run before
 * them. StartMusic does the like for two tracks, without shared fields. The static fields rely on
 * tests running one after another.
 */
using Brindle.Toolkit;
namespace Brindle.Tests;

public class AudioTests
{
    /// <summary>
    /// Lasts about 60 frames at pitch 1, which is why 70 frames are enough elsewhere to outlast it.
    /// </summary>
    const string Second = """{ "SoundEffect": { "Layers": [{ "Amp": "1 .99 1 .005 0" }] } }""";

    /// <summary>
    /// Static because the actions in Ends are made before there is a scene and look the cue up only
    /// when they run.
    /// </summary>
    static SimpleAudioEvent cue = null!;
    static BWK_AudioSFXManager pool = null!;

    /// <summary>
    /// The text in cueFields is put right behind the pitch, so it must begin with a comma. The
    /// pitch is fixed at 1 to keep the length of the sound known.
    /// </summary>
    static SceneObject StartPool(bool grows = false, string cueFields = "")
    {
        Play.Start($$"""
            { "Sounds": { "BWK_AudioSFXManager": { "AudioCenter": "AudioManagerCenter", "PoolExpend": {{(grows ? "true" : "false")}} } }, "Guard": { "at": [3, 0, 0] } }
            """, files: [("assets/AudioManagerCenter", """{ "BWK_AudioManagerCenter": {} }"""), ("assets/second", Second),
                ("assets/cue", $$"""{ "SimpleAudioEvent": { "clips": "second", "pitch": [1, 1]{{cueFields}} } }""")]);
        Play.Frame();
        Assert.Empty(Content.Problems);
        (cue, pool) = (Assets.Get<SimpleAudioEvent>("cue")!, Scenes.First<BWK_AudioSFXManager>()!);
        return Scenes.Named("Guard")!;
    }

    static int Playing => pool.AudioSource.Count(source => source.Playing);

    /// <summary>
    /// No frame passes between the 21 cues, so none of the sounds can end. The last cue finds all
    /// 20 sources busy and is heard only if the pool may grow.
    /// </summary>
    [Theory, InlineData(false, 20), InlineData(true, 21)]
    public void Cues_borrow_sources_in_order_and_never_take_a_busy_one(bool grows, int sources)
    {
        var guard = StartPool(grows);
        var used = new List<string>();
        for (var i = 0; i < 21; i++)
        {
            cue.Play(guard);
            used.Add(cue.source!.Object.Name);
        }
        Assert.Equal(Enumerable.Range(0, 20).Select(i => "PooledAudioSource" + i), used[..20]);
        Assert.Equal((sources, sources), (pool.AudioSource.Count, Playing));
    }

    /// <summary>
    /// The number is how many of two sounds still play two frames after the action.
    /// </summary>
    public static TheoryData<string, int, Action<SceneObject>> Ends => new()
    {
        { "followed object destroyed", 0, guard => guard.Destroy() },
        { "followed object switched off", 0, guard => guard.Active = false },
        { "stopped: only the later one", 1, _ => cue.StopAudioSource() },
        { "time stands still", 2, _ => Time.Scale = 0 },
        { "nothing", 2, _ => { } },
    };

    [Theory, MemberData(nameof(Ends))]
    public void Every_source_comes_back_however_its_sound_ends(string what, int left, Action<SceneObject> end)
    {
        var guard = StartPool();
        cue.Play(guard);
        cue.Play(guard);
        end(guard);
        Play.Frame(2);
        // The name of the case stands on both sides only so that a failure shows it.
        Assert.Equal((what, left), (what, Playing));
        // This must also hold with Time.Scale at 0, so the return of a source cannot depend on
        // scaled time.
        Play.Frame(70);
        Assert.Equal((what, 20, 0), (what, pool.AudioSource.Count, Playing));
        // A source that still hung on the destroyed guard would be gone with him; the null check
        // finds that.
        Assert.All(pool.AudioSource, source => Assert.True(source != null && source.Object.Parent == pool.Object && !source.Object.Active));
    }

    [Fact]
    public void A_source_that_has_just_come_free_is_heard_elsewhere()
    {
        var guard = StartPool();
        cue.Play(guard);
        // No frame runs before the next cue, so anything that waits for a frame to tidy up has not
        // happened when a source is wanted again.
        guard.Active = false;
        cue.AttachObject = false;
        cue.Play(pool.Object);
        Assert.Equal(1, Playing);
        Play.Frame(70);
        Assert.All(pool.AudioSource, source => Assert.True(source.Object.Parent == pool.Object && !source.Object.Active));
    }

    [Fact]
    public void Slow_sounds_are_heard_to_their_end()
    {
        var guard = StartPool(cueFields: """, "volume": [1, 1], "FadeIn": true, "FadeTime": 0.5""");
        // Half the pitch doubles the length to about 120 frames.
        cue.pitch = new(.5f);
        cue.Play(guard);
        // A quarter of a second is half of the fade, so the volume must lie between its ends.
        Play.Frame(15);
        Assert.InRange(cue.source!.Volume, .1f, .9f);
        // After 115 frames the slow sound still plays; after 125 it is over. A source taken back
        // after the normal length would fail here.
        Play.Frame(100);
        Assert.Equal((1, 1f), (Playing, cue.source.Volume));
        Play.Frame(10);
        Assert.Equal(0, Playing);
    }

    [Fact]
    public void Steps_and_bullets_sound_like_what_they_touch()
    {
        const string Scene = """
            { "Ears": { "tag": "MainCamera", "Camera": {} }, "Sounds": { "BWK_AudioSFXManager": { "AudioCenter": "AudioManagerCenter" } },
              "Deck": { "tag": "Wood", "at": [0, -1, 0], "collider": "box 4 1 4" }, "Yard": { "at": [9, -1, 0], "collider": "box 4 1 4" },
              "Guard": { "PersonSounds": { "Steps": "surfaces", "Cues": { "Thud": "soft" } } } }
            """;
        static string Cue(string clip) => $$"""{ "SimpleAudioEvent": { "clips": "{{clip}}" } }""";
        // Both clips have the same content, and only their names tell which cue was chosen.
        Play.Start(Scene, files: [("assets/AudioManagerCenter", """{ "BWK_AudioManagerCenter": {} }"""), ("assets/second", Second), ("assets/third", Second),
            ("assets/soft", Cue("second")), ("assets/hard", Cue("third")), ("assets/surfaces", """{ "SurfaceSounds": { "Other": "hard", "ByTag": { "Wood": "soft" } } }""")]);
        Play.Frame();
        var (guard, sources) = (Scenes.First<PersonSounds>()!, Scenes.First<BWK_AudioSFXManager>()!.AudioSource);
        guard.Step();
        guard.Thud();
        guard.Gasp();                                   // has no cue
        guard.Position = new(9, 0, 0);
        guard.Step();
        foreach (var x in new[] { 0, 9 })
            new SceneObject("Hit") { Position = new(x, 0, 0) }.Add<ImpactSound>(hit => hit.Sounds = Assets.Get<SurfaceSounds>("surfaces")!);
        // Sources are borrowed in order and nothing has ended yet, so the list reads like the
        // calls: step on wood, thud, step in the yard, hit on wood, hit in the yard. The yard has
        // no tag and falls to Other.
        Assert.Equal(["second", "second", "third", "second", "third"], sources.Where(source => source.Playing).Select(source => source.Sound!.Name));
    }

    /// <summary>
    /// The extra fields go to the first track only and must begin with a comma.
    /// </summary>
    static BWKMusicManager StartMusic(string fields = "")
    {
        Play.Start($$"""{ "Music": { "BWKMusicManager": { "MusicGroup": [{ "Clip": "second"{{fields}} }, { "Clip": "second" }] } } }""", files: [("assets/second", Second)]);
        Play.Frame();
        return Scenes.First<BWKMusicManager>()!;
    }

    [Fact]
    public void Tracks_fade_in_and_out()
    {
        var music = StartMusic();
        var track = music.MusicGroup[0];
        var late = 0L;
        track.PlayMusicDelayEvent += () => late = Time.Frame;
        music.PlayMusic(0);
        var start = Time.Frame;
        Play.Frame(60);
        Assert.InRange(track.Source.Volume, .5f, .9f);
        Play.Frame(60);
        // The event is due one frame after PlayMusic even though no delay is set.
        Assert.Equal((1f, true, start + 1), (track.Source.Volume, track.Source.Playing, late));
        music.StopMusicWithPitch(0);
        Play.Frame(120);
        // Slowing down ends in silence at pitch 0 but leaves the source playing.
        Assert.Equal((0f, 0f, true), (track.Source.Volume, track.Source.Pitch, track.Source.Playing));
    }

    [Fact]
    public void A_track_that_is_stopped_while_it_still_comes_in_falls_silent()
    {
        // The stop comes 30 frames into a fade-in of 120. If that went on beside the fade-out, the
        // track would be loud again by the time of the check.
        var music = StartMusic(""", "FadeIn": 2, "FadeOut": 0.5""");
        music.PlayMusic(0);
        Play.Frame(30);
        music.StopMusic(0);
        Play.Frame(150);
        Assert.Equal(0, music.MusicGroup[0].Source.Volume);
    }

    /// <summary>
    /// With a delay of one second the fade-out is still waiting when the track is played again, and
    /// asking twice must not leave a second one waiting.
    /// </summary>
    public static TheoryData<string, Action<BWKMusicManager>> Stops => new()
    {
        { "slowing down", music => music.StopMusicWithPitch(0) },
        { "fading", music => music.StopMusic(0) },
        { "fading later", music => { music.MusicGroup[0].DelayTimeFadeOut = 1; music.StopMusic(0); } },
        { "fading later, asked twice", music => { music.MusicGroup[0].DelayTimeFadeOut = 1; music.StopMusic(0); music.StopMusic(0); } },
        { "paused", music => music.PauseAllMusic() },
        { "muted", music => music.MuteAllMusic() },
        { "stopped", music => music.StopAllMusic() },
    };

    [Theory, MemberData(nameof(Stops))]
    public void A_track_that_is_played_again_is_heard_whatever_was_ending_it(string what, Action<BWKMusicManager> stop)
    {
        var music = StartMusic();
        var source = music.MusicGroup[0].Source;
        music.PlayMusic(0);
        Play.Frame(150);
        stop(music);
        Play.Frame(30);
        music.PlayMusic(0);
        // Three seconds give any ending that was not called off time to spoil the volume or pitch.
        Play.Frame(180);
        Assert.Equal((what, 1f, 1f, true), (what, source.Volume, source.Pitch, source.Playing));
    }

    [Fact]
    public void Steps_follow_the_ground_and_the_speed()
    {
        // Names and clips belong together by index: Metal is second, so it takes the second clip.
        Play.Start("""
            { "Floor": { "tag": "Metal", "at": [0, -1, 0], "collider": "box 9 1 9" },
              "Walker": { "AudioSource": {}, "BWK_GroundChecker": { "GroundName": ["Wood", "Metal"], "GroundAudioClip": ["other", "second"] } } }
            """, files: [("assets/second", Second), ("assets/other", Second)]);
        Play.Frame();
        var (walker, source, steps) = (Scenes.First<BWK_GroundChecker>()!, Scenes.First<AudioSource>()!, 0);
        walker.Stepped += () => steps++;
        for (var i = 0; i < 60; i++)
        {
            walker.CheckGroundSound(.5f);
            Play.Frame();
        }
        // Sixty calls make two steps, so calling in each frame does not start a step each time.
        Assert.Equal(("second", 1.9f, 2), (source.Sound!.Name, source.Pitch, steps));
        // Speed 0 silences the source at once, without another frame.
        walker.CheckGroundSound(0);
        Assert.False(source.Playing);
    }
}
