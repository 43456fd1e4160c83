namespace Brindle.Toolkit;

/// <summary>For what appears where a bullet strikes: sounds like the surface that it appears on.</summary>
public sealed class ImpactSound : Component
{
    const float Reach = .15f, Close = 13;

    public SurfaceSounds Sounds = Assets.Get<SurfaceSounds>("surfaces/hits")!;

    /// <summary>Within some metres of the ear: meant for the player, and softer than his own hits.</summary>
    public SurfaceSounds? Near = Assets.Get<SurfaceSounds>("surfaces/strikes");

    protected override void OnEnabled() => (Near != null && Camera.Main is { } ears && Vector3.Distance(ears.Position, Position) < Close ? Near : Sounds).Play(Physics.Overlap(Position, Reach).Find(surface => !surface.Trigger)?.Object, Object);
}
