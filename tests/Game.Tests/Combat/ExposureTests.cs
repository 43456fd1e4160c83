/*
 * Checks when the marksman can be hurt, what the screen tells him about it, and how he recovers or
 * comes back from death. Most tests start from UnderFire, which prepares the guards and raises the
 * alarm, then bring him out of cover, let frames pass and ask Hurts whether a hit counts.
 * CoverTime is the measure throughout: it is turned into frames at 60 a second, and checks are set
 * just before and just after it. The hub, the screens and GoPointAndShot.IsEnemyShooting are
 * reached statically, so a Range has to exist before they are used.
 */
using Brindle.Game;
namespace Brindle.Tests;

/// <summary>When shots hurt the marksman, and how much.</summary>
public class ExposureTests
{
    /// <summary>
    /// Without the alarm nobody knows of him yet; a test that passes false has to set
    /// IsEnemyShooting itself to get the bar going.
    /// </summary>
    static Range UnderFire(bool alarm = true)
    {
        var range = new Range();
        foreach (var guard in range.Guards) guard.StopCharacterMove = guard.Get<GoPointAndShot>()!.Enabled = true;       // the test fires for them
        if (alarm) GoBodyAndSuprise.TriggerAlarmStartedEvent();
        return range;
    }

    /// <summary>
    /// This is a real hit and not just a question: when it counts, he loses health and his time out
    /// of cover starts anew. Ask only where that is wanted. The hit is dealt in the name of the
    /// first guard, even if that one has fallen.
    /// </summary>
    static bool Hurts(Range range, int damage = 10)
    {
        var before = range.Player._health.HealthAi;
        range.Player.GetDamageFromEnemy(range.Guards[0].Object, damage);
        return range.Player._health.HealthAi < before;
    }

    [Fact]
    public void He_is_hurt_only_after_some_time_out_of_cover()
    {
        var range = UnderFire();
        var frames = (int)(Range.Hub.CoverTime * 60);
        Assert.False(Hurts(range));
        range.Press(Key.MouseLeft);
        for (var hit = 0; hit < 2; hit++)               // each hit gives him the same time again
        {
            // The checks lie 10 frames before the time is up and 2 after it. The second round
            // passes only if the first hit has set the time back to its start.
            Play.Frame(frames - 10);
            Assert.False(Hurts(range));
            Play.Frame(12);
            Assert.True(Hurts(range));
        }
        Play.Frame(frames - 10);
        // Going into cover and out again must start the time anew. Had it run on, the 30 frames
        // below would take him 20 past the limit and he would be hurt.
        range.Press(Key.MouseRight).Press(Key.MouseLeft);
        Play.Frame(30);
        Assert.False(Hurts(range));
    }

    [Fact]
    public void The_words_of_the_warning_go_once_he_knows_what_to_do()
    {
        var range = UnderFire();
        for (var followed = 0; followed < 6; followed++)
        {
            range.Press(Key.MouseLeft);
            // Four fifths of the time is enough for the warning to show but not for it to run out,
            // so going back now counts as following it. After four such times the hint stays away,
            // while the warning itself still comes.
            Play.Frame((int)(Range.Hub.CoverTime * 60 * .8f));
            Assert.Equal((true, followed < 4), (Range.Screens._attentionText.ActiveInScene, Range.Screens.CoverHint.ActiveInScene));
            range.Press(Key.MouseRight);
            Play.Frame(30);
        }
    }

    [Fact]
    public void Half_of_what_he_lacks_comes_back_at_a_new_place_and_all_of_it_while_he_learns()
    {
        var range = new Range();
        var health = range.Player._health;
        // He lacks 80 of 100, so half of that, 40, brings him to 60. With the tutorial on, the
        // remaining 40 come back at once and the hint about recovering is hidden.
        health.HealthAi = 20;
        range.Player.Recover();
        Play.Frame(2);
        Assert.Equal((60, "+40", true), (health.HealthAi, Range.Screens.HealthGained.Value, Range.Screens.HealthGained.Object.ActiveInScene));
        Assert.True(Range.Screens.RecoverHint.ActiveInScene);
        Range.Hub._MissionSettings.Tutorial = true;
        range.Player.Recover();
        Assert.Equal((100, false), (health.HealthAi, Range.Screens.RecoverHint.Active));
        health.Kill();
        // Recovering is not reviving: someone dead stays dead.
        range.Player.Recover();
        Assert.True(health.isDead);
    }

