/*
 * Plays levels with a simulated player and checks or prints how he fares. Story goes from level to
 * level and Win plays one of them through all its losses; both advance the game through PlayUntil,
 * which lets the player act, steps one frame and then gathers money, view faults and idle times.
 * The fields patience, storyPlace, watch and gamer steer these loops, so a test sets them before
 * it plays.
 */
using Brindle.Game;
namespace Brindle.Tests;

/// <summary>The whole story from a fresh start, played with mouse and keys alone. What it prints is the game's difficulty curve.</summary>
public class PlaythroughTests(ITestOutputHelper output)
{
    /// <summary>
    /// Looked up anew at each use, because the manager changes while levels come and go; Win holds
    /// on to the player it began with for the same reason.
    /// </summary>
    static GManager Hub => GManager.instance;
    static PlayerManager Player => Hub._playerManager;

    sealed record Result(string Level, double Lost, double Seconds, double Accuracy, double Heads, double Damage, double Money);

    Gamer gamer = new();
    int? storyPlace;                                    // the number of the level by which its people are as strong as they are
    int patience = 4;                                   // how often a level may be lost
    readonly Dictionary<string, int> hurtAt = [];       // by waypoint
    readonly List<string> hitEarly = [];                // where a hit came although he saw no full bar
    readonly RunView view = new();
    int purse, earned;                                  // what he had a frame ago, and what has come in

    [Fact]
    public void Every_level_can_be_won()
    {
        foreach (var result in Story()) Tell(result);
        // Checked only after the whole story, so one run reports the faults of all levels
        // together.
        Assert.Empty(view.Faults);
        Assert.Empty(hitEarly);
    }

    /// <summary>For whoever balances the game: how ten players fare on average.</summary>
    [Theory(Explicit = true)]
    [InlineData(true), InlineData(false)]
    public void Ten_players(bool beginners)
    {
        patience = 20;
        var results = new List<Result>();
        for (var seed = 1; seed <= 10; seed++)
        {
            gamer = new(seed, beginners);
            results.AddRange(Story());
        }
        foreach (var level in results.GroupBy(result => result.Level))
        {
            // Averages one number over the runs through this level: 3 losses among ten players are
            // printed as 0.3.
            double Mean(Func<Result, double> number) => level.Average(number);
            Tell(new(level.Key, Mean(one => one.Lost), Mean(one => one.Seconds), Mean(one => one.Accuracy), Mean(one => one.Heads), Mean(one => one.Damage), Mean(one => one.Money)));
        }
        Assert.Empty(hitEarly);
    }

    void Tell(Result result) => output.WriteLine(
        $"{result.Level,-12} lost {result.Lost:0.#} times, {result.Seconds,3:0} seconds, {result.Accuracy,3:0} % hits, {result.Heads,2:0} heads, {result.Damage,3:0} damage, {result.Money,3:0} earned");

    /// <summary>For whoever balances prices: what a player can buy, and when, if he plays the story three times.</summary>
    [Fact(Explicit = true)]
    public void Three_rounds()
    {
        patience = 20;
        foreach (var result in Story(rounds: 3)) output.WriteLine($"{result.Level,-12} {result.Money,4:0} earned, has {Hub._moneyController.Money.Value} and {Hub._moneyController.Gold.Value} gold");
    }

