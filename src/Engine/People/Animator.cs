namespace Brindle;

/// <summary>
/// Plays a controller's clips. Operations that clips call by name are looked for on its object, then on those above.
/// Parameters that the controller doesn't know are kept, but move nothing.
/// </summary>
public sealed class Animator : Component
{
    public AnimatorController? Controller;

    /// <summary>Clips are looked for with this name first: with "pistol", "aim" is "pistol aim" where there is one.</summary>
    public string Clips = "";
    public float Speed = 1;

    /// <summary>Whether it goes on while the game's time stands still.</summary>
    public bool RealTime;

    readonly Dictionary<string, float> values = [];

    public void Set(string name, bool value) => values[name] = value ? 1 : 0;
    public void Set(string name, float value) => values[name] = value;
    public float this[string name] => values.GetValueOrDefault(name);
    public bool Is(string name) => this[name] != 0;

    /// <summary>Stays set until a way uses it or it is taken back.</summary>
    public void Trigger(string name) => Set(name, true);
    public void TakeBack(string name) => Set(name, false);

    /// <summary>The state of the first layer.</summary>
    public string State { get; private set; } = "";

    public void Play(string state, float blend = .1f) => State = state;
}
