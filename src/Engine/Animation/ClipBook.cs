namespace Brindle;

/// <summary>Poses, and the clips that start from them: all that one sort of people or things can do. docs/people.md tells how to write them.</summary>
public sealed partial class ClipBook : Asset
{
    /// <summary>Where poses and clips are looked for that aren't here.</summary>
    public ClipBook? Base;

    public Dictionary<string, PoseText> Poses = [];
    public Dictionary<string, ClipText> Clips = [];

    const int Deepest = 16;
    readonly Dictionary<string, Clip> made = [];

    /// <summary>What its clips move: the parts of a body, or things by their paths.</summary>
    internal string[] Moved { get; private set; } = [];
    internal bool MovesParts { get; private set; }

    protected internal override void OnRead()
    {
        var parts = Clips.Values.SelectMany(clip => clip.Parts?.Keys ?? Enumerable.Empty<string>()).Concat(Base is { MovesParts: true } ? Base.Moved : []).Distinct().ToArray();
        MovesParts = parts.Length > 0;
        Moved = MovesParts ? parts : Enum.GetNames<BodyPart>();
    }

    protected internal override void Check()
    {
        foreach (var (name, clip) in Clips)
            try
            {
                var plan = Whole(name);
                if (plan.Pose is { } pose && PoseOf(pose) == null) throw NoPose(pose);
                if (plan.Calls.FirstOrDefault(call => call.Time > plan.Length) is { } late) throw new FormatException($"it is over before {late.Operation} is called");
            }
            catch (FormatException e) { Content.Report(clip.Written, e.Message); }
    }

    internal IEnumerable<string> Names => Clips.Keys.Concat(Base?.Names ?? []);

    /// <summary>
    /// With a set such as "pistol", "aim" is "pistol aim" where there is one, or the same clip in the pose "pistol aim", or just itself.
    /// </summary>
    internal Clip? Find(string name, string set = "")
    {
        if (Base != null && !MovesParts && !Clips.ContainsKey(name) && !Clips.ContainsKey($"{set} {name}")) return Base.Find(name, set);
        if (set != "") set += " ";
        if (made.TryGetValue(set + name, out var clip)) return clip;
        if (Has(set + name)) clip = Make(set + name, set);
        else if (!Has(name)) return null;
        else clip = PoseOf(set + Whole(name).Pose) == null ? Find(name) : Make(name, set);
        return made[set + name] = clip!;
    }

    bool Has(string name) => Clips.ContainsKey(name) || Base?.Has(name) == true;

    /// <summary>The clip with all that it takes from others. One that is like its own name changes that of the base.</summary>
    ClipPlan Whole(string name, int depth = 0)
    {
        if (!Clips.TryGetValue(name, out var text)) return Base?.Whole(name, depth) ?? throw new FormatException($"there is no clip '{name}'" + Nearest.Hint(name, Names));
        if (depth > Deepest) throw new FormatException($"'{name}' is like itself");
        var plan = (text.Like ?? text.Mirror) is not { } other ? new(Moved.Length) : other == name && Base != null ? Base.Whole(name) : Whole(other, depth + 1);
        if (text.Mirror != null) plan.Mirror();
        plan.Take(text, Moved);
        return plan;
    }

    FormatException NoPose(string name) => new($"there is no pose '{name}'" + Nearest.Hint(name, Poses.Keys.Concat(Base?.Poses.Keys ?? Enumerable.Empty<string>())));
}
