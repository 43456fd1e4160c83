/*
 * Runs enemies and allies through a simulated scene and checks their strength, their shooting and
 * what their fall leaves behind. Each test first builds its own Range, or opens one with extra
 * JSON objects, because Hub only passes on what Range.Hub holds. Add puts further units into that
 * scene, then Play.Frame moves time on until there is something to check. Firing and FramesUntil
 * turn the animator's state into frame counts, while Fires tells from the bullet count whether a
 * single call let off a shot.
 */
using Brindle.Game;
namespace Brindle.Tests;

/// <summary>How strong enemies are, how they fight, and how they fall.</summary>
public class EnemyTests
{
    static GManager Hub => Range.Hub;

    /// <summary>
    /// The set-up runs after the unit is made but before the two frames, so cover points, flags and
    /// targets are in place when he first acts. An unknown template or one without an
    /// EnemyController ends in an exception here.
    /// </summary>
    static EnemyController Add(string template, Vector3 at, Action<EnemyController>? setUp = null)
    {
        var unit = Template.Find(template)!.Make(at).Get<EnemyController>()!;
        setUp?.Invoke(unit);
        Play.Frame(2);
        return unit;
    }

    /// <summary>The level, what its chapter says about damage and health, and what comes of it for a player with 100.</summary>
    [Theory]
    [InlineData(3, 0, 0, 5, 30), InlineData(4, 0, 0, 28, 60), InlineData(10, 0, 0, 70, 240), InlineData(20, 0, 0, 80, 540), InlineData(10, 120, 500, 120, 500)]
    public void Enemies_grow_with_the_level(int level, int chapterDamage, int chapterHealth, int damage, int health)
    {
        _ = new Range();
        (Hub.enemyBaseHealth, Hub.enemyBaseDamage) = (30, 35);
        // With the chapters cleared, health follows from the base of 30: the rows fit 30 * (level
        // - 2), so 60 at level 4 and 540 at level 20. A chapter is added only for the last row,
        // where its 120 and 500 take the place of the 70 and 240 that level 10 gives otherwise.
        Hub.chapterDifficulties.Chapters.Clear();
        if (chapterHealth > 0) Hub.chapterDifficulties.Chapters.Add(new(level, chapterDamage, chapterHealth, 0, 0));
        Range.Load("Range", level: level);
        var guard = Hub._enemyLevelManager._allEnemyList[0];
        guard.SetHealthAndDamage();
        Assert.Equal((level, damage, health, health), (guard.EnemyLevel, guard._damage, guard._health.Max, guard._health.HealthAi));
    }

    [Fact]
    public void A_boss_stands_as_many_hits_of_any_weapon_and_keeps_his_wounds()
    {
        var range = new Range();
        // He has to be a boss before his first frame, since the next check already expects his
        // health to be ten hits of the weapon in hand.
        var boss = Add("people/guard", new(0, 0, -20), unit => unit.isBoss = true);
        var (weapon, level) = (range.Player.CurrentWeaponOnFPSHand!, boss.EnemyLevel);
        Assert.Equal(weapon.defaultDamage * 10, boss._health.Max);
        boss._health.HealthAi /= 2;
        // A change of weapon must keep the share of health, not the number: at 50 a hit the
        // maximum becomes 500, and the half he had left becomes 250. The bar has to show the same
        // 250, and his level stays as it was.
        weapon.defaultDamage = 50;
        range.Player.PlayerWeaponDamageAssigned();
        Play.Frame();
        Assert.Equal((500, 250, 250f, level), (boss._health.Max, boss._health.HealthAi, boss._health.Bar01!.Value, boss.EnemyLevel));
    }

    // ---- Fighting

    [Fact]
    public void He_runs_to_his_cover_and_fires_by_turns()
    {
        var range = new Range();
        var guard = Add("people/guard", new(6, 0, -16), unit => unit._autoAssigner!.CoverPoint!.Position = new(2, 0, -16));
        var shots = new List<double>();
        // The value added means nothing; the list only has to stop being empty so that the loop
        // below ends on his arrival.
        guard.Get<GoPointAndShot>()!.ReachedDestinationEvent += () => shots.Add(-1);
        while (shots.Count == 0) Play.Frame();
        Assert.InRange(Vector3.Distance(guard.Position, new(2, 0, -16)), 0, .5f);

        // If he were firing on arrival, the pause would be 0 and fail the range below, so he must
        // wait half a second to a second first. Then firing and resting take about 300 frames
        // each, five seconds at 60 frames a second.
        var pause = Firing(guard) ? 0 : FramesUntil(guard, true);
        Assert.InRange(pause, 30, 60);
        Assert.InRange(FramesUntil(guard, false), 295, 305);
        Assert.InRange(FramesUntil(guard, true), 295, 305);
        Assert.True(GoPointAndShot.IsEnemyShooting);
        // The last wait ended with him firing, so the shared flag is up when he falls. It has to
        // go down with him, or others would go on believing that somebody shoots.
        guard.Finish(-Vector3.UnitZ, guard.Head.Position);
        Assert.False(GoPointAndShot.IsEnemyShooting);
    }

