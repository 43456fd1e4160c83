namespace Brindle;

public sealed partial class PathAgent
{
    const float Off = .6f;                              // how far a destination may lie from where a person has room, as close behind a cover

    static readonly PerRun<List<PathAgent>> agents = new(() => []);

    readonly List<Vector3> way = [];                    // the corners still before it
    bool whole;                                         // the way leads to the destination, not only near
    bool off;                                           // its last step leaves the ground where a person has room
    int version;                                        // of the ground when it was found
    double searched;                                    // after that it may search again
    Vector3 place, left;                                // where it is, and where it left its object, as that one's parent sees it
    float speed;

    protected override void OnEnabled()
    {
        agents.Value.Add(this);
        (Pending, place, left, searched) = (HasDestination, Position, Object.LocalPosition, double.NegativeInfinity);
        ForgetWay();
    }

    protected override void OnDisabled()
    {
        agents.Value.Remove(this);
        Rest();
    }

    protected override void OnStarted() => Ground.Now.Prepare(place);

    protected override void OnFrame()
    {
        if (Time.Delta == 0) return;
        place = Position;
        var held = Stopped || Moves && Object.LocalPosition != left;
        if (Arrived && !whole && version != Ground.Now.Version)                 // perhaps a door was opened
            (Arrived, Pending, searched) = (false, true, Math.Min(searched, Time.Now + .5));
        if (HasDestination && !Arrived) Go(Ground.Now, held);
        else Rest();
        left = Object.LocalPosition;
    }

    void Rest() => (Velocity, Wanted, speed) = (default, default, 0);

    void Go(Ground ground, bool held)
    {
        using var counted = Spent.On("ways");
        FindWay(ground);
        PassCorners(ground);
        if (way.Count == 0 || held) Rest();
        else if (!Pending && Remaining <= MathF.Max(StoppingDistance, Taken()))
        {
            Arrived = true;
            Rest();
        }
        else Walk(ground);
    }

    // ---- The way

    void ForgetWay()
    {
        way.Clear();
        off = false;
    }

    void FindWay(Ground ground)
    {
        if (!Pending && version == ground.Version) return;
        if (ground.Under(place) is not { } from || ground.Under(Destination) is not { } to)
        {
            way.Clear();
            way.Add(Destination);                       // where no ground is known, it goes straight
            (whole, off) = (true, true);
        }
        else if (!Keeps(ground, from, to))
        {
            if (Time.Now < searched || ground.Busy) return;                 // meanwhile it keeps to the old way
            whole = ground.Find(from, to, way);
            if (Vector3.DistanceSquared(from, place) > .01f) way.Insert(0, from);
            End(to);
            searched = Time.Now + (whole ? Math.Clamp(Remaining / 20, .25, 1) : 2);
        }
        (Pending, version) = (false, ground.Version);
    }

    /// <summary>Whether the old way is still free, and its last corner sees the destination.</summary>
    bool Keeps(Ground ground, Vector3 from, Vector3 to)
    {
        if (off) way.RemoveAt(way.Count - 1);
        off = false;
        if (!whole || way.Count == 0) return false;
        way[^1] = to;
        for (var i = version == ground.Version ? way.Count - 1 : 0; i < way.Count; i++)
            if (!ground.Clear(i == 0 ? from : way[i - 1], way[i])) return false;
        End(to);
        return true;
    }

    void End(Vector3 to)
    {
        off = whole && Vector3.DistanceSquared(to, Destination) is > 1e-4f and < Off * Off;
        if (off) way.Add(Destination);
    }

    void PassCorners(Ground ground)
    {
        while (way.Count > 1 && (Distance(way[0]) < .05f || Distance(way[0]) < 1 && ground.Clear(place, way[1]))) way.RemoveAt(0);
        if (way.Count == 0) return;
        Remaining = Distance(way[0]);
        for (var i = 1; i < way.Count; i++) Remaining += Vector3.Distance(way[i - 1], way[i]);
    }

    float Distance(Vector3 to) => new Vector2(to.X - place.X, to.Z - place.Z).Length();

