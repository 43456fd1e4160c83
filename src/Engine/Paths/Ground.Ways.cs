namespace Brindle;

sealed partial class Ground
{
    const int Most = 2000, Enough = 1000;               // rooms that one search, and all of a frame, may look at

    readonly PriorityQueue<Room, float> open = new();
    readonly List<(Vector3 Left, Vector3 Right)> gates = [];
    int search;

    /// <summary>How many rooms were looked at so far.</summary>
    public long Effort { get; private set; }

    /// <summary>Finds the way between two places where a person has room, as its corners without the first place. If there is no
    /// way, it leads as near as possible, and the answer is false.</summary>
    public bool Find(Vector3 from, Vector3 to, List<Vector3> way)
    {
        way.Clear();
        if (RoomAt(from) is not { } start || RoomAt(to) is not { } goal) return false;
        var last = Search(start, goal, from, to);
        if (last != goal) to = Into(last, to);
        gates.Clear();
        for (var room = last; room != start; room = room.Before!) gates.Add((room.Entrance.Left, room.Entrance.Right));
        gates.Reverse();
        Pull(from, to, way);
        Shorten(from, way);
        return last == goal;
    }

    Room? RoomAt(Vector3 at) => Find(CellOf(at.X), CellOf(at.Z), at.Y, Step, out var floor) ? floor.Room : null;

    /// <summary>Goes from room to room, the most promising first. Returns the goal or what comes nearest to it.</summary>
    Room Search(Room start, Room goal, Vector3 from, Vector3 to)
    {
        search++;
        open.Clear();
        open.Enqueue(start, 0);
        (start.Search, start.Done, start.Sight) = (search, false, new(from, from, from, 0));
        var (nearest, distance) = (start, float.PositiveInfinity);
        for (var looked = 0; looked < Most && open.TryDequeue(out var room, out _); looked++)
        {
            if (room.Done) continue;
            room.Done = true;
            Effort++;
            if (room == goal) return goal;
            var left = Vector3.Distance(Into(room, to), to);
            if (left < distance) (nearest, distance) = (room, left);
            foreach (var door in DoorwaysOf(room))
            {
                var (next, sight) = (door.To, room.Sight.Through(door));
                var total = sight.To(to);
                if (next.Search == search && (next.Done || next.Total <= total)) continue;
                (next.Search, next.Done, next.Total, next.Sight, next.Before, next.Entrance) = (search, false, total, sight, room, door);
                open.Enqueue(next, total);
            }
        }
        return nearest;
    }

    /// <summary>Pulls a string through the gates. Its corners are the way.</summary>
    void Pull(Vector3 from, Vector3 to, List<Vector3> way)
    {
        gates.Add((to, to));
        var (corner, left, right, leftAt, rightAt) = (from, from, from, 0, 0);
        for (var i = 0; i < gates.Count; i++)
        {
            var gate = gates[i];
            if (Sight.Side(corner, right, gate.Right) >= 0)
            {
                if (right != corner && Sight.Side(corner, left, gate.Right) >= 0)
                {
                    Turn(left, leftAt);
                    continue;
                }
                (right, rightAt) = (gate.Right, i);
            }
            if (Sight.Side(corner, left, gate.Left) <= 0)
            {
                if (left != corner && Sight.Side(corner, right, gate.Left) <= 0)
                {
                    Turn(right, rightAt);
                    continue;
                }
                (left, leftAt) = (gate.Left, i);
            }

            void Turn(Vector3 at, int gate)
            {
                way.Add(at);
                (corner, left, right, leftAt, rightAt, i) = (at, at, at, gate, gate, gate);
            }
        }
        way.Add(to);
    }

    void Shorten(Vector3 from, List<Vector3> way)
    {
        for (var i = 0; i + 1 < way.Count;)
            if (Clear(i == 0 ? from : way[i - 1], way[i + 1])) way.RemoveAt(i);
            else i++;
    }

    // ---- Doorways

    List<Doorway> DoorwaysOf(Room room)
    {
        if (room.Doorways is { } known) return known;
        room.Doorways = [];
        Open(room, room.Left, room.Top, 0, -1, room.Right - room.Left + 1);
        Open(room, room.Right, room.Top, 1, 0, room.Bottom - room.Top + 1);
        Open(room, room.Right, room.Bottom, 0, 1, room.Right - room.Left + 1);
        Open(room, room.Left, room.Bottom, -1, 0, room.Bottom - room.Top + 1);
        return room.Doorways;
    }

    /// <summary>Finds the doorways of one side, going from left to right as one looks out there.</summary>
    void Open(Room room, int x, int z, int outX, int outZ, int length)
    {
        var (doors, last) = (room.Doorways!, -2);
        for (var i = 0; i < length; i++, x -= outZ, z += outX)
        {
            var height = HeightOf(room, x, z);
            if (!Find(x + outX, z + outZ, height, Step, out var floor) || floor.Room is not { } beside) continue;
            var middle = new Vector3(Middle(x) + outX * Cell / 2, (height + floor.Height) / 2, Middle(z) + outZ * Cell / 2);
            var half = new Vector3(-outZ, 0, outX) * (Cell * .4f);
            if (last == i - 1 && doors[^1].To == beside) doors[^1] = doors[^1] with { Right = middle + half };
            else doors.Add(new(beside, middle - half, middle + half));
            last = i;
        }
    }

    float HeightOf(Room room, int x, int z)
    {
        foreach (ref readonly var floor in Floors(x, z))
            if (floor.Room == room) return floor.Height;
        return 0;
    }

    /// <summary>The place in a room nearest to a point.</summary>
    Vector3 Into(Room room, Vector3 point)
    {
        var (x, z) = (Into(room.Left, room.Right, point.X), Into(room.Top, room.Bottom, point.Z));
        return new(x, HeightOf(room, CellOf(x), CellOf(z)), z);
    }
}
