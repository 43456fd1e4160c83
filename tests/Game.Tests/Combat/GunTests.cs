/*
 * Plays the real game on a Range and checks how guns behave: the beat of automatic fire,
 * reloading, the view each weapon is aimed with, and the damage of lent guns. Each test builds its
 * own Range, which loads a level and starts it, then sends keys and runs frames, and reads the
 * result from the player, the gun or the screens. Time moves only when a test runs frames, so
 * frame counts stand for durations. Whatever must hold from the start of the level is set in the
 * action given to Range, since that runs before the level begins.
 */
using Brindle.Game;
using Brindle.Meta;
namespace Brindle.Tests;

public class GunTests
{
    /// <summary>
    /// Looked up anew at each use, so it follows the gun in hand after a change. It needs a loaded
    /// level, or the lookup has nothing to find.
    /// </summary>
    static BWK_FpsGun Gun => Scenes.Only<BWK_FpsManager>()!.bwk_FpsGun!;

    /// <summary>
    /// The rifle is chosen before the level starts. The guards are switched off so that nobody
    /// stands in the line of fire, and a test that needs one switches him on again.
    /// </summary>
    static Range WithRifle()
    {
        var range = new Range(player => player._playerGunStartType = PlayerManager.PlayerGunType.Rifles);
        foreach (var guard in range.Guards) guard.Object.Active = false;
        return range.Aim();
    }

    /// <summary>Shots in a second of held trigger, one each tenth of a second, whatever the frame rate.</summary>
    [Theory]
    [InlineData(144), InlineData(60), InlineData(30), InlineData(13)]
    public void Automatic_fire_keeps_its_beat(int framesPerSecond)
    {
        var range = WithRifle();
        Assert.Equal((.1f, true), (Gun.BulletShotRate, Gun.autoShooting));
        // The clock is moved by hand here because the length of a frame is what this test varies.
        var clock = (DrivenClock)Time.Clock;
        Input.Press(Key.MouseLeft);
        // Runs a little under or just a second: 58 frames at 60 per second, 13 at 13. At 13 a
        // frame lasts .077 s, so a gun that counted its tenth anew from the frame of each shot
        // would fire only in every second frame, 7 times and not 10. The beat has to carry the
        // remainder over.
        for (var frame = 0; frame <= framesPerSecond * .95; frame++)
        {
            clock.Advance(1.0 / framesPerSecond);
            Loop.Frame();
        }
        Assert.Equal(10, range.Player._TotalShot);

        Input.Release(Key.MouseLeft);
        Play.Frame(60);
        Assert.Equal(10, range.Player._TotalShot);
    }

    [Fact]
    public void Automatic_fire_goes_on_after_a_reload_as_long_as_the_trigger_is_held()
    {
        var range = WithRifle();
        // Three bullets are gone well within the 30 frames, and the empty magazine starts the
        // reload without a key.
        Scenes.Only<BWK_FpsManager>()!.SetMagazineCapacity(3);
        Input.Press(Key.MouseLeft);
        Play.Frame(30);
        Assert.Equal((3, true), (range.Player._TotalShot, range.Player.Reloading));
        Play.Frame(200);
        Assert.True(range.Player._TotalShot > 3);

        // The counterpart: the magazine is emptied by single clicks, so no button is down when the
        // reload begins. The 200 frames that were enough to fire again above must now bring no
        // shot.
        Input.Release(Key.MouseLeft);
        while (!range.Player.Reloading) range.Press(Key.MouseLeft);
        var shots = range.Player._TotalShot;
        Play.Frame(200);
        Assert.Equal((shots, false), (range.Player._TotalShot, range.Player.Reloading));
    }

    [Fact]
    public void Who_holds_the_button_while_he_raises_an_automatic_rifle_fires_at_whoever_comes_into_sight_and_its_bullets_are_weaker()
    {
        var range = WithRifle();
        var weapon = range.Player.CurrentWeaponOnFPSHand!;
        // Of the new 50 only 15 reach a bullet in automatic fire, three tenths. The weapon's own
        // damage stays whole, and the switch to single shots at the end returns to it.
        Scenes.All<StoreProductSpawnerBridge>().Single(bridge => bridge.playerManager != null).AssignWeaponValues("Damage", 40, 50, 10);     // as after an upgrade of whatever
        Assert.Equal((50, 15), (weapon.defaultDamage, weapon.Damage));
        var guard = range.Guards[0];
        guard.Object.Active = true;
        Play.Frame();
        range.LookAt(guard.Head.Position - Vector3.UnitY * .2f);
        Play.Frame(60);
        Assert.Equal(0, range.Player._TotalShot);       // nobody touches anything
        // Takes him back into cover, so that the next press has to raise the rifle first.
        range.Press(Key.MouseRight);
        Play.Frame(30);
        Input.Press(Key.MouseLeft);
        Play.Frame(20);
        // He aims already but has not fired yet. The same press, never let go, must then kill the
        // guard within 60 more frames.
        Assert.Equal((true, 0), (range.Player.IsZoomedIn, range.Player._TotalShot));
        Play.Frame(60);
        Assert.True(guard._isDead);

        Input.Release(Key.MouseLeft);
        Play.Frame();
        // Counted one frame after the release, so that a shot of the release frame itself does not
        // disturb the comparison.
        var shots = range.Player._TotalShot;
        Play.Frame(60);
        Assert.Equal(shots, range.Player._TotalShot);
        range.Press(Key.B);
        Assert.Equal((weapon.defaultDamage, false), (weapon.Damage, Gun.autoShooting));
    }

