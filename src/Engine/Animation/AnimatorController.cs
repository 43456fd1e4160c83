namespace Brindle;

/// <summary>What animators know and do: parameters, and layers of states with the ways between them. Any number of animators share one.</summary>
public sealed class AnimatorController : Asset
{
    public ClipBook Clips;

    /// <summary>Its parameters. A trigger stays set until a way uses it.</summary>
    public string[] Bools = [], Ints = [], Floats = [], Triggers = [];

    /// <summary>Later layers lie on top of earlier ones.</summary>
    public Dictionary<string, AnimatorLayer> Layers = [];

    static readonly Lock making = new();                        // several controllers share clips

    readonly Dictionary<string, int> numbers = [];
    readonly Dictionary<string, Clip[][][]> sets = [];

    internal AnimatorLayer[] All { get; private set; } = [];
    internal int Parameters => numbers.Count;
    internal IReadOnlyDictionary<string, int> Numbers => numbers;
    internal int Find(string parameter) => numbers.GetValueOrDefault(parameter, -1);
    internal bool IsTrigger(int parameter) => parameter >= numbers.Count - Triggers.Length;

    protected internal override void OnRead()
    {
        foreach (var parameter in (string[])[.. Bools, .. Ints, .. Floats, .. Triggers])
            if (!numbers.TryAdd(parameter, numbers.Count)) throw new FormatException($"there are two parameters '{parameter}'");
        All = [.. Layers.Values];
        foreach (var layer in All) layer.Find(this);
    }

    /// <summary>Works out beside the game what people do with each weapon that content has named so far, before the first of them does it in a fight.</summary>
    internal static void BuildAhead()
    {
        var sets = Assets.Known.OfType<HeldWeapon>().Select(weapon => weapon.Clips).Distinct().ToArray();
        var all = Assets.Known.OfType<AnimatorController>().Where(controller => !controller.Clips.MovesParts).ToArray();
        Task.Run(() => { foreach (var people in all) foreach (var set in sets) people.ClipsOf(set); });
    }

    /// <summary>The clips of all states, by layer and state, as a set such as "pistol" has them.</summary>
    internal Clip[][][] ClipsOf(string set)
    {
        lock (making)
            return sets.TryGetValue(set, out var clips) ? clips : sets[set] = [.. All.Select(layer => layer.All.Select(state => state.Find(Clips, set)).ToArray())];
    }
}
