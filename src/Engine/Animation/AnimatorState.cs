namespace Brindle;

/// <summary>A state in which one clip plays, or several that are mixed.</summary>
public sealed class AnimatorState : IWritten
{
    /// <summary>In a state without a clip, whatever lies below its layer shows.</summary>
    public string Clip = "";

    /// <summary>Several clips with the value of a parameter that each is made for, lowest first.</summary>
    public Dictionary<string, float> Clips = [];
    public string By = "Move";

    public float Speed = 1;

    /// <summary>A parameter that multiplies its speed, once it is set.</summary>
    public string? SpeedBy;

    /// <summary>A parameter that says where in the clip it begins, from 0 to 1.</summary>
    public string? Offset;

    /// <summary>The weapon follows what is aimed at.</summary>
    public bool Aims;

    /// <summary>Nothing plays on top of it, and only ways that name it lead out of it.</summary>
    public bool Last;

    internal const int Ahead = 0, Right = 1, Back = 2, Left = 3, Directions = 4;
    static readonly string[] directions = ["", " right", " back", " left"];

    internal string Name = "";
    internal float[] Made { get; private set; } = [];   // the values that the clips are made for
    internal int ByNumber { get; private set; } = -1;
    internal int SpeedNumber { get; private set; } = -1;
    internal int OffsetNumber { get; private set; } = -1;

    string[] names = [];                                // of the clips that exist
    Data? written;
    Data? IWritten.Written { set => written = value; }

    /// <summary>Finds all that its texts name.</summary>
    internal void Find(string name, AnimatorController controller)
    {
        int Parameter(string? wanted)
        {
            if (wanted == null) return -1;
            var number = controller.Find(wanted);
            if (number < 0) Content.Report(written, $"there is no parameter '{wanted}'" + Nearest.Hint(wanted, controller.Numbers.Keys));
            return number;
        }
        Name = name;
        var wanted = Clips.Count > 0 ? [.. Clips.Keys] : Clip == "" ? Array.Empty<string>() : [Clip];
        names = [.. wanted.Intersect(controller.Clips.Names)];
        foreach (var clip in wanted.Except(names)) Content.Report(written, $"there is no clip '{clip}'" + Nearest.Hint(clip, controller.Clips.Names));
        Made = [.. names.Where(Clips.ContainsKey).Select(clip => Clips[clip])];
        (ByNumber, SpeedNumber, OffsetNumber) = (Parameter(Made.Length > 0 ? By : null), Parameter(SpeedBy), Parameter(Offset));
    }

    /// <summary>Its clips in a set, each four times: where it moves, "walk" may have a "walk right", "walk back" and "walk left".</summary>
    internal Clip[] Find(ClipBook book, string set) => [.. from name in names
                                                           let moves = Clips.GetValueOrDefault(name) > 0
                                                           from direction in directions
                                                           select (moves ? book.Find(name + direction, set) : null) ?? book.Find(name, set)!];
}
