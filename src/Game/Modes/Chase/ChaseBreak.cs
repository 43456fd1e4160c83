namespace Brindle.Game;

/// <summary>
/// Nobody drives on after a loss, which may still be taken back. If somebody has got to the end by then, all of them are taken back a
/// stretch.
/// </summary>
public sealed class ChaseBreak : Component
{
    public float SecondChance = 600;                    // metres

    bool away;
    Dictionary<TrackFollower, (Track Track, double Share)> left = [];        // where they were: they roll on a little, and at the end into each other

    static GManager Hub => GManager.instance;

    protected override void OnFrame()
    {
        if (Hub.IsLevelFailed == away) return;
        away = !away;
        var vehicles = Scenes.All<TrackFollower>();
        var atEnd = vehicles.Exists(vehicle => vehicle.Share >= 1);
        if (away) left = vehicles.ToDictionary(vehicle => vehicle, vehicle => (vehicle.Track, vehicle.Share));
        else if (atEnd)
            foreach (var vehicle in vehicles)
                if (left.TryGetValue(vehicle, out var place)) vehicle.Put(place.Track, place.Track.Move(place.Share, -SecondChance * vehicle.Direction), vehicle.Direction);
        foreach (var vehicle in vehicles) vehicle.Tween(() => vehicle.Pace, value => vehicle.Pace = value, away ? 0 : 1, away && atEnd ? .6f : 1.5f);          // who is at the end stands at once, and the next one is close behind him
    }
}
