/*
 * Checks how a level's stars are won, lost, kept through a revival and stored for the map. Apart
 * from two tests that play in a Range by frames, the tests build a Stage, call Begin, let time
 * pass with Loop.Advance and read the hub, the player or the screens. The player holds two counts,
 * one star count for the time and one for stealth, and CalculateStarValue makes one value of them.
 */
using Brindle.Game;
namespace Brindle.Tests;

public class StarTests
{
    [Fact]
    public void The_clock_takes_two_stars_and_then_the_level()
    {
        var stage = new Stage();
        stage.Begin();
        // Takes a time on the level's clock, not a span: it advances by what is missing, so the
        // times have to rise. Asking for 46 after 44 lets two seconds pass.
        int StarsAt(double time)
        {
            Loop.Advance(time - stage.Hub.TimerCache);
            return stage.Player._StarEarnFromLevel;
        }
        Assert.Equal([3, 2, 1, 1], new[] { 44.0, 46, 56, 118 }.Select(StarsAt));
        Assert.False(stage.Hub.IsLevelFailed);
        Loop.Advance(3);
        Assert.Equal("Time Over", stage.Screens.FailReasonText.Value);
    }

    /// <summary>
    /// A star lifts the expected range by 6: it is 65 to 71 with none, and 65 + 3 * 6 = 83 to 89
    /// with three.
    /// </summary>
    [Theory, InlineData(0, 65, 71), InlineData(1, 71, 77), InlineData(3, 83, 89)]
    public void Whoever_barely_made_it_is_better_than_fewer_players(int stars, int least, int most)
    {
        var stage = new Stage();
        stage.Begin();
        (stage.Player._StarEarnFromLevel, stage.Player._StarEarnFromStealth) = (stars, 0);
        stage.ShootEverybody();
        Loop.Advance(8);
        var praise = stage.Screens.BetterThanTexts[0].Value;
        // Joins all digits of the sentence into one number, so this holds while the praise
        // contains a single figure.
        Assert.InRange(int.Parse(string.Concat(praise.Where(char.IsDigit))), least, most);
    }

    [Fact]
    public void Nobody_loses_time_at_a_checkpoint()
    {
        var stage = new Stage();
        stage.Begin();
        Loop.Advance(10);
        var before = stage.Hub.TimerCache;
        stage.Hub.CheckPointStart(null);
        // Enough to run out the clock of a new Stage, which in the first test is over by 121
        // seconds.
        Loop.Advance(200);
        Assert.Equal((LevelPhase.AtCheckpoint, before), (stage.Hub.Phase, stage.Hub.TimerCache));
        stage.Hub.ChecpointContinue();
        Loop.Advance(10);
        Assert.Equal(before + 10, stage.Hub.TimerCache);
    }

    [Fact]
    public void An_alarm_takes_the_star_for_stealth_unless_the_last_bullet_flies()
    {
        var stage = new Stage();
        stage.Begin();
        stage.Player.LastBulletEffectActive = stage.Player.LastBulletMoving = true;
        stage.Hub.AlarmStart();
        Assert.Equal(1, stage.Player._StarEarnFromStealth);
        stage.Player.LastBulletMoving = false;
        stage.Hub.AlarmStart();
        Assert.Equal(0, stage.Player._StarEarnFromStealth);
    }

    [Theory]
    [InlineData("Harbour3", false), InlineData("Rooftops1", false), InlineData("Rooftops2", true), InlineData("Rooftops4", true)]
    public void Who_is_offered_a_star_for_stealth_keeps_it_in_cover(string scene, bool offered)
    {
        var range = new Range(scene: scene, peace: false);
        Play.Frame(60 * 40);
        Assert.Equal((offered, offered ? 1 : 0), (Range.Screens.StealthRule.Active, range.Player._StarEarnFromStealth));
    }

    [Fact]
    public void A_security_camera_sees_who_stays_up_warns_him_and_brings_another_one()
    {
        var range = new Range(scene: "Rooftops4", peace: false);
        Assert.Equal("0/11", Range.Screens.KillNumberText.Value);
        // Three times 300 frames of aiming make 900 and cost nothing, as he goes back into cover
        // in between. The 540 at one stretch below cost the star and bring a twelfth enemy.
        for (var times = 0; times < 3; times++)
        {
            range.Aim();
            Play.Frame(60 * 5);
            range.Press(Key.MouseRight, 60);
        }
        Assert.Equal(1, range.Player._StarEarnFromStealth);
        range.Aim();
        Play.Frame(60 * 9);
        Assert.Equal((0, "0/12"), (range.Player._StarEarnFromStealth, Range.Screens.KillNumberText.Value));
    }

