using System.Runtime.CompilerServices;
namespace Brindle.Toolkit;

/// <summary>What is heard of a person who moves. Animation clips call these operations at the right moments.</summary>
public sealed class PersonSounds : Component
{
    const float Earshot = 20;

    public SurfaceSounds? Steps;

    /// <summary>Cues by the operation that plays them.</summary>
    public Dictionary<string, SimpleAudioEvent> Cues = [];

    public void Step()
    {
        if (Steps == null || Camera.Main is not { } ears || Vector3.Distance(ears.Position, Position) > Earshot) return;
        Steps.Play(Physics.Ray(Position + Vector3.UnitY * .5f, -Vector3.UnitY, 1, Layers.Of(0))?.Object, Object);
    }

    public void Thud() => Play();
    public void Drop() => Play();
    public void Draw() => Play();
    public void Gasp() => Play();
    public void Shout() => Play();
    public void Stab() => Play();
    public void MagazineOut() => Play();
    public void MagazineIn() => Play();
    public void Rack() => Play();
    public void BoltBack() => Play();
    public void BoltHome() => Play();

    void Play([CallerMemberName] string operation = "") => Cues.GetValueOrDefault(operation)?.Play(Object);
}
