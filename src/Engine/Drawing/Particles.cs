namespace Brindle;

/// <summary>A puff, a spark, a fire: small pictures that fly for a while. It plays when switched on.</summary>
[Short("particles")]
public sealed class Particles : Component
{
    public ParticleEffect Effect;
    public float Speed = 1;

    /// <summary>How long new ones come, if the effect has no end of its own.</summary>
    public float Seconds = float.PositiveInfinity;

    double stops = double.NegativeInfinity;

    /// <summary>How often it was begun; whoever draws it keeps up with that.</summary>
    internal int Begun { get; private set; }

    /// <summary>Whether more particles may still come.</summary>
    internal bool Flowing => Time.Now < stops;

    /// <summary>What the renderer knows of it.</summary>
    internal object? Drawn;

    /// <summary>Until its last particle is gone.</summary>
    public bool Playing => Running && Time.Now < stops + Effect.Length / MathF.Max(Speed, .01f);

    /// <summary>Once more from the beginning. What is in the air flies on.</summary>
    public void Play()
    {
        Begun++;
        stops = Time.Now + (Effect.Endless ? Seconds : 0);
    }

    /// <summary>Nothing new comes; what is in the air flies on.</summary>
    public void Stop() => stops = Math.Min(stops, Time.Now);

    protected override void OnEnabled()
    {
        Shown<Particles>.All.Add(this);
        Play();
    }

    protected override void OnDisabled()
    {
        Shown<Particles>.All.Remove(this);
        (stops, Drawn) = (double.NegativeInfinity, null);
    }
}
