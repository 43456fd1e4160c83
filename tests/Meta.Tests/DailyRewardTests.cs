/*
 * Tests the daily reward window: what each day pays, when a day passes or the run starts over, and
 * what rewarded videos may double or open. Begin starts a small scene on the test's saves and
 * records claims and messages in claimed; Press then goes through the buttons as a player would.
 * Begin has to come first, because Press looks for the DailyReward of the running scene. A second
 * Begin within a test stands for a restart, with saves and claimed both carried over.
 */
using Brindle.Meta;
namespace Brindle.Tests;

public class DailyRewardTests
{
    /// <summary>
    /// Day 1 pays two rewards and the other days one each. All templates are the same part, so
    /// objects made from them share a name and Press has to tell them apart by their parents.
    /// </summary>
    const string Scene = """
        { "Days": { "DailyReward": {
            "DailyRewardWindow": "@Window", "DailyRewardButtonSpawnPoint": "@Window", "WindowSpawnPoint": "@Window",
            "DailyButtonTemplate": "part", "RewardWindowTemplate": "part", "Rewards": "part", "ClaimButton": "part", "ClaimRVButton": "part", "SkipDayButton": "part",
            "_RewardedVideo": true, "_SkipDayRewarded": true, "_skipDayLimitForADay": 1,
            "_Days": [
              { "DailyRewardData": [{ "RewardName": "Money", "Reward": 100 }, { "RewardName": "Gold", "Reward": 5 }] },
              { "DailyRewardData": [{ "RewardName": "Ticket", "Reward": 1 }] },
              { "DailyRewardData": [{ "RewardName": "Gold", "Reward": 9 }] },
            ],
          } },
          "Window": {} }
        """;
    const string Part = """
        { "button": {}, 
          "RewardDayView": { "Press": "", "Day": "@T", "Today": "@A", "Rewards": "@A", "Over": "@A", "OverText": "@T", "Skip": "@A" }, "DailyGiftView": { "Icon": "@H", "Amount": "@T", "About": "@T" },
          "DailyGiftsView": { "Rewards": "@A", "Buttons": "@A", "Close": "" }, "ClaimView": { "Claim": "", "Label": "@T" },
          "children": { "T": { "text": "" }, "A": {}, "H": { "image": {} } } }
        """;

    /// <summary>
    /// xUnit makes a new instance for each case, so cases share neither saves nor claims.
    /// </summary>
    readonly string saves = Shop.Saves();
    readonly List<string> claimed = [];

    /// <summary>Begins the game again, so many hours after the day that is remembered was due.</summary>
    DailyReward Begin(double? late = null)
    {
        Play.Start(Scene, saves, ("templates/part", Part));
        // A negative value lies ahead: -1 makes the day due in an hour, 6 makes it six hours
        // overdue. It is written before the first frame, so that it is there when the scene begins
        // to run.
        if (late is { } hours) Preferences.SetText("NextDay", $"{DateTime.SpecifyKind(Time.Local.AddHours(-hours), DateTimeKind.Local).ToBinary()}");
        Play.Frame();
        var days = Scenes.Only<DailyReward>()!;
        // Only the first name and amount are noted, yet day 1 is expected as Money 100 and Gold 5,
        // so the event has to come once per reward. An exclamation mark tells what was paid for a
        // video.
        days.RewardClaimedEvent += (names, amounts, _, _) => claimed.Add($"{names[0]} {amounts[0]}");
        days.RewardClaimedRewardedVideoEvent += (names, amounts, _, _) => claimed.Add($"{names[0]} {amounts[0]}!");
        days.MessageEvent += claimed.Add;
        return days;
    }

    /// <summary>Presses the day's button, then one in its window: the one that closes it, claims, or asks for the video.</summary>
    static void Press(int day, int? then = null)
    {
        Scenes.Only<DailyReward>()!.OpenDailyRewardWindow();
        Play.Frame();
        Button[] All() => [.. Scenes.All<ClaimView>().Where(part => part.Object.Name == "part").Select(part => part.Get<Button>()!)];
        // Parts directly below Window are the buttons of the days, in order, so day counts from 1.
        var days = All().Where(button => button.Object.Parent!.Name == "Window").ToArray();
        days[day - 1].Click();
        // The choices are the last two parts below A: 0 closes or claims, 1 asks for the video.
        if (then is { } choice) All().Except(days).Where(button => button.Object.Parent!.Name == "A").TakeLast(2).ElementAt(choice).Click();
        Play.Frame();
    }