    /// <summary>From the first level to the last, each when it is won and paid.</summary>
    IEnumerable<Result> Story(int rounds = 1)
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        Play.Real();
        PlayUntil(() => GManager.Current is { IsLevelStarted: true }, 30);
        var story = Hub.missionInfoData.TutorialLevelMissionInfos.Concat(Hub.missionInfoData.LevelMissionInfos).Select(level => level.Scene.SceneName);
        // The last mission in story order that has a scene file in the output folder, so missions
        // without one don't keep the story from ending.
        var last = story.Last(level => File.Exists(Path.Combine(AppContext.BaseDirectory, "content/scenes", level + ".json")));
        while (true)
        {
            var result = Win();
            // Handed out before the next level is awaited, so a caller that reads the purse
            // between two results sees it as this level left it.
            yield return result;
            // The count goes down only when the last level is won, as the name is compared first:
            // with 3 rounds the story ends at its third win there.
            if (result.Level == last && --rounds == 0) yield break;
            PlayUntil(() => GManager.Current is { IsLevelStarted: true, IsLevelCompleted: false }, 60);
            if (gamer.Bought.Count > 0) output.WriteLine("buys " + string.Join(", ", gamer.Bought));
            gamer.Bought.Clear();
        }
    }

    /// <summary>For whoever changes a level: how six players fare in it, with their first weapons.</summary>
    [Theory(Explicit = true)]
    [InlineData("Harbour1"), InlineData("Harbour2"), InlineData("Harbour3"), InlineData("Harbour4"), InlineData("Harbour5"), InlineData("Harbour6")]
    [InlineData("Rooftops1"), InlineData("Rooftops2"), InlineData("Rooftops3"), InlineData("Rooftops4"), InlineData("Rooftops5")]
    [InlineData("B-P-Level01"), InlineData("B-R-Level01"), InlineData("B-S-Level01"), InlineData("CoastRoad"), InlineData("OpenWater")]
    public void Six_players_in(string level)
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        (patience, watch) = (20, true);
        // The lists of idle times and of hurts aren't emptied between seeds, so what is printed
        // after the loop is the sum of all six players, not a mean.
        for (var seed = 1; seed <= 6; seed++)
        {
            gamer = new(seed) { Stays = true };
            Play.Real(level: level);
            PlayUntil(() => GManager.Current is { IsLevelStarted: true }, 30);
            Tell(Win());
        }
        TellIdle();
        output.WriteLine("hurt at " + string.Join(", ", hurtAt.Select(place => $"{place.Key} {place.Value}")));
    }

    /// <summary>The same in the chases, whose people are as strong as at that place in the story; beginners stare at each new vehicle for a while.</summary>
    [Theory(Explicit = true)]
    [InlineData("CoastRoad", 6, true), InlineData("OpenWater", 11, true), InlineData("CoastRoad", 6, false), InlineData("OpenWater", 11, false)]
    public void Six_players_chase(string level, int place, bool beginners)
    {
        (patience, storyPlace) = (20, place);
        for (var seed = 1; seed <= 6; seed++)
        {
            gamer = new(seed, beginners);
            Begin(level);
            Tell(Win());
        }
    }

    [Theory]
    [InlineData("Harbour2", 2, 41), InlineData("Harbour3", 3, 25), InlineData("CoastRoad", 6, 41), InlineData("OpenWater", 11, 41)]
    public void Who_only_stands_and_looks_is_warned_and_hurt_but_has_time(string level, int place, double longest)
    {
        storyPlace = place;
        Begin(level);
        // The gamer plays until he aims and they look at him. From then on only frames are
        // stepped, so he does nothing more.
        PlayUntil(() => Player is { IsZoomedIn: true, TheyLook: true }, 60);
        Play.Frame(10);
        Player.CurrentPlayerTrigger!._lookControl!.Pitch = 30;         // or he would fire
        var (start, warned, hurt) = (Time.Real, 0d, new List<double>());
        Player._health.HealthDecreaseValue += _ => hurt.Add(Time.Real - start);
        // Ends with his death or after 40 seconds. A longest of 41 therefore lets him survive,
        // while 25 demands that he is dead by then.
        while (!Player.IsDead && Time.Real < start + 40)
        {
            Play.Frame();
            if (warned == 0 && Hub._uiManager._attentionText.Active) warned = Time.Real - start;
        }
        output.WriteLine($"{level} warned after {warned:0.0} s, hurt after {string.Join(", ", hurt.Select(time => $"{time:0.0}"))}, {Player._health.HealthAi} left");
        // Without a warning the value stays 0 and fails the lower bound. With a first hit at 3.0
        // s, the warning has to come between 0.5 and 2.0 s.
        Assert.InRange(warned, .5, hurt[0] - 1);
        Assert.InRange(Time.Real - start, 15, longest);
    }

    /// <summary>
    /// Set storyPlace before calling this: PlayUntil hands it to the manager from the first frame
    /// on, while the level is still starting.
    /// </summary>
    void Begin(string level)
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        Play.Real(level: level);
        Preferences.SetInt("ticketInfoShown", 1);       // he has come past that
        PlayUntil(() => GManager.Current is { IsLevelStarted: true }, 30);
    }

    [Theory]
    [InlineData("CoastRoad", 6), InlineData("OpenWater", 11)]
    public void Chases_can_be_won_and_there_is_always_somebody_to_shoot_at(string level, int place)
    {
        storyPlace = place;
        Begin(level);
        watch = true;
        var result = Win();
        Tell(result);
        TellIdle();
        // Win takes the name from the scene it finds, so this proves that the chase asked for was
        // played and no other level.
        Assert.Equal(level, result.Level);
        // Only gaps above half a second get into the list, and an empty list passes.
        Assert.All(idle, time => Assert.InRange(time.Seconds, 0, 3.5));
    }

    /// <summary>Designers begin with it.</summary>
    [Fact]
    public void The_level_in_the_docs_can_be_won()
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        var folder = AppContext.BaseDirectory;
        var scene = Path.Combine(folder, "content/scenes/FromTheDocs.json");
        // The text between the first two fences is the first code block of the page. It begins
        // with the language tag, whose letters are cut off to leave the bare JSON, so the level
        // has to stay the first block there.
        File.WriteAllText(scene, File.ReadAllText(Path.Combine(folder, "docs/levels.md")).Split("```")[1]["jsonc".Length..]);
        try
        {
            Play.Real(level: "FromTheDocs");
            PlayUntil(() => GManager.Current is { IsLevelStarted: true }, 30);
            Assert.Equal("FromTheDocs", Win().Level);
            Assert.Equal("Corner", GManager.instance._playerManager.CurrentPlayerTrigger?.Object.Name);       // its second and last waypoint
            Assert.Empty(Content.Problems);
        }
        finally { File.Delete(scene); }
    }

    // ---- When there was nobody to shoot at, while he aimed

    bool watch;
    /// <summary>
    /// Start of the gap that is still open, or null while there is none.
    /// </summary>
    double? since;
    readonly List<(double At, double Seconds)> idle = [];

    void TellIdle() => output.WriteLine("with nothing to shoot at for " + string.Join(", ", idle.Select(time => $"{time.Seconds:0.0} s at {time.At:0}")));

    /// <summary>
    /// Called after each frame. A gap opens when he aims at nobody and is noted when it closes, be
    /// it by a target, by lowering the weapon or by the end of the level: from 12.0 to 13.2 it
    /// becomes 1.2 s at 12, while one of 0.4 s is dropped.
    /// </summary>
    void Watch()
    {
        var nothing = GManager.Current is { HasPlayer: true, IsLevelCompleted: false } && Player.IsZoomedIn && !Gamer.SeesTarget;
        if (nothing) since ??= Time.Now;
        else if (since is { } begun)
        {
            if (Time.Now - begun > .5) idle.Add((begun, Time.Now - begun));
            since = null;
        }
    }

    /// <summary>
    /// Needs a level that has started, and returns when the game has left it after the win. Damage,
    /// seconds, accuracy and heads belong to the winning attempt, whereas the money covers the lost
    /// ones too.
    /// </summary>
    Result Win()
    {
        var level = Scenes.Current.Name;
        (purse, earned) = (Hub._moneyController.Money.Value, 0);
        for (var lost = 0; ; lost++)
        {
            // With a patience of 4 he may lose four times and win the fifth attempt; a fifth loss
            // fails the test.
            Assert.True(lost <= patience, $"{level} is too hard");
            var (player, start, damage) = (Player, Time.Real, 0);
            player._health.HealthDecreaseValue += hurt =>
            {
                damage += hurt;
                // A hit is fair only while the attention bar is visible and full. Any other is
                // noted with its level and waypoint, and the tests that check the list fail at
                // their end.
                if (hurt > 0 && Hub._uiManager._attentionBar is not { Fill: 1, Object.ActiveInScene: true }) hitEarly.Add($"{level}, {player.CurrentPlayerTrigger?.Object.Name}");
                if (hurt > 0 && player.CurrentPlayerTrigger is { } here) hurtAt[here.Object.Name] = hurtAt.GetValueOrDefault(here.Object.Name) + hurt;
            };
            PlayUntil(() => Hub.IsLevelCompleted || Hub.IsLevelFailed, 300);
            if (Hub.IsLevelCompleted)
            {
                var seconds = Time.Real - start;
                // Read before playing on, because the next wait runs until the level is no longer
                // completed.
                var (accuracy, heads) = (player.Accuracy(), player._TotalHeadShot);
                PlayUntil(() => !Hub.IsLevelCompleted, 30);            // with what was in his chest
                return new(level, lost, seconds, accuracy, heads, damage, earned);
            }
            output.WriteLine($"{level,-12} lost after {Time.Real - start:0} seconds at {player.CurrentPlayerTrigger?.Object.Name}: {Hub._uiManager.FailReasonText.Value}");
            // The gamer himself has to get out of the failed state here, by what he presses. Then
            // the next turn counts damage and time from zero.
            PlayUntil(() => GManager.Current is { IsLevelStarted: true, IsLevelFailed: false }, 60);
        }
    }

    /// <summary>
    /// The condition is tested before each frame, so if it already holds nothing is played. The
    /// limit turns a game that hangs into a failure that names the scene.
    /// </summary>
    void PlayUntil(Func<bool> there, double seconds)
    {
        for (var end = Time.Real + seconds; !there();)
        {
            Assert.True(Time.Real < end, $"nothing happens any more in {Scenes.Current.Name}");
            // Repeated each frame, so that a manager that appears while waiting gets the number
            // too.
            if (storyPlace is { } place && GManager.Current is { } game) game.SC_GlobalLevelIndex = place;
            gamer.Act();
            Play.Frame();
            if (watch) Watch();
            // Between levels there may be no manager. The purse then keeps its last value, and the
            // next manager's money is compared with that.
            if (GManager.Current is not { } hub) continue;
            if (hub.HasPlayer) view.Watch(Player);
            // Only rises count, so purchases don't lower what he earned: 100, 130, 80, 90 makes 30
            // + 10 = 40.
            earned += Math.Max(hub._moneyController.Money.Value - purse, 0);
            purse = hub._moneyController.Money.Value;
        }
    }
}
