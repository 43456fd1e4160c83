using System.Runtime.CompilerServices;
namespace Brindle.Toolkit;

/// <summary>What is heard of a person who moves. Animation clips call these operations at the right moments; who goes limp is heard when he lands.</summary>
public sealed class PersonSounds : Component
{
    const float Earshot = 20, Fast = 1.5f;              // metres a second, of a fall that is worth hearing

    public SurfaceSounds? Steps;

    /// <summary>Cues by the operation that plays them.</summary>
    public Dictionary<string, SimpleAudioEvent> Cues = [];

    Ragdoll? ragdoll;
    float falling;                                      // as fast as it got

    protected override void OnCreated() => ragdoll = Get<Ragdoll>();

    protected override void OnFrame()
    {
        if (ragdoll is not { Fallen: true } || ragdoll.Bodies.FirstOrDefault() is not { } hips) return;
        var speed = -hips.Velocity.Y;
        if (speed > falling) falling = speed;
        else if (falling > Fast && speed < falling / 3)
        {
            falling = 0;
            Thud();
        }
    }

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
