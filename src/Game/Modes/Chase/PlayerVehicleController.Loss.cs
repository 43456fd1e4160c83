namespace Brindle.Game;

// As long as the player has lost and may still be revived, nobody drives on.
public sealed partial class PlayerVehicleController
{
    const float SecondChance = 600;                     // metres

    readonly List<(TrackFollower Follower, float Speed)> halted = [];
    bool lost;

    protected override void OnFrame()
    {
        if (Hub.IsLevelFailed == lost) return;
        lost = !lost;
        if (lost) Halt();
        else GoOn();
    }

    void Halt()
    {
        speedControlTween?.Kill();
        halted.Clear();
        foreach (var follower in Scenes.All<TrackFollower>().Where(follower => follower.Follows))
        {
            halted.Add((follower, follower.Speed));
            follower.SpeedTo(0, 1.5f);
        }
    }

    /// <summary>If somebody has got to the end already, all of them are taken back a stretch.</summary>
    void GoOn()
    {
        var back = halted.Exists(vehicle => vehicle.Follower.Share >= 1) ? SecondChance : 0;
        foreach (var (follower, speed) in halted)
        {
            follower.Put(follower.Track, follower.Track.Move(follower.Share, -back * follower.Direction), follower.Direction);
            follower.SpeedTo(speed, 1);
        }
    }
}