    /// <summary>Down behind his crate, as long as he likes while the player is in cover himself.</summary>
    [Theory]
    [InlineData(false, 290, 305), InlineData(true, 40, 120)]
    public void Nobody_hides_for_long_from_who_looks_for_him(bool aims, int least, int most)
    {
        var range = new Range();
        Template.Find("props/crate")!.Make(new(0, 0, -9));
        var guard = Add("people/guard", new(0, 0, -10), unit => (unit.Get<GoPointAndShot>()!.Crouch, unit.Get<GoPointAndShot>()!.Standing) = (true, false));
        // The other guards are taken out, so that what is measured is this one's own rhythm.
        foreach (var other in range.Guards) other.Finish(default, default);
        // Waiting for fire and then for its end brings him to the very start of a rest. The count
        // further down therefore covers one whole rest, not the remainder of one.
        FramesUntil(guard, true);
        FramesUntil(guard, false);
        if (aims) range.Press(Key.MouseLeft);
        Assert.InRange(FramesUntil(guard, true), least, most);
    }

    static bool Firing(EnemyController unit) => unit._animator["Target"] > 0;

    /// <summary>
    /// Gives 0 if he is already in the wanted state, and 1000 if it doesn't come in that many
    /// frames. Callers that check a range stay below 1000, so a guard who is stuck fails them
    /// instead of hanging the run.
    /// </summary>
    static int FramesUntil(EnemyController unit, bool fires)
    {
        var frames = 0;
        for (; Firing(unit) != fires && frames < 1000; frames++) Play.Frame();
        return frames;
    }

    [Fact]
    public void Some_go_to_and_fro_and_fire_from_both_ends()
    {
        _ = new Range();
        SceneObject[] ends = [new("One") { Position = new(-3, 0, -15) }, new("Other") { Position = new(2, 0, -15) }];
        // He starts nearer to the second end, about 2.2 away against 3.2, so beginning at the
        // first one shows that the order of the array counts and not the distance.
        var guard = Add("people/guard", new(0, 0, -16), unit => (unit._autoAssigner!.ShotPoints, unit.Get<GoPointAndShot>()!.ShotInTwoPoint) = (ends, true));
        var places = new List<SceneObject>();
        for (var frames = 0; frames < 2400; frames++)
        {
            Play.Frame();
            // An end is noted only when he fires nearest to it and it differs from the last one
            // noted. Many shots from one end thus make one entry, and three entries mean that he
            // went there and back.
            if (Firing(guard) && ends.MinBy(end => Vector3.Distance(end.Position, guard.Position)) is { } end && places.LastOrDefault() != end) places.Add(end);
        }
        Assert.Equal([ends[0], ends[1], ends[0]], places.Take(3));
    }

    /// <summary>Where a container stands, and so whether he sees the marksman from beside his post or must leave it.</summary>
    [Theory]
    [InlineData(2.6f), InlineData(0)]
    public void Nobody_stays_where_he_cannot_be_seen(float container)
    {
        var range = new Range();
        Template.Find("props/container")!.Make(new(container, 0, -12));
        var guard = Add("people/guard", new(0, 0, -14.5f), unit => (unit.Get<GoPointAndShot>()!.LeftCover, unit.Get<GoPointAndShot>()!.Standing) = (true, false));
        Play.Frame(900);
        // After 15 seconds a line from just above his head to the player's eye must meet nothing
        // that his mask counts, wherever he has ended up.
        Assert.Null(Physics.Line(guard.Head.Position + Vector3.UnitY * .1f, range.Player.Outlook, guard._HitEffectMask));
    }

    [Fact]
    public void After_twelve_shots_he_reloads()
    {
        var guard = new Range().Guards[0];
        var shots = 0;
        guard.MaxBulletForEnemy = 12;
        // No frame passes in this loop, so no reload can end within it: of the 20 calls 12 use a
        // bullet and 8 do nothing.
        for (var i = 0; i < 20; i++) shots += Fires(guard) ? 1 : 0;
        Assert.Equal(12, shots);
        Play.Frame(125);
        Assert.True(Fires(guard));
    }

    static bool Fires(EnemyController guard)
    {
        // Fire gives no answer of its own here, so a changed bullet count stands for a shot.
        var before = guard.CurrentBullet;
        guard.Fire();
        return guard.CurrentBullet != before;
    }

