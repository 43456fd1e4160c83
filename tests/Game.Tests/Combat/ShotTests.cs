/*
 * Follows single shots to what they cause: effects, hits and misses in the statistics, marks,
 * splashes, the end of the level and the flight of the last bullet. Each test starts a fresh
 * Range, places guards or things in the line of fire, shoots through it and compares the player's
 * counters or what is in the scene. The later tests switch on LastBulletEffectActive, with which
 * the deciding shot flies for a while before it kills. They must therefore wait for the strike
 * before they look at deaths or at the completed level.
 */
using Brindle.Game;
namespace Brindle.Tests;

public class ShotTests
{
    /// <summary>Everything that answers a click is there when its frame is drawn.</summary>
    [Fact]
    public void A_shot_answers_in_the_frame_of_its_click()
    {
        var range = new Range();
        var guard = range.Guards[0];
        var marks = 0;
        PlayerManager.HitMarked += _ => marks++;
        range.Aim().LookAt(guard.Head.Position + Vector3.UnitY * .14f);

        // Not done with Press, which would run a second frame and so hide an answer that comes one
        // frame late.
        Input.Press(Key.MouseLeft);
        Play.Frame();
        Assert.True(guard._isDead);
        // One of 12 bullets is gone, and the mark was reported once, not once for each collider in
        // the way.
        Assert.Equal((11, 1, 1), (range.Player.CurrentBulletNumber, marks, range.Player._TotalHeadShot));
        foreach (var effect in (string[])["own flash", "bullet", "blood"])
            Assert.Contains(Scenes.All<Component>(), component => component.Object.Name.StartsWith(effect) && component.Running);
        Assert.Equal("", range.Errors);
    }

    /// <summary>
    /// Offsets along the head's own upward axis, so they hold whichever way he tilts it. They are
    /// the lowest and the highest point that must still count as the head.
    /// </summary>
    [Theory, InlineData(-.03f), InlineData(.28f)]
    public void A_head_is_hit_from_the_collar_to_the_hair(float aboveBone)
    {
        var range = new Range();
        range.Shoot(range.Guards[0].Head.ToWorld(new(0, aboveBone, 0)));
        Assert.Equal(1, range.Player._TotalHeadShot);
    }

    [Fact]
    public void Who_steps_out_has_his_crosshair_on_what_it_was_on_in_cover()
    {
        var range = new Range();
        Play.Frame(120);                                // until he has settled there
        var head = range.Guards[0].Head.Position;
        // He looks from cover and only then steps out, with no correction afterwards. Only X and Y
        // in the camera's space are compared, as they tell how far the head is from the crosshair;
        // Z is merely the distance.
        var seen = range.LookAt(head).Aim().Player._mainCamera.Object.FromWorld(head);
        Assert.True(range.Player.IsZoomedIn);
        Assert.InRange(new Vector2(seen.X, seen.Y).Length(), 0, .05f);
    }

    [Fact]
    public void A_spent_case_leaves_the_gun_and_comes_to_rest_on_what_is_below()
    {
        var range = new Range();
        range.Shoot(range.Guards[0]);
        var spent = Assert.Single(Scenes.All<SpentCase>());
        Assert.InRange(Vector3.Distance(spent.Position, range.Player._mainCamera.Position), .1f, 2);
        Loop.Advance(3);
        // It must stay where it is and have something within .02 below it, or it would have
        // stopped in mid-air. Later it has to disappear.
        var rests = spent.Position;
        Loop.Advance(.5);
        Assert.Equal(rests, spent.Position);
        Assert.NotNull(Physics.Ray(rests, -Vector3.UnitY, .02f));
        Loop.Advance(5);
        Assert.False(spent.Running);
    }

    [Fact]
    public void A_shot_into_water_splashes_where_it_goes_in()
    {
        var range = new Range();
        // The thing named Wood is turned into the sea, with its surface at .3. The shot aims at a
        // point below that, so a splash at .3 shows that it is placed where the line meets the
        // water and not at its end. Water counts as a miss.
        var sea = Scenes.Named("Wood")!;
        sea.Add<Water>();
        sea.Position = new(0, .3f, -20);
        range.Shoot(new(6, 0, -9));
        Assert.Contains(Scenes.All<Particles>(), effect => effect.Running && effect.Object.Name.StartsWith("water") && MathF.Abs(effect.Position.Y - .3f) < .01f);
        Assert.Equal(1, range.Player._TotalMiss);
    }

