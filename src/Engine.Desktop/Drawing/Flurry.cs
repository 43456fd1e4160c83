namespace Brindle.Desktop;

/// <summary>The particles of one component: where and when each was born, from which everything else follows.</summary>
sealed class Flurry
{
    struct Particle
    {
        public ParticleEffect.Kind? Kind;
        public double Born;
        public Vector3 At, Way;
        public float Life, Size, Turn;
        public Color Color;
    }

    static readonly Random random = new(7);                     // only for the eye: the game's own chance stays as it is

    readonly Particle[] all;
    readonly float[] owed;
    int next, begun;
    double began, last;

    public Flurry(Particles owner)
    {
        var effect = owner.Effect;
        all = new Particle[Math.Clamp((int)effect.Kinds.Sum(kind => kind.Count * 2 + kind.Rate * kind.Longest * 1.5f), 1, 600)];
        owed = new float[effect.Kinds.Count];
        last = Time.Now;
    }

    public void Draw(Particles owner, Sprites sprites, Vector3 daylight)
    {
        Bear(owner);
        for (var i = 0; i < all.Length; i++)
            if (all[i].Kind != null) Draw(ref all[i], owner.Speed, sprites, daylight);
    }

    void Bear(Particles owner)
    {
        var (kinds, place) = (owner.Effect.Kinds, owner.Object.World);
        for (; begun < owner.Begun; begun++)
        {
            began = Time.Now;
            foreach (var kind in kinds)
                for (var i = 0; i < kind.Count; i++) Bear(kind, place, Time.Now + kind.Delay / owner.Speed);
        }
        if (owner.Flowing)
            for (var i = 0; i < kinds.Count; i++)
                for (owed[i] += kinds[i].Rate * (float)(Time.Now - last) * owner.Speed; owed[i] >= 1; owed[i]--) Bear(kinds[i], place, Time.Now);
        last = Time.Now;
    }

    void Bear(ParticleEffect.Kind kind, in Matrix4x4 place, double when)
    {
        float Between(Vector2 range) => float.Lerp(range.X, range.Y, random.NextSingle());
        var around = random.NextSingle() * MathF.Tau;
        var (sin, cos) = MathF.SinCos(kind.Spread * MathF.PI / 180 * MathF.Sqrt(random.NextSingle()));
        var way = Vector3.Normalize(Vector3.TransformNormal(new(MathF.Cos(around) * sin, MathF.Sin(around) * sin, -cos), place));
        all[next] = new()
        {
            Kind = kind, Born = when, Life = Between(kind.Life), Size = .7f + .3f * random.NextSingle(), Turn = around,
            At = place.Translation + way * kind.From * random.NextSingle(), Way = way * Between(kind.Speed),
            Color = kind.Colors[random.Next(kind.Colors.Count)],
        };
        next = (next + 1) % all.Length;
    }

    static void Draw(ref Particle particle, float speed, Sprites sprites, Vector3 daylight)
    {
        var (kind, age) = (particle.Kind!, (float)(Time.Now - particle.Born) * speed);
        if (age < 0) return;
        var part = age / particle.Life;
        if (part >= 1)
        {
            particle.Kind = null;
            return;
        }
        var at = Where(particle, age);
        var size = float.Lerp(kind.Size.X, kind.Size.Y, 1 - (1 - part) * (1 - part)) * particle.Size;
        var (first, end) = (particle.Color, kind.Last ?? particle.Color with { A = 0 });
        var color = Vector4.Lerp(new(first.R, first.G, first.B, first.A), new(end.R, end.G, end.B, end.A), part);
        if (kind.Look is ParticleLook.Puff or ParticleLook.Chip) color = new(color.AsVector3() * daylight, color.W);
        switch (kind.Look)
        {
            case ParticleLook.Streak:
                sprites.Add(Sprites.Picture.Streak, Where(particle, MathF.Max(0, age - .03f)), at, size, color);
                break;
            case ParticleLook.Chip:                             // tumbles
                var turned = Quaternion.CreateFromYawPitchRoll(particle.Turn + age * 7, particle.Turn * 3 + age * 11, 0);
                sprites.Add(Sprites.Picture.Chip, at, Vector3.Transform(Vector3.UnitX, turned) * size, Vector3.Transform(Vector3.UnitY, turned) * size * .6f, color);
                break;
            default:
                sprites.Add((Sprites.Picture)kind.Look, at, size, color, particle.Turn);
                break;
        }
    }

    static Vector3 Where(in Particle particle, float age)
    {
        var drag = particle.Kind!.Drag;
        var way = drag > 0 ? (1 - MathF.Exp(-drag * age)) / drag : age;
        var fall = drag > 0 ? (age - way) / drag : age * age / 2;
        return particle.At + particle.Way * way - new Vector3(0, 9.8f * particle.Kind.Weight * fall, 0);
    }

    /// <summary>The light that it throws around at its beginning.</summary>
    public float Flash(Particles owner) => MathF.Max(0, 1 - (float)(Time.Now - began) * owner.Speed / owner.Effect.FlashSeconds);
}
