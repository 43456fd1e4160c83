namespace Brindle.Game;

/// <summary>On a node where tracks meet: who comes by on one of them may go on along another.</summary>
public sealed class SplineJunctionSwitch : Component
{
    /// <summary>Leads between two of the node's connections, named by their numbers.</summary>
    public sealed class Bridge
    {
        /// <summary>As followers go on their tracks.</summary>
        public enum Direction { Forward = 1, Backward = -1, None = 0 }

        public bool active = true;
        public int a, b;

        /// <summary>Who goes in this direction on the other track comes over to this one.</summary>
        public Direction aDirection, bDirection;
    }

    /// <summary>For designers.</summary>
    public string description = "On the node connecter, the first connection is bridge.a";
    public List<Bridge> bridges = [];

    protected override void OnCreated()
    {
        var last = (Get<TrackNode>()?.Connections.Count ?? 0) - 1;
        foreach (var bridge in bridges)
        {
            if (Math.Min(bridge.a, bridge.b) < 0 || Math.Max(bridge.a, bridge.b) > last) Log.Error($"{this}: a bridge leads to a connection that isn't there.");
            (bridge.a, bridge.b) = (Math.Min(Math.Max(bridge.a, 0), last), Math.Min(Math.Max(bridge.b, 0), last));
        }
    }
}
