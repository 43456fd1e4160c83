/*
 * Measures what a skill changes by playing the same scene without it and with it, and comparing
 * the two results as a ratio. With builds a range with the skills unlocked and the alarm raised,
 * Frames turns waiting into a number, and Hurt turns a hit into lost health. The Skills table
 * pairs a name with the ratio to expect and a way to measure it. The other tests follow him
 * through two deadly hits, and the inventory through a series of wins.
 */
using Brindle.Game;
namespace Brindle.Tests;

/// <summary>What skills make of the marksman, from the next level on.</summary>
public class SkillTests
{
    static Range With(params string[] skills)
    {
        var range = new Range(_ =>
        {
            foreach (var skill in skills) Range.Hub._skillTreeManager!.UnlockSkillByName(skill);
        });
        range.Guards[^1].StopCharacterMove = range.Guards[^1].Get<GoPointAndShot>()!.Enabled = true;       // somebody has to be after him
        GoBodyAndSuprise.TriggerAlarmStartedEvent();
        return range.Aim();
    }

    /// <summary>
    /// Counts the frames played before the condition holds; it is asked first, so one that holds
    /// already gives 0.
    /// </summary>
    static int Frames(Func<bool> until)
    {
        for (var frames = 0; ; frames++, Play.Frame())
            if (until()) return frames;
    }

    /// <summary>
    /// Health is read only after the wait, so the difference holds this hit alone. It is what he
    /// really lost, which may be less than the damage asked for.
    /// </summary>
    static int Hurt(Range range, int damage)
    {
        Frames(() => range.Player._canShootable);
        var before = range.Player._health.HealthAi;
        range.Player.GetDamageFromEnemy(range.Guards[0].Object, damage);
        return before - range.Player._health.HealthAi;
    }

    public static TheoryData<string, double, Func<Range, double>> Skills => new()
    {
        { "Quick Hands", 1 / 1.2, range =>
        {
            range.Shoot(new Vector3(0, 9, -9));
            range.Player.ForceReload();
            return Frames(() => !range.Player.Reloading);
        } },
        { "Cool Head", 1.2, range => Frames(() => range.Player._canShootable) + 30 },        // he has been out for so long
        { "Tough Hide", .92, range => Hurt(range, 50) },
        { "Heavy Grain", 1.1, range =>
        {
            // With this much health, 200 less what is left is the damage of the one shot.
            range.Guards[0]._health.HealthAi = range.Guards[0]._health.Max = 200;
            range.Shoot(range.Guards[0], "EnemyCollider");
            return 200 - range.Guards[0]._health.HealthAi;
        } },
        { "Light Feet", 1.25, range => range.Player._agent.Speed },
        { "Bounty", 1.5, range => range.Player.Bounty },
    };

    [Theory, MemberData(nameof(Skills))]
    public void Each_skill_can_be_felt(string skill, double change, Func<Range, double> measure)
    {
        var before = measure(With());
        // The tolerance leaves room for results that come in whole frames or whole points of
        // health.
        Assert.Equal(change, measure(With(skill)) / before, .03);
    }

    [Fact]
    public void Once_in_a_level_he_gets_up_again()
    {
        var range = With("Second Wind");
        Hurt(range, 1000);
        Assert.Equal((33, false), (range.Player._health.HealthAi, range.Player.IsDead));
        Hurt(range, 1000);
        Assert.True(range.Player.IsDead);
    }

    [Fact]
    public void Medals_are_for_new_stars_and_crowns_for_the_ends_of_chapters()
    {
        var stage = Stage.WithRealContent();
        var inventory = stage.Hub.Get<InventoryBridge>()!.Inventory;
        string Win(int level, int stars)
        {
            stage.Level = level;
            stage.Begin();
            (stage.Player._StarEarnFromLevel, stage.Player._StarEarnFromStealth) = (stars, 0);
            stage.ShootEverybody();
            Loop.Advance(1);
            return $"{inventory.GetQuantity("Medal")} {inventory.GetQuantity("Crown")}";
        }
        // Only stars above the level's best pay: 2, then none for 1, then one more for 3. Level 5
        // pays 1 and a crown, then 2 for the step from 1 to 3 stars, and no second crown.
        Assert.Equal(["2 0", "2 0", "3 0", "4 1", "6 1"], [Win(4, 2), Win(4, 1), Win(4, 3), Win(5, 1), Win(5, 3)]);
        Assert.Equal(["+2"], stage.Hub.Get<InventoryBridge>()!.News.GetAllBelow<ItemNewsView>(inactive: true).Select(news => news.Amount.Value));       // of this win alone
    }
}