    [Fact]
    public void Quiet_levels_begin_with_single_shots_until_he_chooses()
    {
        var range = new Range(player => (player._playerGunStartType, player.BeginsWithSingleShots) = (PlayerManager.PlayerGunType.Rifles, true));
        Assert.False(range.Player.IsAutoFire);
        range.Press(Key.B);
        // Being handed a weapon again must not bring the quiet start back over what he chose with
        // the key.
        range.Player.WeaponChanged(range.Player.CurrentWeaponOnHand!);
        Play.Frame(2);
        Assert.True(range.Player.IsAutoFire);
    }

    [Fact]
    public void Reloading_goes_on_in_cover_and_faster_with_practice()
    {
        var range = new Range().Aim();
        // Fires one bullet so that there is something to reload, then counts frames until the
        // reload ends. Each run ends in cover, so Aim has to raise him again in the next one. If
        // the reload never ended, the count would stop at 600 and the check for 12 bullets would
        // fail.
        int Reload(float speed)
        {
            range.Player.ReloadSpeedMultipliar = speed;
            range.Aim().Press(Key.MouseLeft).Press(Key.R);
            Assert.True(range.Player.Reloading);
            range.Press(Key.MouseLeft);                 // no shot, now or afterwards
            range.Press(Key.MouseRight);
            var frames = 0;
            while (range.Player.Reloading && frames < 600) frames += Frame();
            Assert.Equal(12, range.Player.CurrentBulletNumber);
            return frames;
        }
        static int Frame()
        {
            Play.Frame();
            return 1;
        }
        var (slow, fast) = (Reload(1), Reload(2));
        // The frames spent in the key presses before the counting are missing from both numbers,
        // hence the margin of 5. A slow reload of 84 frames allows a fast one of 37 to 47.
        Assert.InRange(slow, 75, 95);
        Assert.InRange(fast, slow / 2 - 5, slow / 2 + 5);
        Assert.Equal(2, range.Player._TotalShot);
    }

    [Fact]
    public void The_last_bullet_of_a_magazine_begins_the_reload()
    {
        var range = new Range().Aim();
        Scenes.Only<BWK_FpsManager>()!.SetMagazineCapacity(1);
        // With 0 frames between, press and release fall into one frame, and the reload must have
        // begun by its end.
        range.Press(Key.MouseLeft, 0);
        Assert.Equal((1, 0, true), (range.Player._TotalShot, range.Player.CurrentBulletNumber, range.Player.Reloading));
    }

    /// <summary>What a store sets belongs to the weapon that it has just made, not to the one before.</summary>
    [Fact]
    public void Another_weapon_comes_with_a_full_magazine_even_in_the_middle_of_a_reload()
    {
        var range = new Range().Aim().Press(Key.MouseLeft).Press(Key.R);
        var player = range.Player;
        // Set before the switch, because the new weapon takes its capacity from the store when it
        // is handed over.
        Scenes.All<BWK_Store>().Single(store => store.storeType == "Snipers").storeData[0].StatValues.Single(stat => stat.name == "Magazine Capacity").currentValue = 7;
        var handed = new List<Weapon>();
        PlayerManager.WeaponOnHandChanged += handed.Add;
        player.SwitchBetweenEquippedGuns("Snipers");
        Play.Frame(3);
        // The 7 comes from the sniper store, and one switch announces one weapon, not several.
        Assert.Equal((7, false, true, 1), (player.CurrentBulletNumber, player.Reloading, player.isSniperEquipped, handed.Count));
        Assert.False(Scenes.Only<BWK_FpsManager>()!.animator.Is("Reload"));
        range.Press(Key.MouseLeft);
        Assert.Equal(6, player.CurrentBulletNumber);
        Assert.Equal("", range.Errors);
    }

