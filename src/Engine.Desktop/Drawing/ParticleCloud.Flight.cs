namespace Brindle.Desktop;

// How particles fly, and where they come to rest.
sealed partial class ParticleCloud
{
    const float Gravity = 9.8f, Bounce = .35f, Rub = .55f, Still = .9f;     // metres a second, after which it lies

    static readonly Vector3 wind = new(1, 0, .6f);

    /// <summary>The water, or the ground.</summary>
    static float FloorBelow(Vector3 at)
    {
        var floor = Physics.Ray(at + new Vector3(0, .5f, 0), -Vector3.UnitY, Reach, Layers.Of(0))?.Point.Y ?? float.NegativeInfinity;
        return Water.LevelAt(at) is { } water && water < at.Y + 1 ? MathF.Max(floor, water) : floor;
    }

    static Vector3 Where(in Particle particle, float age)
    {
        var (kind, flown) = (particle.Kind!, MathF.Max(0, age - particle.Since));
        if (particle.Lies) return particle.At;
        var way = Way(kind, flown);
        var fall = kind.Drag > 0 ? (flown - way) / kind.Drag : flown * flown / 2;
        return particle.At + particle.Way * way - new Vector3(0, Gravity * kind.Weight * fall, 0) + wind * (kind.Drift * (flown - way));
    }

    /// <summary>How far something gets that began with one metre a second.</summary>
    static float Way(ParticleEffect.Kind kind, float seconds) => kind.Drag > 0 ? (1 - MathF.Exp(-kind.Drag * seconds)) / kind.Drag : seconds;

    /// <summary>Bounces off the ground below it, which may be deeper than where it came from, or lies there. Water swallows it.</summary>
    static void Land(ref Particle particle, float age)
    {
        var at = Where(particle, age);
        var (kind, flown) = (particle.Kind!, age - particle.Since);
        var slower = MathF.Exp(-kind.Drag * flown);
        var down = Gravity * kind.Weight * Way(kind, flown) - particle.Way.Y * slower;
        if (down <= 0 || at.Y > particle.Floor) return;
        if (FloorBelow(at) is var floor && floor < particle.Floor - .1f)
        {
            particle.Floor = floor;
            return;
        }
        if (Water.LevelAt(at) is { } water && water >= floor) particle.Life = age;
        (particle.At, particle.Since, particle.Lies) = (at with { Y = particle.Floor + .015f }, age, down * Bounce < Still);
        particle.Way = (particle.Way * (slower * Rub)) with { Y = down * Bounce };
    }
}