    /// <summary>The place on its way so many metres on, or the last one. It has none while it doesn't walk.</summary>
    public Vector3? Ahead(float metres)
    {
        if (!Running || Stopped || Arrived || way is []) return null;
        var at = place;
        foreach (var corner in way)
        {
            var leg = Vector3.Distance(at, corner);
            if (leg > metres) return Vector3.Lerp(at, corner, metres / leg);
            (at, metres) = (corner, metres - leg);
        }
        return at;
    }

    // ---- The steps

    void Walk(Ground ground)
    {
        var (distance, step) = (Distance(way[0]), Acceleration * Time.Delta);
        var top = MathF.Min(Speed * Pace, MathF.Sqrt(2 * Acceleration * Remaining));
        speed = Math.Clamp(top, speed - step, speed + step);
        Wanted = distance > 0 ? new Vector3(way[0].X - place.X, 0, way[0].Z - place.Z) * (speed / distance) : default;
        Velocity = Avoid();
        if (Moves) Move(ground, distance);
        if (Turns && Wanted != default) Turn(Angles.Look(Wanted));
    }

    /// <summary>Straight to the next corner nothing can be in the way. It steps aside only where there is room, and where it still sees the corner.</summary>
    void Move(Ground ground, float distance)
    {
        var next = place + Velocity * Time.Delta;
        if (Velocity != Wanted && !(ground.Clear(place, next) && (off && way.Count == 1 || ground.Clear(next, way[0]))))
            (Velocity, next) = (Wanted, place + Wanted * Time.Delta);
        var share = speed * Time.Delta / distance;
        if (Velocity == Wanted && share >= 1) next = way[0];
        var steepest = speed * Time.Delta * 1.2f;        // so that steps are climbed, not jumped
        var rise = ground.Height(next) - place.Y ?? (way[0].Y - place.Y) * MathF.Min(share, 1);
        next.Y = place.Y + Math.Clamp(rise, -steepest, steepest);
        Position = next;
    }

    void Turn(Quaternion to)
    {
        var angle = MathF.Acos(MathF.Min(MathF.Abs(Quaternion.Dot(Rotation, to)), 1)) * (360 / MathF.PI);
        if (angle > .1f) Rotation = Quaternion.Slerp(Rotation, to, MathF.Min(TurnSpeed * Time.Delta / angle, 1));
    }

    // ---- The others

    /// <summary>The wanted velocity, bent around others whom it would meet.</summary>
    Vector3 Avoid()
    {
        const float ahead = 1.5f;                       // seconds
        var aside = Vector3.Zero;
        foreach (var other in agents.Value)
        {
            var way = other.place - place;
            if (way.LengthSquared() > 9 || MathF.Abs(way.Y) > Ground.Head || ReferenceEquals(other, this)) continue;
            way.Y = 0;
            var (near, relative) = (Radius + other.Radius, Wanted - other.Velocity);
            if (way.Length() < near) aside -= way / near;
            var when = Vector3.Dot(relative, way) / relative.LengthSquared();
            if (when is not (> 0 and < ahead)) continue;
            var miss = way - relative * when;
            if (miss.Length() >= near) continue;
            var right = new Vector3(-Wanted.Z, 0, Wanted.X) / MathF.Max(speed, 1e-3f);
            aside += (Vector3.Dot(miss, right) > .05f ? -right : right) * ((1 - miss.Length() / near) * (1 - when / ahead));
        }
        if (aside == default) return Wanted;
        var bent = Wanted + aside * (speed * MathF.Min(Remaining, 1));
        return bent.Length() > speed ? Vector3.Normalize(bent) * speed : bent;
    }

    /// <summary>How near it can get if another already stands at its destination.</summary>
    float Taken()
    {
        foreach (var other in agents.Value)
            if (!ReferenceEquals(other, this) && other.speed == 0 && Vector3.DistanceSquared(other.place, way[^1]) < Radius * Radius) return Radius + other.Radius + .1f;
        return 0;
    }
}
