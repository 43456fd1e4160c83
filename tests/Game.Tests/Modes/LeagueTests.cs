/*
 * Drives the league page through the running game and checks places, rewards, the pickers and the
 * climb that follows a match. A test calls Start, sets points with SetAndSavePlayerRankData, shows
 * the page with Open and then reads its view or clicks in it. Hub, League, Page and Rows are
 * looked up at each use, so they stay right when a test quits the game and starts it again. Two
 * starts with the same saves folder make a restart, and what the second one knows must come from
 * there.
 */
using Brindle.Game;
using Brindle.Meta;
namespace Brindle.Tests;

public class LeagueTests
{
    static GManager Hub => GManager.instance;
    static BWK_RankManager League => Scenes.First<BWK_RankManager>()!;
    static LeagueView Page => League.View;
    static LeagueRowView[] Rows => [.. Page.Rows.Children.Select(row => row.Get<LeagueRowView>()!)];

    static void Start(string? saves = null)
    {
        Play.Real(saves: saves);
        Loop.Advance(4);
    }

    static int All => League._RewardDatas.Sum(reward => reward.Reward);

    static void Open(bool open = true)
    {
        Hub.PvpController.Object.Active = open;
        Play.Frame(3);
    }

    /// <summary>
    /// Places run from 99 at a league's lower limit to 1 just below the next: 99 points are still
    /// first in Tin, 100 are 99th in Copper. In the top league 9999 points give place 1 just as
    /// 3999 do, so the place stops there.
    /// </summary>
    [Theory]
    [InlineData(0, "Tin League", 99), InlineData(99, "Tin League", 1), InlineData(100, "Copper League", 99), InlineData(3999, "Legends", 1), InlineData(9999, "Legends", 1)]
    public void Points_decide_the_league_and_the_place_in_it(int points, string league, int place)
    {
        Start();
        League.SetAndSavePlayerRankData(points / 2, points / 4, points);
        Open();
        Assert.Equal((league, $"{place}"), (Page.Name.Value, Page.Place.Value));
        Assert.Equal(Enumerable.Range(1, 100).Select(number => $"{number}."), Rows.Select(row => row.Place.Value));
        Assert.Equal(100, Rows.DistinctBy(row => row.Name.Value).Count());
        var shown = Rows.Select(row => int.Parse(row.Points.Value)).ToArray();
        Assert.Equal(shown.OrderDescending(), shown);
        Assert.Equal("You", Assert.Single(Rows, row => row.Own.Active).Name.Value);
    }

    [Fact]
    public void Each_reward_is_paid_once_in_each_league_also_after_a_restart()
    {
        var saves = Play.Folder("saves-of-league");
        int Claim()
        {
            Open();
            var paid = 0;
            // Each call has its own sum, so a handler that an earlier Claim left on the same
            // manager can't add to this one.
            League.OnSuccessReward += (_, amount, _) => paid += amount;
            foreach (var reward in Page.Rewards.Children) reward.Get<LeagueRewardView>()!.Claim.Click();
            return paid;
        }
        Start(saves);
        League.SetAndSavePlayerRankData(0, 0, 70);
        // 70 of Tin's 100 points fit place 30 (99 - 98 * .7 = 30.4). That is past 76 and 41, where
        // rewards 0 and 1 wait, but short of 11, where reward 2 does.
        Assert.Equal(All - League._RewardDatas[2].Reward, Claim());
        Loop.Quit();
        Start(saves);
        Assert.Equal(0, Claim());
        // A later league begins, so what was paid in Tin is due anew. The page is still open from
        // the last claim and has to follow the points without being reopened.
        League.SetAndSavePlayerRankData(0, 0, 248);
        Assert.Equal(All, Claim());
    }

    [Fact]
    public void A_reward_tells_where_it_waits()
    {
        Start();
        League.SetAndSavePlayerRankData(0, 0, 10);
        Open();
        // The second click comes while the first hint is still up and must replace it, or Single
        // fails. The third comes after the hint's own time has run out.
        foreach (var (reward, place) in (ReadOnlySpan<(int, string)>)[(2, "11"), (1, "41"), (0, "76")])
        {
            Page.Rewards.Children[reward].Get<LeagueRewardView>()!.Claim.Click();
            Play.Frame();
            Assert.Equal(place, Assert.Single(Scenes.All<LeagueHintView>()).Place.Value);
            if (reward == 1) Loop.Advance(3);           // it has gone by itself
        }
    }

    /// <summary>One match can lead past rewards that were never seen.</summary>
    [Fact]
    public void Rewards_that_were_left_behind_are_paid_in_the_next_league()
    {
        Start();
        var paid = 0;
        League.OnSuccessReward += (_, amount, _) => paid += amount;
        League.SetAndSavePlayerRankData(0, 0, 70);
        Open();
        Page.Rewards.Children[0].Get<LeagueRewardView>()!.Claim.Click();
        // This jumps over Copper altogether. Due are the rest of Tin and the whole of Copper,
        // which with reward 0 from above makes 2 * All. The second visit would show anything that
        // is paid twice.
        League.SetAndSavePlayerRankData(0, 0, 260);
        for (var visit = 0; visit < 2; visit++)
        {
            Open(false);
            Open();
        }
        Assert.Equal(2 * All, paid);
    }

