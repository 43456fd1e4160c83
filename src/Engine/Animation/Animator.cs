namespace Brindle;

/// <summary>
/// Plays a controller's clips: on the <see cref="Figure"/> of its object, or on the things below it. Operations that clips call by
/// name are looked for on its object, then on those above.
/// </summary>
[Order(800)]
public sealed partial class Animator : Component
{
    const float Change = .2f;                           // seconds from one way to hold a weapon to another

    /// <summary>May be changed at any time; parameters of the same name keep their values.</summary>
    public AnimatorController? Controller;

    /// <summary>Clips are looked for with this name first: with "pistol", "aim" is "pistol aim" where there is one. A weapon in hand sets it.</summary>
    public string Clips = "";
    public float Speed = 1;

    /// <summary>Whether it goes on while the game's time stands still.</summary>
    public bool RealTime;

    /// <summary>What parameters are at first: 1 for what is on.</summary>
    public Dictionary<string, float> Parameters = [];

    /// <summary>Raised with a state's name, for the first layer.</summary>
    public EventList<string> OnEntered, OnLeft;

    readonly Dictionary<string, float> kept = [];       // what no controller has asked for yet
    float[] values = [];
    Playback[] layers = [];
    string set = "";

    internal AnimatorController? Playing { get; private set; }
    internal Pose? Pose { get; private set; }

    /// <summary>The state of the first layer, and the share of its clip that has been played.</summary>
    public string State => Ready && layers.Length > 0 ? layers[0].State.Name : "";
    public float Progress => Ready && layers.Length > 0 ? layers[0].Progress : 0;

    /// <summary>Whether the weapon follows what is aimed at: not while another layer has it, as for a reload.</summary>
    internal bool Aims
    {
        get
        {
            if (layers.Length == 0) return false;
            foreach (var layer in layers.AsSpan(1)) if (layer.Moves((int)BodyPart.Weapon)) return false;
            return layers[0].State.Aims;
        }
    }

    internal bool Over => layers.Length > 0 && layers[0].State.Last;

    public void Set(string name, bool value) => Set(name, value ? 1 : 0);

    public void Set(string name, float value)
    {
        if (Ready && Playing!.Find(name) is >= 0 and var parameter) values[parameter] = value;
        else kept[name] = value;
    }

    public float this[string name] => Ready && Playing!.Find(name) is >= 0 and var parameter ? values[parameter] : kept.GetValueOrDefault(name);
    public bool Is(string name) => this[name] != 0;

    /// <summary>Stays set until a way uses it or it is taken back.</summary>
    public void Trigger(string name) => Set(name, true);
    public void TakeBack(string name) => Set(name, false);

    /// <summary>Goes to a state without a way, on the first layer that has it.</summary>
    public void Play(string state, float blend = .1f)
    {
        if (!Ready) return;
        foreach (var layer in layers) if (layer.Play(state, blend)) return;
        Log.Error($"{this} has no state '{state}'" + Nearest.Hint(state, Playing!.All.SelectMany(layer => layer.States.Keys)));
    }

    protected override void OnCreated() => Begin();

    protected override void OnFrame()
    {
        if (!Ready) return;
        if (set != Clips) Take(Clips);
        var seconds = (RealTime ? Time.RealDelta : Time.Delta) * Speed;
        Heading.Follow(Object, seconds);
        Step(seconds);
    }

    /// <summary>Takes the first pose, so that nothing is seen before without one.</summary>
    internal void Begin()
    {
        if (Ready) Step(0);
    }

    void Step(float seconds)
    {
        var playing = layers;
        foreach (var layer in playing)
        {
            layer.Step(seconds, values, Pose!);
            if (!ReferenceEquals(playing, layers)) return;      // what a clip called has changed the controller
            if (layer.State.Last) break;
        }
        if (Playing!.Clips.MovesParts) (parts ??= new(Object, Playing.Clips.Moved)).Apply(Pose!);
    }

    void Take(string clips)
    {
        set = clips;
        foreach (var (number, layer) in layers.Index()) layer.Change(Playing!.ClipsOf(set)[number], Change);
    }

    /// <summary>How long a state takes, or until its clip makes a call, at a speed of 1 and with what is in hand; 0 if there is no such state.</summary>
    public float SecondsOf(string state, string? until = null)
    {
        if (!Ready) return 0;
        if (set != Clips) Take(Clips);
        return layers.Select(layer => layer.SecondsOf(state, until)).FirstOrDefault(seconds => seconds > 0);
    }

    /// <summary>Makes sure that the present controller is the one that plays.</summary>
    bool Ready
    {
        get
        {
            if (!ReferenceEquals(Playing, Controller)) Take(Controller);
            return Playing != null;
        }
    }

    void Take(AnimatorController? controller)
    {
        if (Playing != null) foreach (var (name, number) in Playing.Numbers) kept[name] = values[number];
        (Playing, set, parts, layers) = (controller, Clips, null, []);
        if (controller == null) return;

        values = new float[controller.Parameters];
        foreach (var (name, number) in controller.Numbers) values[number] = kept.Remove(name, out var value) ? value : Parameters.GetValueOrDefault(name);
        var count = controller.Clips.Moved.Length;
        Pose = new(count);
        layers = [.. controller.All.Zip(controller.ClipsOf(set), (layer, clips) => new Playback(this, layer, clips, count))];
    }

    internal void Went(Playback layer, AnimatorState left)
    {
        if (!ReferenceEquals(layer, layers[0])) return;
        OnLeft.Raise(left.Name);
        OnEntered.Raise(layer.State.Name);
    }
}
