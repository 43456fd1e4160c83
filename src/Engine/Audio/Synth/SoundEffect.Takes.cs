namespace Brindle.Audio;

public sealed partial class SoundEffect
{
    Task<Clip?>[]? takes;
    int last;

    /// <summary>All versions, finished or being worked out.</summary>
    internal Task<Clip?>[] Clips => takes ??= [.. Enumerable.Range(0, Takes).Select(take =>
        Workshop.Order(this, () => Shelf.Get(this, $"take {take}", () => Render(take))))];

    private protected override void Make() => _ = Clips;

    /// <summary>Never the same take twice in a row.</summary>
    internal override Voice Sing(bool loop, MixerGroup group)
    {
        last = (last + Random.Shared.Next(1, Math.Max(2, Takes))) % Takes;         // what is heard must not change how the game goes on
        return new EffectVoice(Clips[last], loop, group);
    }
}