    [Fact]
    public void Who_falls_into_water_splashes()
    {
        var range = new Range();
        var guard = range.Guards[0];
        // The surface lies half a unit above his feet, so he stands in it from the beginning. Only
        // his fall may make the splash, hence the check before the shot.
        new SceneObject("Sea") { Position = guard.Position + Vector3.UnitY * .5f }.Add<Water>();
        Assert.DoesNotContain(Scenes.All<Particles>(), effect => effect.Object.Name == "plunge");
        range.Shoot(guard);
        Loop.Advance(1.5);
        Assert.Single(Scenes.All<Particles>(), effect => effect.Object.Name == "plunge");
    }

    /// <summary>The collider is larger than what one sees of a van.</summary>
    [Fact]
    public void Marks_lie_on_what_is_drawn_and_ride_along()
    {
        var range = new Range();
        var van = Template.Find("props/vehicles/raider")!.Make(new(0, 0, -12));
        // The box reaches to 2.8 at the front, half of 5.6, while the drawn van ends near 2.5. A
        // mark left on the collider would float before the van and fail the limits below.
        van.Add<Collider>(collider => (collider.Shape, collider.Center) = (Shape.Parse("box 2.4 3 5.6"), new(0, 1.5f, 0)));

        // Shoots at a point given in the van's space and expects exactly one visible mark of that
        // name, so glass and steel must each leave their own kind.
        Decal Mark(Vector3 at, string name)
        {
            range.Shoot(van.ToWorld(at));
            return Assert.Single(Scenes.All<Decal>(), decal => decal.Running && decal.Object.Parent!.Name.StartsWith(name));
        }
        var (glass, steel) = (Mark(new(.5f, 1.75f, 2.5f), "crack"), Mark(new(0, .43f, 2.5f), "hole"));
        Assert.InRange(van.FromWorld(glass.Position).Z, 2.4f, 2.6f);
        Assert.InRange(van.FromWorld(steel.Position).Z, 2.4f, 2.7f);
        // The crack was near .5 across, so after a move by 3 it must be near 3.5.
        van.Position += Vector3.UnitX * 3;
        Assert.InRange(glass.Position.X, 3, 4);
        Assert.Equal("", range.Errors);
    }

    /// <summary>What is shot at, and then: shots, misses, kills, kills by the head.</summary>
    public static readonly TheoryData<string, int, int, int, int> Targets = new()
    {
        { "a head", 1, 0, 1, 1 }, { "a body", 1, 0, 1, 0 }, { "a leg", 1, 0, 1, 0 }, { "a friend", 1, 0, 0, 0 }, { "wood", 1, 1, 0, 0 }, { "the sky", 1, 1, 0, 0 },
        { "a head through glass", 2, 0, 1, 1 }, { "glass", 2, 1, 0, 0 }, { "a barrel three times", 3, 0, 0, 0 }, { "a camera three times", 3, 0, 1, 0 },
    };

    /// <summary>
    /// A click that goes through glass counts as two shots, one for the pane and one for what is
    /// behind it. So the pane alone gives 2 shots and 1 miss, and with a head behind it 2 shots and
    /// none. A friend is neither a miss nor a kill, and a destroyed camera counts as a kill, but a
    /// barrel does not.
    /// </summary>
    [Theory, MemberData(nameof(Targets))]
    public void Shots_are_counted_by_what_they_hit(string target, int shots, int misses, int kills, int heads)
    {
        var range = new Range();
        var (guard, glass) = (range.Guards[0], Scenes.Only<BreakableGlass>()!);
        Vector3 Of(string name) => Range.Middle(Scenes.Named(name)!.GetBelow<Collider>()!);
        void Times(int count, Vector3 at)
        {
            for (var i = 0; i < count; i++) range.Shoot(at);
        }
        switch (target)
        {
            case "a head": range.Shoot(guard); break;
            case "a body": range.Shoot(guard, "EnemyCollider"); break;
            case "a leg": range.Shoot(guard, "EnemyColliderLeg"); break;
            case "a friend":
                guard.Friendly = true;
                range.Shoot(guard);
                break;
            case "wood": range.Shoot(Of("Wood")); break;
            case "the sky": range.Shoot(new(0, 20, -30)); break;
            case "a head through glass":
                // Puts the pane at two fifths of the way to the guard, upright in the line of
                // fire.
                glass.Position = Vector3.Lerp(range.Player.Position, guard.Position, .4f) with { Y = 1 };
                range.Shoot(guard);
                break;
            case "glass": range.Shoot(Of("Glass")); break;
            case "a barrel three times":
                Times(3, Of("Barrel"));
                Assert.True(Scenes.Only<ExplosiveBarrel>()!.exploded);
                break;
            case "a camera three times":
                // The range has no camera of its own, so one is made, and the shots go to the very
                // point where it is put.
                Template.Find("level/security camera")!.Make(new(0, 2, -8));
                Times(3, new(0, 2, -8));
                break;
        }
        var player = range.Player;
        Assert.Equal((shots, misses, kills, heads), (player._TotalShot, player._TotalMiss, player._TotalKills, player._TotalHeadShot));
        // Whole percent, rounded down: the pane alone gives (2 - 1) * 100 / 2 = 50.
        Assert.Equal((shots - misses) * 100 / shots, player.Accuracy());
        Assert.Equal("", range.Errors);
    }