    [Fact]
    public void The_edges_of_the_view_warn_him_only_while_he_is_weak()
    {
        var health = new Range().Player._health;
        var edges = Range.Screens.DamageImage.Object.Parent!.GetAllBelow<WeakEdges>().Single().Get<Image>()!;
        // Sets his health to a share of the maximum and gives the picture a second to fade in or
        // out before its opacity is read. The warning has to start somewhere between 40 and 20
        // percent and be gone again once he is healed or dead.
        bool Warned(int left)
        {
            health.HealthAi = health.Max * left / 100;
            Play.Frame(60);
            return edges.Color.A > 0;
        }
        Assert.False(Warned(40));
        Assert.True(Warned(20));
        Assert.False(Warned(100));
        health.Kill();
        Assert.False(Warned(0));
    }

    [Fact]
    public void Arrows_lead_back_to_the_enemies_whom_he_has_lost_from_sight()
    {
        var range = new Range().Aim();
        bool Pointed() => range.Guards.Any(guard => guard.IndicatorObject!.Active);
        Play.Frame(120);
        Assert.False(Pointed());
        // Turning the view this far takes the guards out of sight. The arrows may not come within
        // the first second, only in the course of the next.
        range.Player.CurrentPlayerTrigger!._lookControl!.Yaw = 75;
        Play.Frame(60);
        Assert.False(Pointed());
        for (var frame = 0; frame < 60; frame++)
        {
            Play.Frame();
            // Checked in each frame, because an arrow shown before it has been given its place
            // would flash in the middle for a moment only.
            Assert.DoesNotContain(Range.Screens.IndicatorRoot.Children, arrow => arrow.ActiveInScene && arrow.Place!.At == default);     // that is where he aims
        }
        Assert.True(Pointed());
        range.Press(Key.MouseRight);
        Assert.False(Pointed());
    }

    [Fact]
    public void A_beginner_is_spared_until_he_has_taken_cover_once()
    {
        var range = UnderFire();
        Range.Hub._MissionSettings.Tutorial = GoPointAndShot.IsEnemyShooting = true;
        var frames = (int)(Range.Hub.CoverTime * 60) + 12;
        // Both rounds last equally long and past the limit. Only the return to cover between them
        // differs, so that alone ends his protection.
        foreach (var hurts in (ReadOnlySpan<bool>)[false, true])
        {
            range.Press(Key.MouseLeft);
            Play.Frame(frames);
            Assert.Equal(hurts, Hurts(range));
            range.Press(Key.MouseRight);
            Play.Frame(30);
        }
    }

    /// <summary>Whether or not somebody has raised the alarm: the bar stays while others go on firing.</summary>
    [Fact]
    public void Only_who_sees_a_full_bar_can_be_hit_also_after_a_kill()
    {
        var range = UnderFire(alarm: false);
        GoPointAndShot.IsEnemyShooting = true;
        range.Aim();
        var bar = Range.Screens._attentionBar;
        var frames = (int)(Range.Hub.CoverTime * 60) + 2;
        foreach (var fallen in range.Guards)
        {
            Play.Frame(frames);
            // The bar must be full before each kill, also after the hit of the round before, which
            // made it start again.
            Assert.Equal((true, 1f), (bar.Object.ActiveInScene, bar.Fill));
            fallen.Finish(default, fallen.Head.Position);
            Play.Frame(2);
            // Whether the bar survives the kill is left open; what has to hold is that picture and
            // damage agree. The hit takes just 1, so that he lives through all the rounds.
            Assert.Equal(bar.Object.ActiveInScene && bar.Fill == 1, Hurts(range, 1));
        }
    }

