using Brindle.Meta;
using Brindle.Toolkit;
namespace Brindle.Tests;

public class WrongClockTests
{
    static void Start(string saves, DateTimeOffset now)
    {
        if (Loop.Running) Loop.Quit();
        Log.Out = _ => { };
        Loop.Start(new() { Saves = saves, Clock = new DrivenClock(now), Seed = 1 });
        Loop.Advance(6);
        Scenes.First<BWK_BattlePass>(inactive: true)!.Public_InitializeScript();        // as from the fifth level on
    }

    /// <summary>Somebody puts a clock right that was two days ahead, and comes back to the game, which has run all the time.</summary>
    [Fact]
    public void A_clock_that_is_set_back_meanwhile_prolongs_nothing()
    {
        var now = new DateTimeOffset(2030, 1, 3, 8, 0, 0, default);
        Start(Play.Folder("saves-of-clock"), now);
        var gift = Scenes.First<TimerDay>(inactive: true)!;
        gift.Object.Active = true;                      // as from the second level on
        gift.StartTimer();
        Scenes.First<BWK_ChestSystem>()!.DropAChest();
        Loop.Focus(false);
        ((DrivenClock)Time.Clock).Set(now.AddDays(-2));
        Loop.Focus(true);
        Loop.Advance(1);
        Assert.False(Scenes.First<BWK_BattlePass>(inactive: true)!.BattlePassLockedUI.Active);
        var quests = Scenes.First<DailyQuestManager>()!.SelectedQuestList.ToArray();

        ((DrivenClock)Time.Clock).Set(now.AddDays(-1).AddMinutes(1));
        Loop.Advance(1);
        Assert.NotEqual(quests, Scenes.First<DailyQuestManager>()!.SelectedQuestList);
        Assert.True(gift.targetButton.Interactable);
        Assert.Equal(BWK_ChestSlot.ChestState.ReadyToOpen, Scenes.All<BWK_ChestSlot>(inactive: true)[0].chestState);
        Assert.Equal(2, Preferences.GetInt("DayCount"));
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
