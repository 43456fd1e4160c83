/*
 * Checks how levels are loaded, unloaded and timed through the static LevelUtility, which knows
 * one current level at a time. Levels come as scenes or as templates, and the content is written
 * as small files given to Play.Start. Loading takes frames, so the tests step with Play.Frame
 * between a call and its result.
 */
namespace QuillmoorGames.Tests;

public class LevelUtilityTests
{
    [Fact]
    public void One_level_is_there_at_a_time()
    {
        Play.Start("{}", files: [("scenes/Pier", """{ "Boat": {} }"""), ("templates/Yard", "{}"),
            ("assets/Pier", """{ "SceneLevelBase": { "_scene": "Pier" } }"""), ("assets/Yard", """{ "TemplateLevelBase": { "_levelTemplate": "Yard" } }""")]);
        Play.Frame(2);
        foreach (var (level, thing) in new[] { ("Pier", "Boat"), ("Yard", "Yard"), ("Pier", "Boat") })
        {
            LevelUtility.LoadLevel(Assets.Get<LevelBase>(level)!);
            // A second load while one is under way is refused and leaves the first alone. Three
            // rounds make the three log entries counted below.
            LevelUtility.LoadLevel(Assets.Get<LevelBase>("Yard")!);
            Play.Frame(3);
            Assert.NotNull(Scenes.Named(thing));
            LevelUtility.UnloadCurrentLevel();
            Play.Frame(3);
            Assert.Equal((null, null), (Scenes.Named(thing), LevelUtility.CurrentLevel));
        }
        Assert.Equal(3, Run.Heard("LevelUtility").Length);
        LevelUtility.LoadLevel(Assets.Get<LevelBase>("Pier")!);
        // The level must not turn up later, when its loading would have ended.
        LevelUtility.UnloadCurrentLevel();              // before it has come
        Play.Frame(5);
        Assert.Equal((null, null), (Scenes.Named("Boat"), LevelUtility.CurrentLevel));
        var gone = 0;
        LevelUtility.LoadLevel(Assets.Get<LevelBase>("Pier")!);
        Play.Frame(3);
        // The second click finds the unloading already asked for, so its callback isn't called and
        // gone stays at 1.
        for (var click = 0; click < 2; click++) LevelUtility.UnloadCurrentLevel(() => gone++);
        Play.Frame(3);
        Assert.Equal(1, gone);
        // The failed level must not stay behind as the current one, or it would block the next
        // load.
        LevelUtility.LoadLevel(new SceneLevelBase { _scene = "nowhere" }, () => Assert.Fail("There is no such level"));
        Play.Frame(3);
        Assert.Null(LevelUtility.CurrentLevel);
    }

    public sealed class Yard : LevelBehaviourBase
    {
        public static readonly List<string> Told = [];

        /// <summary>
        /// Notes whether CurrentLevel already points to this very behaviour when it begins.
        /// </summary>
        protected override void Initialize() => Told.Add($"begins, known: {LevelUtility.CurrentLevel is TemplateLevelBase { BehaviourBase: { } known } && known == this}");
        protected override void Dispose() => Told.Add("ends");
    }

    [Fact]
    public void A_level_begins_when_it_is_known_and_loaded()
    {
        Play.Start("{}", files: [("templates/Yard", """{ "Yard": {} }"""), ("assets/Yard", """{ "TemplateLevelBase": { "_levelTemplate": "Yard" } }""")]);
        Play.Frame(2);
        Yard.Told.Clear();
        LevelUtility.LoadLevel(Assets.Get<LevelBase>("Yard")!, () => Yard.Told.Add("loaded"), () => Yard.Told.Add("loading"));
        Play.Frame();
        LevelUtility.UnloadCurrentLevel(() => Yard.Told.Add("unloaded"));
        // The callback for loading is the last argument of LoadLevel but comes first. The
        // unloading ends within the call, as no frame follows it.
        Assert.Equal(["loading", "loaded", "begins, known: True", "ends", "unloaded"], Yard.Told);
    }

    /// <summary>Neither a pause that began before the level nor one that isn't over counts.</summary>
    [Fact]
    public void The_time_of_a_level_has_no_pauses_in_it()
    {
        Run.Start();
        PauseStateManager.Paused.Value = true;
        LevelUtility.StartLevelTimer();
        Loop.Advance(10);
        foreach (var paused in new[] { false, true, false, true })
        {
            PauseStateManager.Paused.Value = paused;
            Loop.Advance(5);
        }
        // Of the 30 seconds, the first 10 and two stretches of 5 are paused, the last of them
        // still open. Two stretches of 5 remain, which makes 10. Stopping again gives 0, since no
        // timer runs any more.
        Assert.Equal(10, LevelUtility.StopLevelTimer(), .1);
        Assert.Equal(0, LevelUtility.StopLevelTimer());
    }
}
