/*
 * Brings a level to a certain point and then lets the photographer's Roll keep every so many
 * frames. The words wall, put and hit stage something themselves and roll without the gamer; any
 * other moment is awaited through Begins while he plays, and he goes on playing during the roll.
 * Health and weapon are set before these ways part, so they hold for all of them.
 */
using System.Globalization;
using Brindle.Game;
using Brindle.Tests;
namespace Brindle.Pictures;

/// <summary>What happens after a moment, picture by picture, some frames apart: everything that moves is drawn in each of them.</summary>
static class Reel
{
    public static void Take(Photographer photographer, string level, string moment, int count, int quality, int every)
    {
        photographer.Start(level);
        Quality.Level = quality;
        photographer.PlayUntil(() => GManager.Current is { HasPlayer: true } && Scenes.Current.Name == level);
        (Player._health.Max, Player._health.HealthAi) = (2000, 2000);         // he has to live until there is something to see
        if (Environment.GetEnvironmentVariable("WEAPON") is { } weapon) Arm(photographer, weapon);
        // "wall:90" fits and turns him by 90 degrees. A bare "wall" doesn't fit, goes on to Begins
        // and is refused there as an unknown moment.
        if (moment.Split(':') is ["wall", var degrees])
        {
            TurnAside(photographer, float.Parse(degrees, CultureInfo.InvariantCulture));
            photographer.Roll(count, every, Shoot);
            return;
        }
        // "put:Barrel:6" puts the template Barrel 6 metres away; without a single number after the
        // name it is 10.
        if (moment.Split(':') is ["put", var template, .. var metres])
        {
            Put(photographer, template, metres is [var far] ? float.Parse(far, CultureInfo.InvariantCulture) : 10);
            photographer.Roll(count, every, _ => { });
            return;
        }
        if (moment.Split(':') is ["hit", var name])
        {
            Hit(photographer, name);
            photographer.Roll(count, every, _ => { });
            return;
        }
        photographer.PlayUntil(Begins(moment));
        photographer.Roll(count, every);
    }

    /// <summary>Another weapon than the level's, by its name in the store.</summary>
    static void Arm(Photographer photographer, string weapon)
    {
        photographer.PlayUntil(() => Player.IsZoomedIn);
        // Pairs each product with its store's type, which is needed below as the gun type. If no
        // name fits, the pair is empty and its product null.
        var (store, product) = Gamer.Stores.SelectMany(one => one.Store.storeData, (one, product) => (one.Store.storeType, product)).FirstOrDefault(one => one.product.name == weapon);
        if (product == null) throw new ArgumentException($"no store has a '{weapon}'");
        // The store's type has to be the name of a PlayerGunType, or Enum.Parse throws.
        Player.EquipTemporaryGun(Enum.Parse<PlayerManager.PlayerGunType>(store), product.productDatas.ConvertAll(model => model.productTemplateName));
    }

    /// <summary>A thing of the level that blows up or comes down, once he aims from near enough. He looks there.</summary>
    static void Hit(Photographer photographer, string name)
    {
        var thing = Scenes.All<ExplosiveBarrel>().Find(one => one.Object.Name == name) ?? throw new ArgumentException($"there is no '{name}'");
        photographer.PlayUntil(() => Player.IsZoomedIn && Vector3.Distance(Player.Position, thing.Position) < 32);
        photographer.Watch(.5);
        // Seen from the camera, ahead is -Z and X is to the side, so something at X 3 and Z -3 is
        // 45 degrees aside.
        var way = Player._mainCamera.Object.FromWorld(thing.Position);
        // Divides by what one unit of movement is taken to turn him: with a YawSpeed of 2 that is
        // .3 degrees, so 45 degrees need a movement of 150.
        Input.MoveBy(new(float.RadiansToDegrees(MathF.Atan2(way.X, -way.Z)) / (Player.CurrentPlayerTrigger!._lookControl!.YawSpeed * .15f), 0));
        photographer.Watch(.3);
        thing.OnHit(thing.Position + Vector3.UnitY, Vector3.Normalize(Player.Position - thing.Position));
    }

