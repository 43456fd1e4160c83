namespace Brindle;

/// <summary>A puff, a spark, a fire: small pictures that fly for a while. It plays when switched on.</summary>
[Short("particles")]
public sealed class Particles : Component
{
    public ParticleEffect Effect;
    public float Speed = 1;

    double ends;

    /// <summary>How often it was begun; whoever draws it keeps up with that.</summary>
    internal int Begun { get; private set; }

    /// <summary>Whether more particles may still come.</summary>
    internal bool Flowing { get; private set; }

    /// <summary>What the renderer knows of it.</summary>
    internal object? Drawn;

    /// <summary>Until its last particle is gone.</summary>
    public bool Playing => Running && (Flowing || Time.Now < ends);

    /// <summary>Once more from the beginning. What is in the air flies on.</summary>
    public void Play()
    {
        Begun++;
        Flowing = Effect.Endless;
        Last();
    }

    /// <summary>Nothing new comes; what is in the air flies on.</summary>
    public void Stop()
    {
        if (Flowing) Last();
        Flowing = false;
    }

    void Last() => ends = Time.Now + Effect.Length / MathF.Max(Speed, .01f);

    protected override void OnEnabled()
    {
        Shown<Particles>.All.Add(this);
        Play();
    }

    protected override void OnDisabled()
    {
        Shown<Particles>.All.Remove(this);
        (Flowing, Drawn) = (false, null);
    }
}
