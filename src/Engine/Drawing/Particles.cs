namespace Brindle;

/// <summary>A puff, a spark, a fire: small pictures that fly for a while. It plays when switched on.</summary>
public sealed class Particles : Component
{
    public ParticleEffect Effect;
    public float Speed = 1;

    public bool Playing { get; private set; }
    public void Play() => Playing = true;
    public void Stop() => Playing = false;
}
