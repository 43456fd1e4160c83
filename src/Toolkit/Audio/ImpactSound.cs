namespace Brindle.Toolkit;

/// <summary>For what appears where a bullet strikes: sounds like the surface that it appears on.</summary>
public sealed class ImpactSound : Component
{
    const float Reach = .15f;

    public SurfaceSounds Sounds = Assets.Get<SurfaceSounds>("surfaces/hits")!;

    protected override void OnEnabled() => Sounds.Play(Physics.Overlap(Position, Reach).Find(surface => !surface.Trigger)?.Object, Object);
}