    [Fact]
    public void No_star_and_no_time_for_one_comes_back_with_who_continues_after_a_death()
    {
        var stage = new Stage();
        stage.Hub.LostStarsStayLost = true;
        stage.Begin();
        Loop.Advance(46);
        stage.Hub.AlarmStart();
        stage.Player._TotalKills = 1;
        stage.Lose().Hub.Revive();
        Assert.Equal((0, 2, 0), (stage.Hub.TimerCache, stage.Player._StarEarnFromLevel, stage.Player._StarEarnFromStealth));
        Assert.Equal([false, true], stage.Screens.TopStarsMarks.Take(2).Select(mark => mark.Active));
        // The clock is back at 0, but the next star still goes as if it ran on from 46: 46 + 7 =
        // 53 leaves it, 46 + 7 + 4 = 57 takes it.
        Loop.Advance(7);
        Assert.Equal(2, stage.Player._StarEarnFromLevel);
        Loop.Advance(4);
        Assert.Equal(1, stage.Player._StarEarnFromLevel);

        // Stars come back if the flag is off, or if nobody was killed yet. The two counts then
        // make 4, while CalculateStarValue gives 3.
        foreach (var (stays, kills) in (ReadOnlySpan<(bool, int)>)[(false, 1), (true, 0)])
        {
            (stage.Hub.LostStarsStayLost, stage.Player._TotalKills) = (stays, kills);
            Loop.Advance(46);
            stage.Lose().Hub.Revive();
            Assert.Equal((3, 1, 3), (stage.Player._StarEarnFromLevel, stage.Player._StarEarnFromStealth, stage.Hub.CalculateStarValue()));
        }
    }

    /// <summary>The story has ten levels, and the first one comes only once.</summary>
    [Theory, InlineData(9, 300), InlineData(19, 300), InlineData(29, 310), InlineData(18, 120)]
    public void A_level_that_needs_longer_has_its_time_in_every_round(int level, int seconds)
    {
        var stage = new Stage { Level = level };
        stage.Hub.SC_AssignDefaultChapterNames([.. Enumerable.Range(1, 10).Select(place => $"{place}")]);
        stage.Hub._levelTimer.InEachRound = true;
        // Level 19 has no entry and takes the 300 of level 9, ten before it. Level 29 has its own
        // 310, which goes before that, and 18 meets no entry and gets 120.
        stage.Hub._levelTimer.LevelTimeData = [new() { LevelNumber = 9, MaxTime = 300 }, new() { LevelNumber = 29, MaxTime = 310 }];
        stage.Begin();
        Assert.Equal(seconds, stage.Hub.ReturnLevelMaxTime());
    }

    /// <summary>There are two maps with five levels each, so level 11 is on the first one again.</summary>
    [Fact]
    public void Every_level_keeps_its_stars_and_the_map_shows_them()
    {
        var saves = Play.Folder("stars");
        var stage = new Stage(saves) { Level = 1 };
        stage.Begin();
        while (stage.Level < 10) PlayOne(stage);
        // These are levels 6 to 10: 7 has one star for time and one for stealth, 8 was skipped and
        // shows 0, and 10 is not played yet, which shows as -1.
        Assert.Equal([3, 2, 0, 3, -1], OnMap(stage, 2));
        while (stage.Level < 13) PlayOne(stage);
        Loop.Quit();

        stage = new(saves);
        stage.Begin();
        Assert.Equal((13, 3, "CHAPTER 3"), (stage.Hub.SC_GlobalLevelIndex, stage.Hub._MissionSettings.LevelNumber, stage.Screens.ChapterNameText.Value));
        // Levels 1 to 5 were played on this map before. In its second round 11 and 12 are done, so
        // the other three places are back to -1.
        Assert.Equal([3, 3, -1, -1, -1], OnMap(stage, 1));
    }

    static void PlayOne(Stage stage)
    {
        if (stage.Level == 7) Loop.Advance(57);         // one star of the time is left, and the one for stealth
        if (stage.Level != 8) stage.ShootEverybody().Continue();
        else
        {
            stage.Lose().Hub.SkipLevel();
            stage.Accept();
        }
    }

    static IEnumerable<int> OnMap(Stage stage, int map) => Enumerable.Range(1, 5).Select(place => stage.Hub.GetLevelStarWithInfo(map, place));
}
