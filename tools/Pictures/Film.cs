/*
 * Lets the gamer play a level and takes a picture whenever the wanted moment comes, up to count
 * times. Comes turns the moment's name into a condition and is asked anew for each picture,
 * because the condition counts from the time and shots at its making. Fresh does the same for
 * standing still, and shares the last place through pictured.
 */
using Brindle.Game;
namespace Brindle.Pictures;

/// <summary>Pictures of a level's moments, to see how it looks where a player looks.</summary>
static class Film
{
    public static void Take(Photographer photographer, string level, string moment, int count, int quality)
    {
        photographer.Start(level);
        Quality.Level = quality;
        photographer.PlayUntil(() => Player != null);
        for (var i = 0; i < count; i++)
        {
            var comes = Comes(moment);
            var there = () => Scenes.Current.Name == level;
            // Before the first picture another level only means waiting on; after it, leaving the
            // level ends the wait and the film.
            photographer.PlayUntil(() => there() ? comes() : i > 0);                       // he may prefer another one first
            if (!there())
            {
                Console.WriteLine($"{level} is over.");
                return;
            }
            // Leading zeros keep the files in the order of time: 7.5 seconds become "007.5".
            photographer.Take($"{Time.Real:000.0}");
        }
    }

    static PlayerManager? Player => GManager.Current is { HasPlayer: true } hub ? hub._playerManager : null;

    /// <summary>Tells when it is there, from now on.</summary>
    static Func<bool> Comes(string moment)
    {
        var (now, shots) = (Time.Real, Player?._TotalShot);
        return moment switch
        {
            "shot" => () => Player is { } player && player._TotalShot > shots,
            "slow" => () => Player is { IsSlowMotionActive: true } && Time.Real > now + .3,
            "last" => () => Player is { isLastBulletFired: true } && Time.Real > now + .3,
            "aim" => Fresh(aiming: true),
            "cover" => Fresh(aiming: false),
            _ when double.TryParse(moment, out var seconds) => () => Time.Real > now + seconds,
            _ => throw new ArgumentException($"'{moment}' is no moment; known: shot, slow, last, aim, cover, or seconds"),
        };
    }

    /// <summary>Once at each waypoint, as soon as he stands still there.</summary>
    static Func<bool> Fresh(bool aiming)
    {
        var (since, at) = (Time.Real, default(Vector3));
        return () =>
        {
            // Any broken condition starts the waiting time anew, and so does a step of more than a
            // centimetre. He has to stand still for .6 seconds when aiming, but only .1 in cover.
            if (Player is not { isLastBulletFired: false, CurrentPlayerTrigger: { } here } player || here == pictured || player.IsZoomedIn != aiming) since = Time.Real;
            else if (Vector3.Distance(player.Position, at) > .01f) (since, at) = (Time.Real, player.Position);
            else if (Time.Real > since + (aiming ? .6 : .1))
            {
                pictured = here;
                return true;
            }
            return false;
        };
    }

    /// <summary>
    /// Outlives the single condition, so the next picture doesn't show the same waypoint again.
    /// </summary>
    static PlayerTrigger? pictured;
}
