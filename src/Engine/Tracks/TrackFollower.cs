namespace Brindle;

/// <summary>What happens at either end of a track.</summary>
public enum TrackEnd { Stop, Loop }

/// <summary>Moves its object along a track, after all others have acted in a frame: until then it is where the player sees it.</summary>
[Order(-1000)]
public sealed class TrackFollower : Component
{
    public Track Track;

    /// <summary>How many metres from the track's beginning it starts.</summary>
    public float StartsAt;

    /// <summary>Metres a second; below 0 it goes backwards.</summary>
    public float Speed = 10;

    /// <summary>Without it, it waits where it is.</summary>
    public bool Follows;
    public TrackEnd AtEnd;

    /// <summary>How far beside and above the track it keeps, in metres to its right and up.</summary>
    public Vector2 Offset;

    /// <summary>How its object is turned against the track, in degrees.</summary>
    public Vector3 Turn;

    /// <summary>Whether it turns its object at all.</summary>
    public bool Turns = true;

    /// <summary>Whether it looks where it goes, also when that is backwards.</summary>
    public bool FacesTravel = true;

    /// <summary>Raised after each step.</summary>
    public EventList OnMoved;

    /// <summary>Raised after a step for each node that it passed, until a listener puts it on another track.</summary>
    public EventList<TrackNode> OnPassed;
    public EventList OnBeginning, OnEnd;

    /// <summary>The share of its speed that counts just now.</summary>
    public float Pace { get; set; } = 1;

    /// <summary>Where it is on its track.</summary>
    public double Share { get; private set; }

    /// <summary>1 along the track, -1 against it.</summary>
    public int Direction { get; private set; } = 1;

    /// <summary>Puts it somewhere else. Nobody is told.</summary>
    public void Put(Track track, double share, int direction = 1)
    {
        (Track, Share, Direction) = (track, Math.Clamp(share, 0, 1), direction);
        Stand();
    }

    protected override void OnCreated() => Put(Track, StartsAt / Track.Length);

    protected override void OnFollow()
    {
        if (Follows && Time.Delta > 0) Go(Speed * Pace * Time.Delta * Direction / Track.Length);
    }

    void Go(double by)
    {
        var (track, from, to) = (Track, Share, Share + by);
        Share = AtEnd == TrackEnd.Loop ? to - Math.Floor(to) : Math.Clamp(to, 0, 1);
        Stand();
        OnMoved.Raise();
        foreach (var node in track.Between(from, to))
        {
            if (Track != track) return;
            OnPassed.Raise(node);
        }
        if (to > 1 && from < 1) OnEnd.Raise();
        else if (to < 0 && from > 0) OnBeginning.Raise();
    }

    void Stand()
    {
        var (position, way) = Track.At(Share);
        var along = Angles.Look(way * Direction, Rotation);
        Position = position + Vector3.Transform(new Vector3(Offset, 0), along);
        if (Turns) Rotation = along * Angles.Turn(Turn + new Vector3(0, FacesTravel && Speed < 0 ? 180 : 0, 0));
    }
}
