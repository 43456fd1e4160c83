/*
 * Tests daily quests from progress to payment: claims, extra rewards for claimed quests,
 * replacement quests, doubling by video, and the change of period. Begin starts the scene and
 * collects what OnClaimReward pays in claimed, which goes on across restarts within a test.
 * Buttons finds what can be pressed in the window, so CreateQuestWindow has to come first. Videos
 * are played by calling the success methods of the manager directly, and time passes through
 * Loop.Advance.
 */
using Brindle.Meta;
namespace Brindle.Tests;

public class QuestTests
{
    /// <summary>
    /// A period lasts one minute, so advancing 61 seconds always ends one. There are three Kill
    /// quests, of which only the first has rewards, and a single Win quest. The extras pay Ticket 1
    /// for one claimed quest and Gold 7 for two.
    /// </summary>
    const string Scene = """
        { "Quests": { "DailyQuestManager": {
            "QuestWindowParent": "@Screen", "QuestWindow": "window", "QuestTemplate": "card", "QuestPrizeTemplate": "prize", "ProgressPrizeTemplate": "extra", "NotificationIcon": "@New",
            "hours": 0, "minutes": 1, "NewQuestOfferAfterClaimed": true, "Progress_Reward": true, "_Progress_Rewards": [{ "RewardName": "Ticket", "RewardNumber": 1 }, { "RewardName": "Gold", "RewardNumber": 7 }],
            "_typeDailyQuests": [
              { "QuestDatas": [
                { "QuestName": "Kill", "TaskNumber": 2, "Description": "Get {TaskNumber}", "RewardDatas": [{ "RewardName": "Money", "RewardNumber": 50 }, { "RewardName": "Ticket", "RewardNumber": 1 }] },
                { "QuestName": "Kill", "TaskNumber": 3 },
                { "QuestName": "Kill", "TaskNumber": 4 },
              ] },
              { "QuestDatas": [{ "QuestName": "Win", "TaskNumber": 1, "RewardDatas": [{ "RewardName": "Gold", "RewardNumber": 1 }] }] },
            ],
          } },
          "Screen": {}, "New": { "active": false } }
        """;
    /// <summary>
    /// All four templates use these parts, so a letter means different things in different views: F
    /// asks for another quest on a card but for the video in the double window. In the quest window
    /// C holds the cards and D the extras.
    /// </summary>
    const string Parts = """
        { 
          "QuestWindowView": { "Close": "@E", "TimeLeft": "@T", "Quests": "@C", "Other": "@F", "OtherReady": "@B", "Extra": "@A", "Claimed": "@G", "ExtraRewards": "@D" },
          "QuestView": { "Task": "@T", "Number": "@T2", "Bar": "@G", "Rewards": "@C", "Progress": "@D", "Claim": "@E", "Another": "@F", "Claimed": "@A" },
          "QuestExtraView": { "Amount": "@T", "Name": "@T2", "Icon": "@H", "Claim": "@E", "Ready": "@A" },
          "QuestDoubleView": { "Once": "@C", "More": "@D", "Claim": "@E", "Video": "@F", "Close": "@I" },
          "children": { "T": { "text": "" }, "T2": { "text": "" }, "A": {}, "B": {}, "C": {}, "D": {}, "E": { "button": {} }, "F": { "button": {} }, "G": { "slider": {} }, "H": { "image": {} }, "I": { "button": {} } } }
        """;

    readonly List<string> claimed = [];

    DailyQuestManager Begin(string? saves = null)
    {
        Play.Start(Scene, saves, [.. new[] { "window", "card", "prize", "extra" }.Select(name => ("templates/" + name, Parts))]);
        Play.Frame();
        var quests = Scenes.Only<DailyQuestManager>()!;
        // One event may carry several rewards, so names and amounts are paired up and noted one by
        // one.
        quests.OnClaimReward += (names, amounts, _) => claimed.AddRange(names.Zip(amounts, (name, amount) => $"{name} {amount}"));
        return quests;
    }

    /// <summary>What can be pressed below a part of the open window: on cards, the second button asks for another quest.</summary>
    static Button[] Buttons(string part, string which = "E") =>
        [.. Scenes.Named("window")!.Find(part)!.Children.Select(item => item.Find(which)!.Get<Button>()!)];
    /// <summary>
    /// The icon stands for finished quests and for extras alike, as long as they are unclaimed.
    /// </summary>
    static bool SomethingWaits => Scenes.Only<DailyQuestManager>()!.NotificationIcon!.Active;