    [Fact]
    public void Each_weapon_is_aimed_with_its_own_view()
    {
        var range = new Range(_ => Range.Hub.autoZoomIn = true);
        float Angle() => range.Player._mainCamera.FieldOfView;
        var chest = Range.Middle(range.Guards[0].Object.GetAllBelow<Collider>().First(zone => zone.Object.Tag == "EnemyCollider"));
        // Three units above the chest there is nobody in the crosshair, so this is the plain view
        // of 40 degrees. With the chest in it, automatic zoom narrows that to 33.3.
        range.Aim().LookAt(chest + Vector3.UnitY * 3);
        Play.Frame(60);
        Assert.Equal(40, Angle(), .1);
        range.LookAt(chest);                            // closer, for whoever wants that
        Play.Frame(60);
        Assert.Equal(33.3, Angle(), .1);

        // The pistol comes after the sniper rifle on purpose: its angle and the vanished rim show
        // that nothing of the scope is left behind.
        foreach (var (kind, angle, rim) in new[] { ("Snipers", 20, 1), ("Pistols", 33.3, 0) })
        {
            range.Player.SwitchBetweenEquippedGuns(kind);
            Play.Frame(60);
            Assert.Equal(angle, Angle(), .1);
            Assert.Equal(rim, Range.Screens.FocusSniperImage.Color.A);
        }
    }

    [Fact]
    public void A_lent_pistol_is_not_measured_by_the_sniper_rifle_in_his_hands()
    {
        var player = new Range().Player;
        player.SwitchBetweenEquippedGuns("Snipers");
        Play.Frame(3);
        var offer = Range.Hub.temporaryGunOffer;
        offer.SetLevelNumber(6);
        Assert.True(offer.CheckAvailability());
        // The measure is the Damage of the offered pistol, not of the rifle in hand. A value of 20
        // would have to give 30.
        var own = offer.productData!.values.Single(stat => stat.valueName == "Damage").value;
        offer.OnInitialized();
        offer.SuccessTaken();
        Assert.Equal((PlayerManager.PlayerGunType.Pistols, own * 1.5f), (offer.offeredGunType, player.forcedDamageByTempGun));
    }

    /// <summary>From a checkpoint the way leads home, too, and so to the stores.</summary>
    [Fact]
    public void A_lent_gun_keeps_its_strength_when_his_own_is_upgraded_before_he_has_it()
    {
        var player = new Range().Player;
        var offer = Range.Hub.temporaryGunOffer;
        offer.SetLevelNumber(6);
        Assert.True(offer.CheckAvailability());
        offer.OnInitialized();
        // At a checkpoint a gun that he accepts is not handed over until he leaves, which gives
        // time for the upgrade in between.
        player.CurrentPlayerTrigger!.CheckPoint = true;
        // Noted before the upgrade, since the lent gun is measured by this value. The sum is in
        // whole numbers: 25 gives 37.
        var own = player.CurrentWeaponOnFPSHand!.defaultDamage;
        offer.SuccessTaken();
        Scenes.All<BWK_Store>().Single(store => store.storeType == "Pistols").productUpgrade!.UpgradeCurrentSelected();
        Range.Hub.CheckPointLeftEvent.Raise();
        Play.Frame(3);
        Assert.Equal(own * 3 / 2, player.CurrentWeaponOnFPSHand!.defaultDamage);

        // Loading makes a new player, so from here on he is read through the hub and no longer
        // from the local variable.
        Range.Load("Range");                            // he tries it again
        Range.Hub.AcceptButtonAndStartLevel();
        Range.Wait(() => Range.Hub._playerManager.CurrentPlayerTrigger != null);
        Play.Frame(3);
        Assert.Equal((true, own * 3 / 2), (Range.Hub._playerManager.tempGunEquipped, Range.Hub._playerManager.CurrentWeaponOnFPSHand!.defaultDamage));
    }

    [Fact]
    public void A_lent_gun_is_as_strong_after_another_one_was_needed()
    {
        var player = new Range().Player;
        (player.forceNewDamage, player.forcedDamageByTempGun) = (true, 77);
        // The forced damage must be set before this call, as the lent gun is made with it.
        player.EquipTemporaryGun(PlayerManager.PlayerGunType.Pistols, [.. Range.Hub.EquippedTemplates("Pistols")!]);
        // Each row holds what is asked for, what he then has in hand, and whether it has the lent
        // damage. Asking for rifles leaves him the lent pistol, the sniper rifle keeps its own
        // strength, and the way back to the pistol must give 77 again.
        foreach (var (wanted, held, damage) in (ValueTuple<string, PlayerManager.PlayerGunType, bool>[])[("Rifles", PlayerManager.PlayerGunType.Pistols, true), ("Snipers", PlayerManager.PlayerGunType.Snipers, false), ("Pistols", PlayerManager.PlayerGunType.Pistols, true)])
        {
            player.SwitchBetweenEquippedGuns(wanted);
            Play.Frame(3);
            Assert.Equal((held, damage), (player.currentGunType, player.CurrentWeaponOnFPSHand!.defaultDamage == 77));
        }
    }
}
