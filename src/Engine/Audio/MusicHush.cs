namespace Brindle;

/// <summary>While it is on, music steps back: somebody speaks.</summary>
public sealed class MusicHush : Component
{
    static readonly PerRun<List<MusicHush>> on = new(() => []);

    /// <summary>By how many dB.</summary>
    public float By = 6;

    protected override void OnEnabled() => Count(() => on.Value.Add(this));
    protected override void OnDisabled() => Count(() => on.Value.Remove(this));

    static void Count(Action change)
    {
        change();
        Mixer.Hush = on.Value.Select(hush => hush.By).DefaultIfEmpty().Max();
    }
}