    [Theory]
    [InlineData("Normal", true)]
    [InlineData("Tutorial", false)]                     // its number is only told: two more are there
    [InlineData("PVP", false)]
    public void The_last_one_ends_the_level(string chapter, bool ends)
    {
        var range = new Range(chapter: chapter);
        foreach (var waypoint in Range.Hub._enemyLevelManager._playerTrigger) waypoint.EnemyDeadCheck = false;
        Range.Hub._MissionSettings.Tutorial = chapter == "Tutorial";
        // Makes the first kill the last one needed, though other guards still stand.
        range.Player._TotalEnemies = 1;
        range.Shoot(range.Guards[0]);
        Play.Frame(20);
        // The end comes with a delay, so it must not be there after 20 frames but has to be after
        // 40. In the other chapters it must still be missing then.
        Assert.False(Range.Hub.IsLevelCompleted);
        Play.Frame(20);
        Assert.Equal(ends, Range.Hub.IsLevelCompleted);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void One_shot_can_fell_two_in_a_line(bool last)
    {
        var range = new Range(player => (player.MultiKill, player.LastBulletEffectActive) = (true, last));
        // With the third guard gone, the two in line are the last ones, and the shot becomes the
        // last bullet.
        if (last) range.Guards[2].Finish(default, default);
        var (first, second) = (range.Guards[0], range.Guards[1]);
        // Places him behind the first, seen from the camera, and on the same ground because the
        // height is taken out. He has to aim before this is measured, since stepping out of cover
        // moves the camera.
        second.Position = first.Position + PlayerManager.FindDirection(range.Aim().Player._mainCamera.Position, first.Position) with { Y = 0 } * 2;
        range.Shoot(first);
        // The last bullet needs its flight before anybody dies. An ordinary shot fells both at
        // once and is praised on the screen.
        if (last) Range.Wait(() => second._isDead);
        else Assert.Equal("Two with one shot!", Range.Screens.HeadShotSpawnPoint.GetAllBelow<Text>().Last().Value);
        Assert.True(first._isDead && second._isDead);
        Assert.Equal((2, 2, 1), (range.Player._TotalKills, range.Player._TotalHeadShot, range.Player._TotalShot));

        // Goes through the place where the first one fell; a dead guard must not be counted again.
        range.Shoot(first);                             // who lies there is in nobody's way
        Assert.Equal(2, range.Player._TotalKills);
    }

    [Fact]
    public void Who_runs_and_cannot_be_hurt_is_not_counted()
    {
        var range = new Range(player => player.MultiKill = true);
        var (first, second) = (range.Guards[0], range.Guards[1]);
        second.Position = first.Position + PlayerManager.FindDirection(range.Aim().Player._mainCamera.Position, first.Position) with { Y = 0 } * 2;
        second.SetDisableDamage(true);
        range.Shoot(first);
        // Even a direct kill must leave him at full health as long as damage is disabled, so the
        // count stays at one.
        second.Finish(default, default);
        Assert.Equal((1, second._health.Max), (range.Player._TotalKills, second._health.HealthAi));
    }

    // ---- The last bullet

    [Fact]
    public void Who_wins_the_level_by_his_death_is_watched_though_others_are_left()
    {
        var range = new Range(player => player.LastBulletEffectActive = true);
        // The death of this group completes the mission. The first of the two is therefore an
        // ordinary kill, and the second gets the last bullet although a third guard is alive.
        Range.Hub._enemyLevelManager._enemyGroupChecks.Add(new() { _EnemyGroup = [.. range.Guards[..2]], MissionDone = true });
        range.Shoot(range.Guards[0]);
        Assert.False(range.Player.LastBulletMoving);
        range.Shoot(range.Guards[1]);
        Assert.True(range.Player.LastBulletMoving);
        Range.Wait(() => Range.Hub.IsLevelCompleted);
        Assert.True(range.Guards[1]._isDead && !range.Guards[2]._isDead);
        Assert.Null(range.Guards[2]._autoAssigner!.Rifle!.Parent);      // he has let it fall
        Assert.Equal("", range.Errors);
    }

    [Theory]
    [InlineData("EnemyHead", 1, 0, 2)]
    [InlineData("EnemyCollider", 0, 0, 2)]
    [InlineData("EnemyHead", 1, 4, 1)]                  // four clicks double its speed
    public void The_last_bullet_is_watched_and_ends_the_level(string zone, int heads, int clicks, double seconds)
    {
        var range = new Range(player => player.LastBulletEffectActive = true);
        var (player, last) = (range.Player, range.Guards[2]);
        player._health.Diffuculty.SetDifficulty(3);     // hits count half, but not this one
        // Two shots for each, because one at half strength may not be enough. Both must be dead
        // before the last guard's turn, or his shot would not be the last bullet.
        foreach (var guard in range.Guards[..2]) range.Shoot(guard).Shoot(guard);
        Assert.Equal(2, player._TotalKills);

        last._health.HealthAi = 10;
        range.Shoot(last, zone);
        Play.Frame(2);
        Assert.True(player.LastBulletMoving && Range.Screens.KillCamRoot.ActiveInScene);
        // During the flight the hit in the head is counted already, but the kill only when the
        // bullet strikes.
        Assert.Equal((2, 2 + heads, false), (player._TotalKills, player._TotalHeadShot, last._isDead));
        // Each click takes a single frame, so that hardly any of the flight is used up before the
        // timing starts. Four of them bring the rest from about 2 seconds down to 1.
        for (var i = 0; i < clicks; i++) range.Press(Key.MouseLeft, 0);
        var begun = Time.Now;
        while (player.LastBulletMoving) Play.Frame();
        Assert.InRange(Time.Now - begun, seconds - .2, seconds + .2);

        Assert.True(last._isDead);
        Assert.Equal((3, 2 + heads), (player._TotalKills, player._TotalHeadShot));
        // The level ends a while after the death, not in the same frame.
        Play.Frame(100);
        Assert.True(Range.Hub.IsLevelCompleted);
        Assert.Equal("", range.Errors);
    }

    /// <summary>Or one would watch a crate.</summary>
    [Fact]
    public void Who_ducks_as_the_last_bullet_is_fired_is_up_again_before_the_camera_looks_at_him()
    {
        var range = new Range(player => player.LastBulletEffectActive = true);
        var last = range.Guards[2];
        // Killed without shots, so that the crouching guard is the last one and the player has not
        // moved for it.
        foreach (var guard in range.Guards[..2]) guard.Finish(default, guard.Position, range.Player);
        last._animator.Set("CrouchShot", true);
        Play.Frame(60);
        // Measured once he is fully down. Ten frames after the shot his head must be at least .25
        // higher, which shows that he is rising while the bullet is still on its way.
        var low = last.Head.Position.Y;
        range.Shoot(last).Shoot(last);
        Play.Frame(10);
        Assert.True(range.Player.LastBulletMoving);
        Assert.InRange(last.Head.Position.Y - low, .25f, .6f);
    }

    /// <summary>A click as it strikes was meant for its flight.</summary>
    [Theory, InlineData(.1, 2, 3), InlineData(.7, .7, .9)]
    public void Who_clicks_after_the_last_bullet_has_struck_sees_the_page(double after, double least, double most)
    {
        var range = new Range(player => player.LastBulletEffectActive = true);
        foreach (var guard in range.Guards) range.Shoot(guard).Shoot(guard);
        // Both conditions are needed: before the shot nothing is moving either, and the wait would
        // end too early.
        Range.Wait(() => range.Player is { isLastBulletFired: true, LastBulletMoving: false });
        var begun = Time.Now;
        Range.Wait(() => Time.Now >= begun + after);
        // A click .1 after the strike is ignored, and the page comes by itself between 2 and 3.
        // One at .7 brings it at once, before .9.
        range.Press(Key.MouseLeft, 0);
        Range.Wait(() => Range.Screens.WinScreen.Active);
        Assert.InRange(Time.Now - begun, least, most);
    }

    [Fact]
    public void Nobody_falls_twice()
    {
        var range = new Range();
        // The player is named as the one who killed them, so both deaths are in his count.
        foreach (var guard in range.Guards[..2]) guard.Finish(default, guard.Position, range.Player);
        Play.Frame(150);
        range.Shoot(range.Guards[0], "EnemyCollider");
        Play.Frame(60);
        // A third kill would be as many as there are guards to defeat, and the level would end
        // with one of them still standing.
        Assert.Equal((2, LevelPhase.Playing), (range.Player._TotalKills, Range.Hub.Phase));
    }
}