    [Fact]
    public void Those_of_the_next_wave_have_to_find_him_first()
    {
        var range = UnderFire().Aim();
        var frames = (int)(Range.Hub.CoverTime * 60);
        Play.Frame(frames);
        Assert.True(Range.Screens._attentionText.Active);
        // With nobody left to see him, the text and the bar have to go although he is still out of
        // cover.
        foreach (var guard in range.Guards) guard.Object.Active = false;
        Play.Frame(frames);
        Assert.Equal((false, false), (Range.Screens._attentionText.Active, Range.Screens._attentionBar.Object.ActiveInScene));
        var next = range.Guards[0];
        next.Object.Active = true;
        var wall = new SceneObject("Wall") { Position = next.Position + new Vector3(0, 1, 1) };         // he comes from behind it
        wall.Add<Collider>(collider => collider.Shape = new(ShapeKind.Box, new(4, 4, .2f)));
        // Twice the usual time passes behind the wall without a warning, which shows that the time
        // starts when he is seen and not when the enemy appears.
        Play.Frame(frames * 2);
        Assert.Equal((false, false), (Range.Screens._attentionText.Active, Range.Screens._attentionBar.Object.ActiveInScene));
        wall.DestroyNow();
        // Counted from the fall of the wall, he is spared 10 frames before the limit and hurt 5
        // after it.
        Play.Frame(frames - 10);
        Assert.False(Hurts(range));
        Play.Frame(15);
        Assert.True(Hurts(range));
    }

    [Fact]
    public void Who_waits_for_him_farther_on_neither_finds_nor_hurts_him()
    {
        var range = new Range();
        var far = range.Guards[0];
        // The guard is taken from the present place before a farther one awaits him. Otherwise he
        // would still belong to those whom the player faces now.
        range.Player.CurrentPlayerTrigger!.Forget(far);
        Range.AddWaypoint(new(0, 0, -60), place => place.Await(far));
        // The flag says that somebody fires, so only the guard's place farther on can keep the bar
        // away and the hit from counting.
        far.StopCharacterMove = far.Get<GoPointAndShot>()!.Enabled = GoPointAndShot.IsEnemyShooting = true;
        range.Aim();
        Play.Frame(600);
        Assert.Equal((false, false), (Range.Screens._attentionBar.Object.ActiveInScene, Hurts(range)));
    }

    /// <summary>A red bar that nobody makes good on would mean nothing. At each place he stays out before each of them alone: a rest and a reload are the longest that one waits.</summary>
    [Theory]
    [InlineData("Harbour2"), InlineData("Harbour3"), InlineData("Harbour4"), InlineData("Harbour5"), InlineData("Harbour6"), InlineData("B-S-Level01"), InlineData("B-P-Level01")]
    [InlineData("Rooftops1"), InlineData("Rooftops2"), InlineData("Rooftops3"), InlineData("Rooftops4"), InlineData("Rooftops5")]
    public void Whoever_fills_the_red_bar_fires_soon(string scene)
    {
        const double Longest = 7.5;
        var player = new Range(scene: scene, level: 5, peace: false).Player;
        var (hub, roster, health, red) = (Range.Hub, Range.Hub._enemyLevelManager, player._health, 0.0);
        // This run takes far longer than a player would, so the level's clock must not end it.
        hub.TimerOn = false;
        hub.TimerReset();
        bool Over() => hub.IsLevelCompleted || hub.IsLevelFailed;
        // Keeps him aiming for the given frames and gets him past whatever would hold him up:
        // checkpoint screens are closed and knife places carried out. He is healed before each
        // frame so that hits don't end the run. Given an enemy, it also fails as soon as the bar
        // has been red for 7.5 seconds.
        void StayOut(int frames, EnemyController? before = null)
        {
            for (red = 0; frames > 0 && !Over(); frames--)
            {
                if (hub.IsInCheckPoint) hub.CheckPointUiCompleted();
                if (player.CurrentPlayerTrigger is { Knife: true, IsPlayerExit: false }) player.KnifeButtonFunc();
                player.ZoomIn();
                health.HealthAi = health.Max;
                Play.Frame();
                // Has to be read before red is updated, as red still tells whether the bar was
                // full a frame ago. Full then and not now is taken as a shot that landed.
                var hit = red > 0 && !player._canShootable;
                red = player._canShootable ? red + Time.Step : 0;
                Assert.True(before == null || red < Longest, $"{before} doesn't fire at {player.CurrentPlayerTrigger}");
                if (before != null && hit && frames * Time.Step < hub.CoverTime + Longest) return;      // no time is left in which another wait could be too long
            }
        }
        for (var places = 0; !Over(); places++)
        {
            // Stops the run if he is held up somewhere, since the loop would otherwise go on until
            // the level ends.
            Assert.True(places < 12, $"He gets no farther than {player.CurrentPlayerTrigger}.");
            GoBodyAndSuprise.TriggerAlarmStartedEvent();
            StayOut(900);                               // until all have come
            // The list is copied, because below its members are switched off and on and some are
            // finished while it is still being walked through.
            var all = roster._allEnemyList.Where(enemy => enemy.IsThere).ToArray();
            var near = all.Where(roster.IsInTheWay).ToArray();
            foreach (var one in near)
            {
                // Only one is left active at a time, so that nobody else's shot can hide that this
                // one doesn't fire.
                foreach (var other in all) other.Object.Active = other == one;
                StayOut(660, one);
            }
            // They are switched on again before those in the way are finished, so that whoever is
            // left is there for the places to come.
            foreach (var one in all) one.Object.Active = true;
            foreach (var one in near) one.Finish(default, one.Head.Position);
        }
    }