    [Fact]
    public void A_quest_is_claimed_once_and_survives_a_restart()
    {
        var saves = Shop.Saves();
        var quests = Begin(saves);
        quests.CreateQuestWindow();
        // Nothing is done yet, so the claim button must pay nothing.
        Buttons("C")[0].Click();
        Assert.Empty(claimed);
        quests.IncreaseQuestTask("Kill");
        // No quest has this name, so it must not count towards Kill, which needs one more.
        quests.IncreaseQuestTask("Dance");
        Assert.False(SomethingWaits);
        quests.IncreaseQuestTask("Kill");
        Assert.True(SomethingWaits);

        quests = Begin(saves);
        Assert.True(SomethingWaits);
        quests.CreateQuestWindow();
        var claim = Buttons("C")[0];
        claim.Click();
        // The same button again, as in a quick double click: the quest is paid once.
        claim.Click();
        Assert.Equal(["Money 50", "Ticket 1"], claimed);
        Assert.True(SomethingWaits);                    // the reward for having claimed one
        Play.Frame();
        Buttons("D")[0].Click();
        Assert.False(SomethingWaits);

        Begin(saves).CreateQuestWindow();
        // Claimed quests stay claimed after a restart, so the count remains at three: Money,
        // Ticket and the extra Ticket.
        Buttons("C")[0].Click();
        Assert.Equal(3, claimed.Count);
    }

    [Fact]
    public void Each_period_goes_on_to_the_next_quest_of_a_type()
    {
        var quests = Begin();
        quests.CreateQuestWindow();
        List<string> turns = [];
        for (var i = 0; i < 5; i++)
        {
            quests.IncreaseQuestTask("Win");
            // Notes the index of the chosen quest per type. Kill goes 0, 1, 2 and back to 0, while
            // Win has only one quest and stays at 0.
            turns.Add(string.Join(' ', quests.SelectedQuestList) + (SomethingWaits ? "!" : ""));
            Loop.Advance(61);
        }
        Assert.Equal(["0 0!", "1 0!", "2 0!", "0 0!", "1 0!"], turns);
        // The end of a period pays a finished quest by itself, and the extra for one claimed quest
        // with it.
        Assert.Equal(Enumerable.Repeat("Gold 1, Ticket 1", 5), claimed.Chunk(2).Select(both => string.Join(", ", both)));      // done, and never claimed
    }

    /// <summary>Another quest for a claimed one never comes claimed, and rewards for claimed quests are paid once in a period.</summary>
    [Fact]
    public void Quests_that_were_replaced_can_be_done_again()
    {
        var quests = Begin();
        quests.CreateQuestWindow();
        for (var round = 0; round < 3; round++)
        {
            quests.IncreaseQuestTask("Win");
            Play.Frame();
            Buttons("C")[1].Click();
            Play.Frame();
            Buttons("D")[0].Click();
            // The second extra needs two quests claimed at the same time. A replaced quest no
            // longer counts, so there is never more than one and Gold 7 stays out of the list,
            // though Win is claimed three times.
            Buttons("D")[1].Click();
            Play.Frame();
            Buttons("C", which: "F")[1].Click();
            // Answers the request made by the click above and puts an unclaimed quest on the card.
            quests.RWNewQuestSuccess();
            quests.RWNewQuestSuccess();                 // nobody asked for a second one
            Play.Frame();
        }
        Assert.Equal(["Gold 1", "Ticket 1", "Gold 1", "Gold 1"], claimed);
    }

    [Fact]
    public void Another_quest_takes_back_no_extra()
    {
        var quests = Begin();
        // Both cards are claimed below, which earns the extra for two.
        quests.CompleteAllQuest();
        quests.CreateQuestWindow();
        Buttons("C")[0].Click();
        Play.Frame();
        Buttons("C")[1].Click();
        Play.Frame();
        Buttons("C", which: "F")[1].Click();
        quests.RWNewQuestSuccess();
        Play.Frame();
        // Drops the rewards of the quests themselves, so that only the extra is left to compare.
        claimed.Clear();
        // Only one claimed quest is on show by now, but the extra was earned before the other was
        // replaced and must still be paid.
        Buttons("D")[1].Click();
        Assert.Equal(["Gold 7"], claimed);
    }

    [Fact]
    public void A_video_doubles_the_rewards_once()
    {
        var quests = Begin();
        (quests.quests_reward_multiplier_rv, quests.MultiplierWindow) = (true, new(Template.Find("window")!));
        quests.IncreaseQuestTask("Win");
        quests.CreateQuestWindow();
        // No claim is waiting for a video yet, so this must pay nothing.
        quests.RwMultiplierSuccess();
        Buttons("C")[1].Click();
        // Every template carries a QuestDoubleView, the quest window too, so the name alone isn't
        // enough; the last one is the window just opened by the claim.
        Scenes.All<QuestDoubleView>().Last(one => one.Object.Name == "window").Video.Click();
        quests.RwMultiplierSuccess();
        // The claim was settled by the first success, so a second one adds nothing: Gold 1 becomes
        // Gold 2 once.
        quests.RwMultiplierSuccess();
        Assert.Equal(["Gold 2"], claimed);
    }

