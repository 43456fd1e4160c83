using System.Runtime.CompilerServices;
namespace Brindle.Toolkit;

/// <summary>What is heard of a person who moves. Animation clips call these operations at the right moments; who goes limp is heard when he lands.</summary>
public sealed class PersonSounds : Component
{
    const float Earshot = 20;
    const float Fast = 1.5f, Again = 4;                 // metres a second, of a fall that is worth hearing, and of one that goes on

    public SurfaceSounds? Steps;

    /// <summary>By where he lands. Without it there is one cue for all.</summary>
    public SurfaceSounds? Falls;

    /// <summary>Cues by the operation that plays them.</summary>
    public Dictionary<string, SimpleAudioEvent> Cues = [];

    Ragdoll? ragdoll;
    float falling;                                      // as fast as it got
    bool landed;

    protected override void OnCreated() => ragdoll = Get<Ragdoll>();

    protected override void OnFrame()
    {
        landed &= ragdoll is { Fallen: true };
        if (ragdoll is not { Fallen: true } || ragdoll.Bodies.FirstOrDefault() is not { } hips) return;
        var speed = -hips.Velocity.Y;
        if (speed > falling) falling = speed;
        else if (falling > (landed ? Again : Fast) && speed < falling / 3)
        {
            (falling, landed) = (0, true);
            if (Falls != null) Falls.Play(Under(hips.Position), Object);
            else Thud();
        }
    }

    public void Step()
    {
        if (Steps == null || Camera.Main is not { } ears || Vector3.Distance(ears.Position, Position) > Earshot) return;
        Steps.Play(Under(Position), Object);
    }

    static SceneObject? Under(Vector3 place) => Physics.Ray(place + Vector3.UnitY * .5f, -Vector3.UnitY, 1, Layers.Of(0))?.Object;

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
