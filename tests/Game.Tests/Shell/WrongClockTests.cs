using Brindle.Meta;
namespace Brindle.Tests;

public class WrongClockTests
{
    static void Start(string saves, DateTimeOffset now)
    {
        if (Loop.Running) Loop.Quit();
        Log.Out = _ => { };
        Loop.Start(new() { Saves = saves, Clock = new DrivenClock(now), Seed = 1 });
        Loop.Advance(6);
    }

    /// <summary>The clock was so many days off during one run. A day after it was put right, all that a day brings is there again.</summary>
    [Theory]
    [InlineData(1.5), InlineData(3653), InlineData(-400)]
    public void A_day_later_all_goes_on(double off)
    {
        var (saves, now) = (Play.Folder("saves-of-clock"), new DateTimeOffset(2030, 1, 1, 8, 0, 0, default));
        Start(saves, now);
        Start(saves, now.AddDays(off));
        Start(saves, now.AddHours(1));
        var quests = Scenes.First<DailyQuestManager>()!.SelectedQuestList.ToArray();
        Start(saves, now.AddHours(26));
        Assert.True(Scenes.Only<DailyReward>()!.Notification);
        Assert.NotEqual(quests, Scenes.First<DailyQuestManager>()!.SelectedQuestList);
        Assert.False(Scenes.First<BWK_BattlePass>(inactive: true)!.BattlePassLockedUI.Active);
    }
}
