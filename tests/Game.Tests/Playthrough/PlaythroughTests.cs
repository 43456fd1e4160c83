using Brindle.Game;
namespace Brindle.Tests;

/// <summary>The whole story from a fresh start, played with mouse and keys alone. What it prints is the game's difficulty curve.</summary>
public class PlaythroughTests(ITestOutputHelper output)
{
    const int Patience = 4;                             // how often a level may be lost

    static GManager Hub => GManager.instance;
    static PlayerManager Player => Hub._playerManager;

    readonly Gamer gamer = new();

    [Fact]
    public void Every_level_can_be_won()
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        Play.Real();
        PlayUntil(() => Hub is { IsLevelStarted: true }, 30);
        var story = Hub.missionInfoData.TutorialLevelMissionInfos.Concat(Hub.missionInfoData.LevelMissionInfos).Select(level => level.Scene.SceneName);
        var last = story.Last(level => File.Exists(Path.Combine(AppContext.BaseDirectory, "content/scenes", level + ".json")));

        output.WriteLine($"{"level",-12} {"lost",4} {"seconds",7} {"accuracy",8} {"heads",5} {"damage",6} {"money",5}");
        while (Win() != last)
        {
            PlayUntil(() => Hub is { IsLevelStarted: true, IsLevelCompleted: false }, 60);
            if (gamer.Bought.Count > 0) output.WriteLine("buys " + string.Join(", ", gamer.Bought));
            gamer.Bought.Clear();
        }
    }

    /// <summary>Plays the level that has begun until it is won and paid.</summary>
    string Win()
    {
        var level = Scenes.Current.Name;
        var money = Hub._moneyController.Money.Value;
        for (var lost = 0; ; lost++)
        {
            Assert.True(lost <= Patience, $"{level} is too hard");
            var (player, start, damage) = (Player, Time.Real, 0);
            player._health.HealthDecreaseValue += hurt => damage += hurt;
            PlayUntil(() => Hub.IsLevelCompleted || Hub.IsLevelFailed, 300);
            if (Hub.IsLevelCompleted)
            {
                var seconds = Time.Real - start;
                PlayUntil(() => Hub._moneyController.Money.Value > money, 30);
                output.WriteLine($"{level,-12} {lost,4} {seconds,7:0} {player.Accuracy(),8} {player._TotalHeadShot,5} {damage,6} {Hub._moneyController.Money.Value - money,5}");
                return level;
            }
            output.WriteLine($"{level,-12} lost after {Time.Real - start:0} seconds: {Hub._uiManager.FailReasonText.Value}");
            PlayUntil(() => Hub is { IsLevelStarted: true, IsLevelFailed: false }, 60);
        }
    }

    void PlayUntil(Func<bool> there, double seconds)
    {
        for (var end = Time.Real + seconds; !there();)
        {
            Assert.True(Time.Real < end, $"nothing happens any more in {Scenes.Current.Name}");
            gamer.Act();
            Play.Frame();
        }
    }
}