    /// <summary>What the quest brings is paid when its period ends, and the rest of it when the video does.</summary>
    [Theory]
    [InlineData("Kill", 0, "Money 50, Ticket 1, Ticket 1, Money 50, Ticket 1")]
    [InlineData("Win", 1, "Gold 1, Ticket 1, Gold 1")]
    public void A_video_counts_also_if_the_period_ends_meanwhile(string deed, int card, string all)
    {
        var quests = Begin();
        (quests.quests_reward_multiplier_rv, quests.MultiplierWindow) = (true, new(Template.Find("window")!));
        // Kill needs both steps. Win is done after one, and the second must not count.
        for (var i = 0; i < 2; i++) quests.IncreaseQuestTask(deed);
        quests.CreateQuestWindow();
        Buttons("C")[card].Click();
        Scenes.All<QuestDoubleView>().Last(one => one.Object.Name == "window").Video.Click();
        // The period ends before the video does: the quest is paid once here, along with the
        // Ticket for a claimed quest.
        Loop.Advance(61);
        // The first success pays the quest's rewards once more, without the extra, and the second
        // finds nothing left.
        for (var i = 0; i < 2; i++) quests.RwMultiplierSuccess();
        Assert.Equal(all, string.Join(", ", claimed));
    }

    /// <summary>Somebody presses whatever there is, sees videos to their end, and leaves. What he has done is paid once, and once more for a video.</summary>
    [Fact]
    public void No_quest_is_lost_or_paid_twice() => Whim.Try(10, whim =>
    {
        claimed.Clear();
        var (saves, done, doubled) = (Shop.Saves(), 0, 0);
        var quests = Again();
        for (var i = 0; i < 80; i++)
        {
            whim.Do(("win", Win), ("win", Win), ("kill", () => quests.IncreaseQuestTask("Kill")), ("open", quests.CreateQuestWindow), ("press", whim.Click), ("press", whim.Click), ("press", whim.Click),
                ("double", quests.RwMultiplierSuccess), ("another", quests.RWNewQuestSuccess), ("wait", () => Loop.Advance(25)), ("leave", () => quests = Again()));
            Play.Frame(whim.Below(3));
        }
        // Ends the last period, so that quests done but never claimed are paid before the sums are
        // compared.
        Loop.Advance(61);
        // Gold 2 counts twice, so both ways to be doubled come out equal: one quest done and one
        // video give 2, whether paid as Gold 2 or as Gold 1 two times. Extras are Ticket 1 and
        // Gold 7 and don't disturb the sum.
        Assert.Equal(done + doubled, claimed.Count(one => one == "Gold 1") + 2 * claimed.Count(one => one == "Gold 2"));
        // Without a single finished quest the sums would agree at 0 and prove nothing.
        Assert.True(done > 0);

        DailyQuestManager Again()
        {
            var quests = Begin(saves);
            (quests.quests_reward_multiplier_rv, quests.MultiplierWindow) = (true, new(Template.Find("window")!));
            // Relies on the rewards being noted before this event comes. The last entry then tells
            // which quest was doubled: Gold is Win, while the rewards of Kill end with a Ticket
            // and don't count.
            quests.RWMultiplierSuccess += () => doubled += claimed[^1].StartsWith("Gold") ? 1 : 0;
            Play.Frame();
            return quests;
        }
        void Win()
        {
            var quest = quests._typeDailyQuests[1].QuestDatas[0];
            // Must be asked before the step: further wins on a finished quest earn nothing and
            // mustn't be counted.
            if (!quest.IsDone) done++;
            quests.IncreaseQuestTask("Win");
        }
    });

    [Fact]
    public void Descriptions_are_translated_where_there_is_a_translation()
    {
        var quests = Begin();
        quests.TranslateRequest = true;
        // The translation is handed back while the event is still running, and for Kill nothing
        // is, so its own description stays. The number is filled in afterwards, in either text.
        // The handler must be there before the window is built.
        quests.GetLocalizationEvent += (name, _) =>
        {
            if (name == "Win") quests.GetLocalizationReturnValue("Gewinne {TaskNumber}");
        };
        quests.CreateQuestWindow();
        Assert.Equal(["Get 2", "Gewinne 1"], Scenes.Named("window")!.Find("C")!.Children.Select(card => card.Get<QuestView>()!.Task.Value));
    }

    [Fact]
    public void Developers_finish_all_quests_and_begin_anew()
    {
        var quests = Begin();
        quests.CompleteAllQuest();
        Assert.True(SomethingWaits);
        Preferences.SetInt("Money", 5);
        // Despite its name it clears only what belongs to the quests: the player's Money stays at
        // 5.
        quests.DeleteAllKey();
        Assert.Equal((false, 5), (SomethingWaits, Preferences.GetInt("Money")));
    }
}