    [Theory]
    [InlineData(-1, 1, "Money 100, Gold 5")]                        // not yet due: claimed already
    [InlineData(6, 2, "Money 100, Gold 5, Ticket 1")]
    [InlineData(23, 2, "Money 100, Gold 5, Ticket 1")]
    [InlineData(26, 1, "Money 100, Gold 5, Money 100, Gold 5")]     // away for too long
    public void Who_comes_back_in_time_goes_on(double late, int day, string all)
    {
        Begin();
        Press(1, then: 0);
        var days = Begin(late);
        // The claim of the first start is still in the list. At 6 and 23 hours day 2 adds its
        // Ticket, and at 26 the run is back at day 1. If nothing is due there is nothing to claim,
        // so only the day's button is pressed.
        Press(day, days.Notification ? 0 : null);
        Assert.Equal(all, string.Join(", ", claimed));
        Assert.False(days.Notification);
    }

    [Theory, InlineData("", false, "Completed"), InlineData("Left behind", false, "Left behind"), InlineData("Left behind", true, "Completed")]
    public void A_past_day_tells_what_became_of_it(string missed, bool claims, string told)
    {
        Begin();
        if (claims) Press(1, then: 0);
        // Six hours late day 2 has begun, so day 1 is over, claimed or not. Only an unclaimed day
        // shows MissedText, and without such a text it reads Completed too.
        var days = Begin(late: 6);
        days.MissedText = missed;
        days.OpenDailyRewardWindow();
        Assert.Equal(told, Scenes.All<RewardDayView>(inactive: true)[0].OverText.Value);
    }

    [Fact]
    public void Videos_double_a_day_once_and_open_the_next_one_once()
    {
        var days = Begin();
        // Nobody has asked for this video, so it must pay nothing.
        days.RewardedVideoRewardClaimed();
        Press(2);
        Press(1, then: 1);
        days.RewardedVideoRewardClaimed();
        days.RewardedVideoRewardClaimed();
        // Before day 1 was claimed the same press only brought the message. Now it asks for the
        // skip that SkipDay grants.
        Press(2);
        days.SkipDay();
        Play.Frame();
        Press(2, then: 0);
        // The one skip allowed is used up, so this adds nothing to the list.
        Press(3);
        Assert.Equal(["You can't skip the day without claiming the reward!", "Money 200!", "Gold 10!", "Ticket 1"], claimed);
    }

    /// <summary>Whoever has something to claim gets it once, for a video twice as much, and nobody gets anything else.</summary>
    [Fact]
    public void A_day_is_paid_once() => Whim.Try(10, whim =>
    {
        Shop.Saves();
        claimed.Clear();
        var days = Begin();
        var asked = false;
        days.RVButtonClickedEvent += () => asked = true;
        for (var i = 0; i < 60; i++)
        {
            // Paid rises by one per day claimed: day 1 counts for its Money but not for its Gold 5
            // or 10, while Gold 9 or 18 can only come from day 3.
            var (waits, before) = (days.Notification, Paid);
            whim.Do(("open", days.OpenDailyRewardWindow), ("close", days.CloseDailyRewardWindow), ("press", whim.Click), ("press", whim.Click), ("press", whim.Click), ("press", whim.Click), ("press", whim.Click),
                ("video", Seen), ("skip", days.SkipDay), ("come back", () => Again(whim.Below(40) - 10)));
            Assert.InRange(Paid - before, 0, waits || asked ? 1 : 0);
            Assert.True(days.Notification || !waits || Paid > before, "a day was lost");
            Play.Frame(whim.Below(3));
        }

        void Seen()
        {
            days.RewardedVideoRewardClaimed();
            Play.Frame();
            asked = false;
        }
        void Again(double late)
        {
            days = Begin(late);
            asked = false;
            // Begin has made a new DailyReward, so the handler must be attached again.
            days.RVButtonClickedEvent += () => asked = true;
        }
    });

    /// <summary>The first reward of each day.</summary>
    int Paid => claimed.Count(one => one.StartsWith("Money") || one.StartsWith("Ticket") || one.StartsWith("Gold 9") || one.StartsWith("Gold 18"));

    /// <summary>What a video was for is paid, and the new day isn't skipped.</summary>
    [Theory]
    [InlineData(false, 1, "Money 200!, Gold 10!, Ticket 1")]
    [InlineData(true, 0, "Money 100, Gold 5, Ticket 1")]
    public void Another_day_may_begin_while_a_video_is_running(bool skips, int claim, string all)
    {
        Begin();
        var days = Begin(late: -1 / 3600.0);            // a second is left
        Press(1, then: claim);
        if (skips) Press(2);
        // The day changes here, before the video ends. Day 1 is still paid double, and a skip
        // granted now must not pass over day 2, whose Ticket is claimed next.
        Loop.Advance(2);
        if (skips) days.SkipDay();
        else days.RewardedVideoRewardClaimed();
        Press(2, then: 0);
        Assert.Equal(all, string.Join(", ", claimed));
    }
}
