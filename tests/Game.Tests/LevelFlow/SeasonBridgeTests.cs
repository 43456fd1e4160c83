/*
 * Checks when a season starts, what it pays and what it says about the way to the next tier. Each
 * test starts the game's own content, gives it time to load, and sets the player's progress
 * through SetBattlePassLevel on the bridge. That number counts from the start of the game, while
 * the season counts its own levels from battlepassUnlockLevel on.
 */
using Brindle.Game;
using Brindle.Meta;
namespace Brindle.Tests;

public class SeasonBridgeTests
{
    /// <summary>Whoever takes weeks to get there has the whole first season before him.</summary>
    [Fact]
    public void Seasons_begin_when_the_player_is_far_enough()
    {
        var saves = Play.Folder("saves-of-test");
        // Two starts on the same saves, two months apart, while he is still short of the unlock
        // level: the time that passes must not use up a season.
        for (var month = 1; month <= 3; month += 2)
        {
            Play.Real(saves: saves, now: new(2030, month, 1, 8, 0, 0, default));
            Loop.Advance(5);
        }
        var (season, bridge) = (Scenes.First<BWK_BattlePass>(inactive: true)!, Scenes.First<BWK_BattlePassBridge>(inactive: true)!);
        bridge.SetBattlePassLevel(bridge.battlepassUnlockLevel - 1);
        Assert.Equal(0, season.SeasonNumber);
        // One above the unlock level is level 2 of the season, since the unlock level itself is
        // level 1.
        bridge.SetBattlePassLevel(bridge.battlepassUnlockLevel + 1);
        Assert.Equal((1, 2), (season.SeasonNumber, season.playerCurrentLevel));
    }

    /// <summary>The season opens before there are videos.</summary>
    [Fact]
    public void What_takes_a_video_later_costs_nothing_before()
    {
        Play.Real();
        Loop.Advance(5);
        var bridge = Scenes.First<BWK_BattlePassBridge>(inactive: true)!;
        bridge.SetBattlePassLevel(bridge.battlepassUnlockLevel);
        // Opened first, because the searches below don't ask for inactive objects.
        bridge.Object.Find("Screen")!.Active = true;
        Scenes.All<BattlePassTierView>()[0].Nodes[1].Claim.Click();
        var money = GManager.instance._moneyController.Money;
        var before = money.Value;
        Scenes.All<BattlePassOffer>()[0].Video.GetBelow<Button>()!.Click();
        Assert.Equal((before + 100, false), (money.Value, Videos.Offered));
    }

    /// <summary>His level is ahead of the missions that he has won, until those catch up.</summary>
    [Fact]
    public void Who_has_bought_a_tier_reads_how_many_missions_he_needs_for_the_next_one()
    {
        Play.Real();
        Loop.Advance(5);
        var (season, bridge) = (Scenes.First<BWK_BattlePass>(inactive: true)!, Scenes.First<BWK_BattlePassBridge>(inactive: true)!);
        string[] said = [.. new[] { 5, 6, 8, 9 }.Select(level =>
        {
            // Turns a level of the season into the bridge's count: level 5 is four above the
            // unlock level.
            bridge.SetBattlePassLevel(bridge.battlepassUnlockLevel + level - 1);
            // Bought once, at level 5. The goal then lies at level 9, so 5, 6 and 8 leave 4, 3 and
            // 1; at 9 the count begins anew with 2.
            if (level == 5) season.ClaimNextTier();
            return season.LevelsLeftText!.Value;
        })];
        Assert.Equal(["4 missions to go", "3 missions to go", "One mission to go", "2 missions to go"], said);
    }
}
