namespace Brindle.Game;

/// <summary>Takes the follower on its object from track to track, wherever it passes a <see cref="SplineJunctionSwitch"/> that leads over.</summary>
public sealed class SplineSwitcher : Component
{
    public EventList OnSwitchedSpline;

    TrackFollower _tracer;

    protected override void OnStarted()
    {
        _tracer = Get<TrackFollower>()!;
        _tracer.OnPassed += OnJunction;
    }

    void OnJunction(TrackNode node)
    {
        foreach (var bridge in node.Get<SplineJunctionSwitch>()?.bridges ?? [])
        {
            if (!bridge.active || bridge.a == bridge.b) continue;
            var here = Math.Max(node.Connections.FindIndex(connection => connection.Track == _tracer.Track), 0);
            if (here != bridge.a && here != bridge.b) continue;
            OnSwitchedSpline.Raise();
            var (over, direction) = here == bridge.a ? (bridge.b, bridge.bDirection) : (bridge.a, bridge.aDirection);
            if ((int)direction != _tracer.Direction) continue;
            SwitchSpline(node.Connections[here], node.Connections[over]);
            return;
        }
    }

    /// <summary>It has gone a little past the node already, and keeps that lead. Where the tracks meet head-on, it turns round.</summary>
    void SwitchSpline(TrackNode.Connection from, TrackNode.Connection to)
    {
        var (left, taken) = (from.Track.ShareOf(from.Point), to.Track.ShareOf(to.Point));
        var lead = Math.Abs(_tracer.Share - left) * from.Track.Length;
        var direction = Vector3.Dot(from.Track.At(left).Way, to.Track.At(taken).Way) < 0 ? -_tracer.Direction : _tracer.Direction;
        _tracer.Put(to.Track, to.Track.Move(taken, lead * direction), direction);
    }
}