    /// <summary>Two who fight each other: the first shot hits, others by chance, and the next nearest one follows.</summary>
    [Fact]
    public void Friends_fight_for_the_player_one_enemy_after_the_other()
    {
        var range = new Range();
        // They are moved well aside first, so that only those put back below are near enough to
        // matter.
        foreach (var guard in range.Guards) guard.Position += Vector3.UnitX * 30;
        var (near, far) = (range.Guards[1], range.Guards[2]);
        (near.Position, far.Position) = (new(-4, 0, -14), new(-4, 0, -24));
        // With a chance of 0 only the rule that the first shot hits can explain the death of the
        // first target; the damage of 100 makes that one hit enough.
        var friend = Add("people/ally", new(-4, 0, -6), unit => (unit.manualShootTarget, unit.HitChance) = (range.Guards[0].Object, 0));
        friend._damage = 100;
        range.Guards[0].Position = new(-8, 0, -12);
        Assert.DoesNotContain(friend, Hub._enemyLevelManager._allEnemyList);
        friend.Fire();
        Play.Frame(2);
        Assert.True(range.Guards[0]._isDead);
        friend.Fire();                                  // looks for another one
        Play.Frame(2);
        // Near stands 8 away from the friend and far 18, so near has to be chosen.
        Assert.Equal(near.Object, friend.manualShootTarget);
        for (var i = 0; i < 5; i++) friend.Fire();
        Assert.False(near._isDead);                     // with no chance at all
        friend.HitChance = 100;
        friend.Fire();
        Assert.True(near._isDead);
        // What a friend brings down doesn't count as the player's kill.
        Assert.Equal(0, range.Player._TotalKills);

        Play.Frame(2);
        far.Finish(default, default);
        Play.Frame(600);
        Assert.Null(friend.manualShootTarget);
        var late = Add("people/guard", new(-2, 0, -16));                   // who comes later finds him ready
        Play.Frame(330);
        Assert.Equal(late.Object, friend.manualShootTarget);
    }

    [Fact]
    public void A_friend_who_had_nobody_to_fight_takes_on_whom_he_is_given()
    {
        var range = new Range();
        var friend = Add("people/ally", new(-4, 0, -6));
        // He stands two seconds without a target first, so that the order reaches someone who is
        // already idle.
        Play.Frame(120);
        friend.AssignManualTarget(range.Guards[1].Object);
        Range.Wait(() => Firing(friend));
    }

    [Fact]
    public void Without_a_mask_nothing_of_its_kind_shows_but_there_is_always_a_head()
    {
        var looks = new Range().Guards[0].Object.Get<EnemyCostumizer>()!;
        (looks.mask, looks.head) = (EnemyCostumizer._EnemyMasks.None, EnemyCostumizer._EnemyHeads.None);
        looks.SetAllChanges();
        // Single throws unless exactly one head is active, so this rules out both a missing head
        // and two at once.
        Assert.Equal((0, looks._Heads[0]), (looks._Mask.Count(mask => mask.Active), looks._Heads.Single(head => head.Active)));
    }

    // ---- Falling

    [Fact]
    public void Who_falls_drops_his_gun_and_mask_and_is_gone_after_a_while()
    {
        var range = new Range();
        var guard = range.Guards[0];
        // Both are fetched before the shot, because they leave his body when he falls and couldn't
        // be found through it afterwards.
        var (gun, mask) = (guard._autoAssigner!.Rifle!, guard.Object.Get<EnemyCostumizer>()!._Mask[2]);
        range.Shoot(guard);
        Play.Frame(120);
        Assert.All([gun, mask], thing => Assert.True(thing.Parent == null && thing.Position.Y < .3f && range.Player._mainCamera.Sees.Has(thing.Layer)));
        Assert.True(guard.Head.Position.Y < .5f);
        Assert.InRange(Lowest(gun), -.03f, .03f);
        Assert.True(Vector3.Distance(mask.Position, guard.Head.Position) > .3f);
        Play.Frame(60 * 20);
        // These variables are not assigned again, so the comparison with null can only hold
        // because the scene object's own == counts a destroyed one as null. A check with "is null"
        // would not do the same.
        Assert.True(guard.Object == null && gun == null && mask == null);
        Assert.Equal("", range.Errors);

        // Takes the mesh corners into the world and gives the lowest height, which shows whether
        // the gun lies on the floor, neither floating nor sunk in.
        static float Lowest(SceneObject gun) => gun.Get<InHand>()!.Meshes[0].Corners.Min(corner => gun.ToWorld(corner.At).Y);
    }

    [Fact]
    public void Whoever_falls_to_a_friend_is_one_less_to_beat()
    {
        Range.Open(""" "Friend": { "template": "people/ally", "at": [0, 0, -4], "EnemyController": { "manualShootTarget": "@Guard", "HitChance": 100, "damageMultipliarOnManualTarget": 9 } } """);
        // The player does nothing here, so the level can be completed only by the friend's shots.
        Range.Wait(() => Range.Hub.IsLevelCompleted);
    }

    [Fact]
    public void Who_does_not_have_to_fall_wins_no_level_for_others()
    {
        var range = Range.Open(""" "Other": { "template": "people/guard", "at": [3, 0, -14], "EnemyController": { "addThisToEnemyLevelManager": false }, "GoPointAndShot": { "Enabled": false } } """);
        range.Player.LastBulletEffectActive = true;
        range.Shoot(Scenes.Named("Other")!.Get<EnemyController>()!);
        Play.Frame(60);
        // The kill is counted for the player, yet the level stays open, because this one was kept
        // off the list of those to beat.
        Assert.Equal((1, false), (range.Player._TotalKills, Range.Hub.IsLevelCompleted));
    }
}
