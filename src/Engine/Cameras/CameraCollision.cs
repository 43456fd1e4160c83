namespace Brindle;

/// <summary>
/// Keeps a camera out of walls, and whom it watches in sight. Where it may, it swings round him to the freer side; otherwise it
/// comes nearer before a corner gets between them. It also keeps away from what is beside it and beside its view.
/// </summary>
sealed class CameraCollision
{
    const float Gap = .25f, Room = .5f;                 // metres to what is behind it, and to what is above and below
    const float Aisle = 1.6f;                           // to what is beside it and its view, or a booth fills half the picture
    const float Low = .15f;                             // how much it looks down for that on each metre: a parapet is in nobody's way
    const float Nearer = 6, Back = 1;                   // how much of its way it goes in a second
    const float Sidestep = 5;                           // metres a second
    const int Widest = 5;                               // feelers to each side
    const int Wide = 1;                                 // of those, what has to be free on each side
    const float Between = 10;                           // degrees
    const float Detour = .05f;                          // how much less room is as good, if it needn't swing one feeler aside; for three, nine times that
    const float Lag = .3f;                              // about how many seconds a swing takes

    static readonly float[] slopes = [0, 1, 1.7f, 2.7f];          // how much farther ahead than aside it feels for that

    readonly float[] feelers = new float[Widest * 2 + 1];
    float? part;                                        // of the way from whom it watches to its place
    float swing, speed;                                 // in degrees
    Vector3 aside;

    /// <summary>The next place is there at once.</summary>
    public void Forget() => (part, swing, speed, aside) = (null, 0, 0, default);

    public View Find(in View view)
    {
        var (watched, walls) = (view.Watched.At, view.Watched.Walls);
        var (way, first) = (view.Position - watched, part == null);
        for (var i = -Widest; i <= Widest; i++) feelers[i + Widest] = Free(watched, Vector3.Transform(way, Angles.Turn(i * Between)), walls);
        var freest = Freest() * Between * view.Watched.Swings;
        swing = first ? freest : freest + Easing.Settle(swing - freest, ref speed, Lag);

        var turn = Angles.Turn(swing);
        way = Vector3.Transform(way, turn);
        var free = MathF.Min(Free(watched, way, walls), Beside(swing / Between));
        part = part is { } now ? Glide(now, free, free < now ? Nearer : Back) : free;
        var place = watched + way * part.Value;
        var change = Sides(place, way, walls, float.Lerp(Room, Aisle, view.Watched.Swings)) - aside;
        aside += first ? change : change * (Glide(0, change.Length(), Sidestep) / MathF.Max(change.Length(), 1e-4f));
        return view with { Position = Vector3.Lerp(view.Position, place + aside, view.Watched.Weight), Rotation = Quaternion.Slerp(view.Rotation, turn * view.Rotation, view.Watched.Weight) };
    }

    static float Free(Vector3 watched, Vector3 way, Layers walls)
    {
        var length = way.Length();
        return Physics.Ray(watched, way, length + Gap, walls) is { } wall ? MathF.Max(wall.Distance - Gap, 0) / length : 1;
    }

    /// <summary>Goes there at that speed, and slower over the last bit.</summary>
    static float Glide(float now, float to, float speed)
    {
        const float soft = 4, least = .1f;
        var far = MathF.Abs(to - now);
        var step = Time.Delta * speed * MathF.Min(far * soft + least, 1);
        return step < far ? now + MathF.Sign(to - now) * step : to;
    }

    /// <summary>The feeler with the most room on both sides.</summary>
    int Freest()
    {
        var (best, most) = (0, float.MinValue);
        for (var i = Wide - Widest; i <= Widest - Wide; i++)
        {
            var room = Least(i) - i * i * Detour;
            if (room > most) (best, most) = (i, room);
        }
        return best;

        float Least(int middle)
        {
            var least = 1f;
            for (var i = -Wide; i <= Wide; i++) least = MathF.Min(least, feelers[middle + i + Widest]);
            return least;
        }
    }

    /// <summary>What stands beside its way counts the more the nearer it is, so that it is no surprise.</summary>
    float Beside(float at)
    {
        const float far = 2.5f;
        var free = 1f;
        for (var i = 0; i < feelers.Length; i++)
            if (MathF.Abs(i - Widest - at) is var aside and < far) free = MathF.Min(free, 1 - (1 - feelers[i]) * (1 - aside / far) * (1 - aside / far));
        return free;
    }

    /// <summary>How far it moves from what is above, below and beside its view.</summary>
    static Vector3 Sides(Vector3 place, Vector3 way, Layers walls, float aisle)
    {
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way));
        var ahead = Vector3.Cross(Vector3.UnitY, right) - Vector3.UnitY * Low;
        return right * Middle(right, aisle, slopes) + Vector3.UnitY * Middle(Vector3.UnitY, Room, slopes.AsSpan(0, 1));

        float Middle(Vector3 side, float room, ReadOnlySpan<float> slopes)
        {
            var (here, there) = (Clear(side, room * 2, slopes), Clear(-side, room * 2, slopes));
            return Math.Clamp((here - there) / 2, MathF.Min(here - room, 0), MathF.Max(room - there, 0));
        }

        float Clear(Vector3 side, float most, ReadOnlySpan<float> slopes)
        {
            var least = most;
            foreach (var slope in slopes)
            {
                var feeler = side + ahead * slope;
                if (Physics.Ray(place, feeler, most * feeler.Length(), walls) is { } wall) least = MathF.Min(least, wall.Distance / feeler.Length());
            }
            return least;
        }
    }
}
