namespace Brindle;

/// <summary>Where tracks meet. Whoever follows one of them is told when it passes.</summary>
public sealed class TrackNode : Component
{
    /// <summary>A track that comes by, and which of its points lies here.</summary>
    public sealed class Connection
    {
        public Track Track;
        public int Point;
    }

    public List<Connection> Connections = [];

    protected override void OnEnabled()
    {
        foreach (var connection in Connections) connection.Track.Add(this, connection.Point);
    }

    protected override void OnDisabled()
    {
        foreach (var connection in Connections) connection.Track.Remove(this);
    }
}
