namespace Brindle;

/// <summary>States, of which one plays at a time, and the ways between them, of which the first open one is taken.</summary>
public sealed class AnimatorLayer : IWritten
{
    /// <summary>What it moves; without a list, everything.</summary>
    public string[]? Moves;

    /// <summary>The states by name. The layer begins in the first one.</summary>
    public Dictionary<string, AnimatorState> States = [];

    /// <summary>Names that stand for several states.</summary>
    public Dictionary<string, string[]> Groups = [];
    public AnimatorWay[] Ways = [];

    internal AnimatorState[] All { get; private set; } = [];
    internal int Mask { get; private set; } = -1;
    Data? written;
    Data? IWritten.Written { set => written = value; }

    internal int Find(string state) => Array.FindIndex(All, known => known.Name == state);

    /// <summary>Finds all that its texts name.</summary>
    internal void Find(AnimatorController controller)
    {
        foreach (var (name, state) in States) state.Find(name, controller);
        All = [.. States.Values];
        if (All.Length == 0) Content.Report(written, "a layer needs a state");
        Ways = [.. Ways.Where(way => way.Find(controller, this))];
        if (Moves == null) return;
        Mask = 0;
        foreach (var moved in Moves)
            if (Array.IndexOf(controller.Clips.Moved, moved) is >= 0 and var bit) Mask |= 1 << bit;
            else Content.Report(written, $"there is no '{moved}' to move" + Nearest.Hint(moved, controller.Clips.Moved));
    }
}
