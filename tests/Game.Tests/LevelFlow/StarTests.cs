using Brindle.Game;
namespace Brindle.Tests;

public class StarTests
{
    [Fact]
    public void The_clock_takes_two_stars_and_then_the_level()
    {
        var stage = new Stage();
        stage.Begin();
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

    [Theory, InlineData(0, 65, 71), InlineData(1, 71, 77), InlineData(3, 83, 89)]
    public void Whoever_barely_made_it_is_better_than_fewer_players(int stars, int least, int most)
    {
        var stage = new Stage();
        stage.Begin();
        (stage.Player._StarEarnFromLevel, stage.Player._StarEarnFromStealth) = (stars, 0);
        stage.ShootEverybody();
        Loop.Advance(8);
        var praise = stage.Screens.BetterThanTexts[0].Value;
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

    /// <summary>Whoever fires as soon as the level begins knew of the player all along.</summary>
    [Theory]
    [InlineData(1, 0), InlineData(10, 1)]
    public void Fire_takes_it_too_but_is_news_only_later(double after, int news)
    {
        var stage = new Stage();
        stage.Begin();
        Loop.Advance(after);
        stage.Hub.LoseStealthStar();
        Assert.Equal((0, news), (stage.Player._StarEarnFromStealth, stage.Screens.HeadShotSpawnPoint.Children.Count));
    }

    /// <summary>There are two maps with five levels each, so level 11 is on the first one again.</summary>
    [Fact]
    public void Every_level_keeps_its_stars_and_the_map_shows_them()
    {
        var saves = Play.Folder("stars");
        var stage = new Stage(saves) { Level = 1 };
        stage.Begin();
        while (stage.Level < 10) PlayOne(stage);
        Assert.Equal([3, 2, 0, 3, -1], OnMap(stage, 2));
        while (stage.Level < 13) PlayOne(stage);
        Loop.Quit();

        stage = new(saves);
        stage.Begin();
        Assert.Equal((13, 3, "CHAPTER 3"), (stage.Hub.SC_GlobalLevelIndex, stage.Hub._MissionSettings.LevelNumber, stage.Screens.ChapterNameText.Value));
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