    /// <summary>Something new, on the ground so far before him.</summary>
    static void Put(Photographer photographer, string template, float metres)
    {
        photographer.PlayUntil(() => Player.IsZoomedIn);
        photographer.Watch(.5);
        foreach (var enemy in Scenes.All<EnemyController>()) enemy.Object.Active = false;
        // Without its Y the view is level, so the metres are measured along the ground even when
        // he looks down.
        var (eye, ahead) = (Player._mainCamera.Position, Player._mainCamera.Object.Forward with { Y = 0 });
        var above = eye + Vector3.Normalize(ahead) * metres;
        // Looks for the ground up to 20 below eye height; if there is none, the thing is made at
        // eye height.
        var thing = (Template.Find(template) ?? throw new ArgumentException($"there is no template '{template}'")).Make(Physics.Ray(above, -Vector3.UnitY, 20, Layers.Of(0))?.Point ?? above);
        // What has a countdown is hit, so that the reel shows the countdown too; other barrels
        // explode at once. A thing that is neither barrel nor glass just stands there.
        if (thing.Get<ExplosiveBarrel>() is { countdownAfterHit: true } slow) slow.OnHit(thing.Position + new Vector3(0, 1.5f, 0) - Vector3.Normalize(ahead), -ahead);
        else thing.Get<ExplosiveBarrel>()?.Explode();
        thing.Get<BreakableGlass>()?.Break(thing.Position + Vector3.UnitY, ahead);
    }

    /// <summary>Away from all people.</summary>
    static void TurnAside(Photographer photographer, float degrees)
    {
        photographer.PlayUntil(() => Player.IsZoomedIn);
        photographer.Watch(.5);
        // Reckoned as in Hit, but from the given angle; he doesn't look up or down.
        Input.MoveBy(new(degrees / (Player.CurrentPlayerTrigger!._lookControl!.YawSpeed * .15f), 0));
        photographer.Watch(.5);
    }

    static void Shoot(int frame)
    {
        // A round takes 24 frames: press at 1, release at 4, look aside at 12. Roll counts from 1,
        // so the first shot falls at once.
        if (frame % 24 == 1) Input.Press(Key.MouseLeft);
        if (frame % 24 == 4) Input.Release(Key.MouseLeft);
        if (frame % 24 == 12) Input.MoveBy(new(40, -40));       // so that one sees the marks
    }

    /// <summary>Tells when it begins; "shot:2" waits for the third one.</summary>
    static Func<bool> Begins(string moment)
    {
        var (begun, words) = (Time.Real, moment.Split(':'));
        // before begins as true, so that a state which already holds when the waiting starts
        // doesn't count; it has to end and begin again.
        var (number, shots, crashes, before) = (words.Length > 1 ? int.Parse(words[1]) : 0, 0, 0, true);
        PlayerTrigger? place = null;
        // Made only once, because the conditions for shot, place and crash remember what they have
        // seen. An unknown word throws here, before any waiting.
        var there = Is(words[0]);
        return () =>
        {
            var (now, fresh) = (there(), false);
            (fresh, before) = (now && !before, now);
            // The count only goes down when something freshly begins: "shot:2" meets 2, 1 and then
            // 0, and is true at the third.
            return fresh && number-- <= 0;
        };

        Func<bool> Is(string word) => word switch
        {
            "shot" => () => Player._TotalShot > shots && (shots = Player._TotalShot) > 0,
            "reload" => () => Player.Reloading,
            "back" => () => !Player.IsZoomedIn,
            "slow" => () => Player.IsSlowMotionActive,
            "last" => () => Player.isLastBulletFired,
            "end" => () => Player._TotalKills >= Player._TotalEnemies,
            "watch" => () => GManager.instance.Cutaway is { ActiveInScene: true },
            "knife" => () => Player.CurrentPlayerTrigger is { HoldsEnemy: true },
            "run" => () => Player.CurrentPlayerTrigger is { IsPlayerExit: true },
            "place" => () => Player.CurrentPlayerTrigger is var here && here != place && (place = here) != null,
            "fire" => () => Player.IsZoomedIn && Shown<Trail>.All.Any(trail => trail.Get<EnemyBullet>() is { _moveSpeed: > .12f }),
            "blast" => () => Shown<Particles>.All.Any(particles => particles.Effect.FlashReach > 15),
            "crash" => () => Scenes.All<EnemyVanController>().Count(van => van.dying) > crashes && ++crashes > 0,
            _ when double.TryParse(word, out var seconds) => () => Time.Real > begun + seconds,
            _ => throw new ArgumentException($"'{word}' is no moment; known: shot, reload, slow, last, watch, knife, run, place, back, fire, blast, crash, end, or seconds"),
        };
    }

    /// <summary>
    /// Doesn't check whether there is a player, so Take first waits for HasPlayer.
    /// </summary>
    static PlayerManager Player => GManager.instance._playerManager;
}