    [Fact]
    public void Nobody_hurts_him_while_nobody_knows_of_him()
    {
        var range = new Range().Aim();
        // Ten seconds out of cover, but without the alarm: time alone must not make him a target.
        Play.Frame(600);
        Assert.False(Hurts(range));
    }

    /// <summary>Armour and strength in percent, the most that counts of them, and what is left of a hit of 10.</summary>
    [Theory]
    [InlineData(0, 0, 100, 10), InlineData(30, 20, 100, 5), InlineData(60, 0, 100, 4), InlineData(80, 40, 100, 0), InlineData(80, 40, 90, 1)]
    public void Armour_keeps_some_of_it_off(float armor, float shield, float most, int hurt)
    {
        var range = UnderFire().Aim();
        Play.Frame(600);
        (range.Player.armor, range.Player.shield, range.Player.MostArmor) = (armor, shield, most);
        // The answer is ignored, since full armour rightly leaves his health alone. Armour and
        // strength add up and are then capped: 80 and 40 make 120, which counts as 100 and lets
        // nothing through, or as 90 and lets 1 of 10 through.
        Hurts(range);
        Assert.Equal(100 - hurt, range.Player._health.HealthAi);
    }

    [Fact]
    public void He_can_come_back_from_death_with_a_full_magazine_and_die_again()
    {
        var range = UnderFire();
        range.Shoot(range.Guards[0]);
        var full = range.Player.CurrentWeaponOnFPSHand!.MaxBulletNumber;
        for (var death = 0; death < 2; death++)
        {
            range.Aim();
            // One shot is let off so that the magazine is no longer full, or the refill on
            // reviving would prove nothing.
            Range.Hub.TriggerDown();
            Range.Hub.TriggerUp();
            if (death > 0) range.Player.ForceReload();  // he falls while he reloads
            Play.Frame();
            Assert.True(range.Player.CurrentBulletNumber < full);
            Input.MoveBy(new(900, 0));                  // he looks far aside
            Play.Frame(600);
            Assert.True(Hurts(range, 1000));
            Assert.Equal((true, true, false), (range.Player.IsDead, Range.Hub.IsLevelFailed, range.Player.IsZoomedIn));
            Play.Frame(120);
            Assert.Equal("Player Dead", Range.Screens.FailReasonText.Value);
            Range.Hub.Revive();
            Play.Frame(60);
            Assert.Equal((false, false, 100), (range.Player.IsDead, Range.Hub.IsLevelFailed, range.Player._health.HealthAi));
            // The magazine is full and no reload is left over from before his death, while the
            // kill he had made still counts.
            Assert.Equal((full, false, 1), (range.Player.CurrentBulletNumber, range.Player.Reloading, range.Player._TotalKills));
            var here = range.Player.CurrentPlayerTrigger!;
            // Both the body and the view must face the way of his place again, within one degree,
            // though he had looked far aside before he fell.
            Assert.InRange(Angles.Between(range.Player.Object.Forward, here.MovePoint.Forward), 0, 1);        // he had turned to who shot him
            Assert.InRange(MathF.Abs(here._lookControl!.Yaw), 0, 1);
        }
        range.Shoot(range.Guards[1]);
        Assert.Equal(2, range.Player._TotalKills);
        Assert.Equal("", range.Errors);
    }

    [Fact]
    public void Who_fell_with_his_hands_full_has_his_gun_again()
    {
        var player = new Range().Player;
        player._animator!.Trigger("PlantBomb");
        // By now the planting has put the rifle away, and he dies before it can bring it back.
        // Reviving has to do that itself, and at once: no frame passes before the last check.
        Play.Frame(50);
        Assert.False(player.Rifle!.Active);
        player._health.Kill();
        Play.Frame(120);
        Range.Hub.Revive();
        Assert.True(player.Rifle.Active);
    }
}
