using Brindle.Audio;
namespace Brindle;

/// <summary>
/// Gives a place its sound: what answers, what muffles, and what is always there. The one that was switched on last counts, so a
/// room within a level has one of its own that is switched on for as long as the player is inside.
/// </summary>
public sealed class SceneSound : Component
{
    public SoundSpace? Space;

    /// <summary>Wind, water, rain, a city: played round and round.</summary>
    public Sound[] Ambience = [];
    public float Volume = 1;

    /// <summary>The layers that keep sound out.</summary>
    public Layers Muffling = Layers.Of(0);

    static readonly PerRun<List<SceneSound>> on = new(() => []);

    internal static Layers Walls => on.Value.LastOrDefault()?.Muffling ?? Layers.None;

    protected override void OnCreated()
    {
        foreach (var sound in Ambience)
            Object.Add<AudioSource>(source => (source.Sound, source.Volume, source.Loop, source.PlayOnStart, source.Spatialize) = (sound, Volume, true, true, false));
    }

    protected override void OnEnabled()
    {
        on.Value.Add(this);
        Enter();
    }

    protected override void OnDisabled()
    {
        on.Value.Remove(this);
        Enter();
    }

    static void Enter() => Desk.Now?.Enter(on.Value.LastOrDefault()?.Space);
}
