/*
 * Picks the unit that the next Show uses. SelectAdByRevenue gives every unit a score, takes the
 * best and notes when the choice moved to another unit; Score reads that time to push down a unit
 * that has had its turn.
 */
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

// The unit that pays most is shown, but after some time it is another one's turn.
abstract partial class MultiFullScreenAd<TUnit>
{
    /// <summary>One that is loaded goes before all that aren't, whatever those would pay.</summary>
    void SelectAdByRevenue()
    {
        Trace(Selected is { } current ? $"Current {title} ad unit is {current.AdUnitId}, ecpm: {current.Revenue}" : $"No current {title}!");
        foreach (var unit in units) Trace($"{title} {unit.AdUnitId}, ecpm: {unit.Revenue}");
        // Scored once for each unit, so that sorting doesn't repeat the log lines of Score.
        var scores = units.ToDictionary(unit => unit, Score);
        if (units.OrderByDescending(unit => unit.IsLoaded).ThenByDescending(unit => scores[unit]).FirstOrDefault() is not { } best)
        {
            Trace("Empty selection, skip");
            return;
        }
        // The time is kept while the same unit wins again, so its turn is counted from when it was
        // first chosen.
        if (best.AdUnitId != lastSwitched)
        {
            lastSwitched = best.AdUnitId;
            switchedAt[lastSwitched] = Time.Real;
            Trace($"{lastSwitched} switched to at: {Time.Local}");
        }
        selected = best;
        Trace($"Current {title.ToLowerInvariant()} switched to \"{best.AdUnitId}\"");
    }

    double Score(TUnit unit)
    {
        var elapsed = Time.Real - switchedAt.GetValueOrDefault(unit.AdUnitId, Time.Real);
        var tired = ForceSwitchInterval > 0 && unit.AdUnitId == lastSwitched && elapsed >= ForceSwitchInterval;
        // The seconds outweigh any usual revenue: 0.02 after 75 seconds, with an interval of 60,
        // scores -74.98. A tired unit still wins if it alone is loaded.
        var score = tired ? unit.Revenue - elapsed : unit.Revenue;
        Trace($"{unit.AdUnitId} - rev: {unit.Revenue} - time passed: {TimeSpan.FromSeconds(elapsed)} - score: {score}");
        return score;
    }
}