    /// <summary>A league that was saved and can't be costs neither the page nor rewards.</summary>
    [Fact]
    public void The_page_opens_whatever_league_was_saved()
    {
        Start();
        League.SetAndSavePlayerRankData(0, 0, 260);
        // No league can have this index, so the animation has to do without it and still name the
        // league that 260 points lead to.
        Preferences.SetInt("League_PlayerRankPrevious", int.MinValue);
        Open();
        Assert.Equal("Bronze League", Assert.Single(Scenes.All<BWK_RankAnim>()).RankNameText.Value);
    }

    [Fact]
    public void Operators_can_try_out_other_leagues_but_none_that_the_page_cant_show()
    {
        Start();
        League.SetAndSavePlayerRankData(0, 0, 60);
        // Two limits for two names are turned down, and the page keeps its own leagues. The call
        // below brings three limits, so that "High" has an upper end too.
        League.SetRemoteParameters([0, 50], 3, ["Low", "High"]);
        Open();
        Assert.Equal("Tin League", Page.Name.Value);
        League.SetRemoteParameters([0, 50, 90], 0, ["Low", "High"]);
        Open(false);
        Open();
        // 60 lies a quarter of the way from 50 to 90, which fits 99 - 98 / 4 = 74.5, shown as 74.
        Assert.Equal(("High", "74"), (Page.Name.Value, Page.Place.Value));
    }

    [Fact]
    public void The_player_types_his_name_in_place_of_the_one_that_he_is_given()
    {
        Start();
        Open();
        Play.Click(Page.Nickname.Get<TextInput>()!);
        Input.Type("Max");
        Play.Press(Key.Enter);
        Assert.Equal("Max", League.PlayerName);
    }

    [Fact]
    public void The_player_chooses_his_flag_and_his_face()
    {
        var saves = Play.Folder("saves-of-pickers");
        void Choose(string tile, int which)
        {
            Page.Object.Find($"Head/{tile}")!.GetBelow<Button>()!.Click();
            var window = League.AnimCanvasParentPoint.GetBelow<LeaguePickerView>()!;
            var picks = window.Items.Children.Select(pick => pick.Get<LeaguePickView>()!).ToArray();
            // With fresh saves pick 0 is the chosen one, so Choose can be called only once for
            // each tile.
            Assert.Equal(0, Array.FindIndex(picks, pick => pick.Chosen.Active));
            picks[which].Choose.Click();
            Assert.Equal(picks[which], Assert.Single(picks, pick => pick.Chosen.Active));
            window.Close.Click();
            Play.Frame(2);
            Assert.Null(League.AnimCanvasParentPoint.GetBelow<LeaguePickerView>());
        }
        Start(saves);
        Open();
        Choose("Flag", 3);
        Choose("Avatar", 5);
        Loop.Quit();
        Start(saves);
        Open();
        Assert.Equal((League.flagList[3], League.AvatarSpriteList[5]), (Page.Flag.Sprite, League.PlayerAvatarImage[0].Sprite));
        Assert.Equal(League.flagList[3], Rows.Single(row => row.Own.Active).Flag.Sprite);
    }

    /// <summary>The match that was won waits for the end of it.</summary>
    [Theory]
    [InlineData(40, 60, null, true), InlineData(40, 40, null, false), InlineData(90, 130, null, true)]
    [InlineData(40, 60, "click", true), InlineData(40, 60, "switch off", false)]
    public void The_way_up_always_ends(int before, int after, string? disturbance, bool shown)
    {
        Start();
        // The climb leads from the points of the first call to those of the second, so equal
        // points leave nothing to show.
        League.SetAndSavePlayerRankData(0, 0, before);
        League.SetAndSavePlayerRankData(0, 0, after);
        League.ClimbParent.Parent!.Active = true;
        if (disturbance == "switch off") League.Enabled = false;
        var ended = 0;
        League.CompletedListAnimEvent += () => ended++;
        League.CreateLeagueListWithAnimation();
        // Without a climb the event is raised within the call itself, so whoever waits for it has
        // to subscribe before.
        Assert.Equal(shown ? 0 : 1, ended);
        Loop.Advance(1);
        if (disturbance == "click") League.ClimbParent.GetBelow<LeagueClimbView>()!.Skip.Click();
        // An undisturbed climb gets 8 s more, a skipped one has to be over within .1 s. Either way
        // the event comes once and nothing stays below ClimbParent.
        Loop.Advance(disturbance == null ? 8 : .1);
        Assert.Equal((1, 0), (ended, League.ClimbParent.Children.Count));
        Assert.DoesNotContain(Play.Heard(), line => line.StartsWith("ERROR"));
    }
}
