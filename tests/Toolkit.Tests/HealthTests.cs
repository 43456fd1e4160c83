/*
 * Pins down the rules of BWK_Health: the order in which its events fire, when a unit counts as
 * dead, how difficulty scales a hit and how values stay within Min and Max. Unit builds a scene
 * with a single health component and a difficulty asset, and Listen records the events as text, so
 * that a test can compare a whole sequence at once.
 */
using Brindle.Toolkit;
namespace Brindle.Tests;

public class HealthTests
{
    /// <summary>
    /// The extra fields are pasted straight behind the first one, so they have to begin with a
    /// comma.
    /// </summary>
    static BWK_Health Unit(string fields = "", int difficulty = 2)
    {
        Play.Start($$"""{ "Unit": { "BWK_Health": { "Diffuculty": "Difficulty"{{fields}} } } }""", files: [
            ("assets/Difficulty", $$"""{ "BWK_Diffuculty": { "GameDifficulty": {{difficulty}} } }""")]);
        Play.Frame();
        return Scenes.Only<BWK_Health>()!;
    }

    static List<string> Listen(BWK_Health health)
    {
        var heard = new List<string>();
        health.HealthDecreaseValue += value => heard.Add($"hit {value}");
        // Reads isDead at the moment of the event. The blow that kills still logs "hurt", because
        // the flag is set only afterwards.
        health.TakeDamage += () => heard.Add(health.isDead ? "dead one hurt" : "hurt");
        health.HealthAdded += value => heard.Add($"healed {value}");
        health.GetCurrentHealthNormalized += value => heard.Add($"{value}");
        health.Dead += () => heard.Add("dead");
        return heard;
    }

    [Fact]
    public void Each_fall_is_one_death_and_healing_arms_the_next()
    {
        var health = Unit();
        var heard = Listen(health);
        health.HealthDecrease(60);
        health.HealthDecrease(60);
        health.HealthDecrease(60);
        // The hit is reported as asked for, 60, even where only 40 points or none were left. The
        // third blow strikes a dead unit and must not log a second death.
        Assert.Equal(["hit 60", "hurt", "0.4", "hit 60", "hurt", "0", "dead", "hit 60", "dead one hurt", "0"], heard);

        heard.Clear();
        health.HealthIncrease(500);
        health.Kill();
        Assert.Equal(["healed 500", "1", "hit 100000", "hurt", "0", "dead"], heard);
    }

    [Fact]
    public void The_floor_may_lie_below_zero()
    {
        var health = Unit(""", "Min": -10""");
        health.HealthDecrease(105);
        // 100 - 105 = -5 lies above the floor of -10, so the unit lives; death is measured against
        // Min, not zero.
        Assert.Equal((-5, false), (health.HealthAi, health.isDead));
        health.HealthDecrease(105);
        Assert.Equal((-10, true), (health.HealthAi, health.isDead));
    }

    [Fact]
    public void Listeners_may_hurt_or_revive_the_fallen()
    {
        var health = Unit();
        var deaths = 0;
        // Kill raises TakeDamage again from within; the check for points left ends that circle.
        health.TakeDamage += () => { if (health.HealthAi > 0) health.Kill(); };
        health.Dead += () =>
        {
            deaths++;
            // A hit from inside the death event must not count as another death, or this would
            // never end.
            health.HealthDecrease(1);
        };
        health.HealthDecrease(1);
        Assert.Equal((1, 0, true), (deaths, health.HealthAi, health.isDead));

        health.HealthIncrease(100);
        // Revives the unit only at the second death, while Kill is still running. The later Kill
        // then has to count as a third.
        health.Dead += () => { if (deaths == 2) health.HealthIncrease(100); };
        health.Kill();
        Assert.Equal((2, 100, false), (deaths, health.HealthAi, health.isDead));
        health.Kill();
        Assert.Equal((3, true), (deaths, health.isDead));
    }

    /// <summary>
    /// Difficulty 1 adds half to a hit, and fractions are dropped: 7 becomes 10. At 3 a hit of 1
    /// comes to nothing, and at 4 even 100 does no harm. Negative hits must not heal.
    /// </summary>
    [Theory]
    [InlineData(1, 7, 90)]                              // 10.5 points, of which 10 count
    [InlineData(2, -50, 100)]
    [InlineData(2, int.MinValue, 100)]
    [InlineData(3, 1, 100)]
    [InlineData(3, int.MaxValue, 0)]
    [InlineData(4, 100, 100)]
    public void The_difficulty_says_how_much_of_a_hit_counts(int difficulty, int hit, int left)
    {
        var health = Unit(difficulty: difficulty);
        health.HealthDecrease(hit);
        Assert.Equal(left, health.HealthAi);
    }

    [Fact]
    public void Healing_without_end_never_wraps_and_an_empty_range_is_dead()
    {
        var health = Unit();
        health.HealthIncrease(int.MaxValue);
        Assert.Equal(100, health.HealthAi);

        // With Min and Max both 0 the share of health has no range to be divided by; it must still
        // read 0, and even a hit of 0 is deadly.
        health.Max = 0;
        var heard = Listen(health);
        health.HealthDecrease(0);
        Assert.Equal(["hit 0", "hurt", "0", "dead"], heard);
    }
}
