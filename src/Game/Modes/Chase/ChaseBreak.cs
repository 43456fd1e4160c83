namespace Brindle.Game;

/// <summary>
/// Nobody drives on after a loss, which may still be taken back. If somebody has got to the end by then, all of them are taken back a
/// stretch.
/// </summary>
public sealed class ChaseBreak : Component
{
    public float SecondChance = 600;                    // metres

    bool away;

    static GManager Hub => GManager.instance;

    protected override void OnFrame()
    {
        if (Hub.IsLevelFailed == away) return;
        away = !away;
        var vehicles = Scenes.All<TrackFollower>();
        if (!away && vehicles.Exists(vehicle => vehicle.Share >= 1))
            foreach (var vehicle in vehicles) vehicle.Put(vehicle.Track, vehicle.Track.Move(vehicle.Share, -SecondChance * vehicle.Direction), vehicle.Direction);
        foreach (var vehicle in vehicles) vehicle.Tween(() => vehicle.Pace, value => vehicle.Pace = value, away ? 0 : 1, 1.5f);
    }
}
