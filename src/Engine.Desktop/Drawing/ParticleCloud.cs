namespace Brindle.Desktop;

/// <summary>The particles of one component: where and when each was born, from which everything else follows.</summary>
sealed partial class ParticleCloud
{
    struct Particle
    {
        public ParticleEffect.Kind? Kind;
        public double Born;
        public Vector3 At, Way, Held;                           // Held: where its object was
        public float Life, Size, Turn, Floor, Since;            // Since: its age when it flew off from there
        public bool Lies;
        public Color Color;
    }

    static readonly Random random = new(7);                     // only for the eye: the game's own chance stays as it is

    readonly Particle[] all;
    readonly float[] owed;
    readonly bool large;                                        // enough for ground or water to cut it
    readonly bool hit;                                          // of a bullet
    float near = 1;                                             // how large it is: hits before his eyes take no more of the picture than others
    int next, begun;
    double began, last;
    Vector3? before;                                            // where its object was in the last frame
    Vector3 moves;                                              // in metres a second
    float floor = float.NegativeInfinity;
    Vector3? asked;                                             // where it looked for the floor last

    const float Longest = .25f;                                 // seconds that a frame counts: nobody saw what came before
    const float Widest = .07f;                                  // of its distance: dust beside the eye
    const float Large = .35f, Jump = 4, Reach = 8, Near = .4f, Whole = 5;   // metres

    public ParticleCloud(Particles owner)
    {
        var effect = owner.Effect;
        all = new Particle[Math.Clamp((int)effect.Kinds.Sum(kind => kind.Count * 2 + kind.Rate * kind.Longest * 1.5f), 1, 600)];
        owed = new float[effect.Kinds.Count];
        large = effect.Kinds.Any(kind => kind.Lands || MathF.Max(kind.Size.X, kind.Size.Y) > Large);
        hit = effect.Kinds.Any(kind => float.IsFinite(kind.Afar));
        last = Time.Now;
    }

    public void Draw(Particles owner, Sprites sprites, Vector3 daylight, bool shown)
    {
        var (at, seconds) = (owner.Position, (float)(Time.Now - last));
        if (seconds > 0) moves = before is { } old && Vector3.Distance(old, at) < Jump ? (at - old) / seconds : default;
        if (large && (begun < owner.Begun || owner.Flowing && !(asked is { } there && Vector3.DistanceSquared(there, at) < Near * Near))) (asked, floor) = (at, FloorBelow(at));
        Bear(owner);
        before = at;
        if (hit) near = MathF.Min(Vector3.Distance(at, sprites.Eye) * sprites.Pixel / Sprites.Plain / Whole, 1);
        if (!shown) return;
        for (var i = 0; i < all.Length; i++)
            if (all[i].Kind != null) Draw(ref all[i], owner, sprites, daylight);
        (sprites.Floor, sprites.Heat) = (float.NegativeInfinity, 0);
    }

    void Bear(Particles owner)
    {
        var (kinds, place) = (owner.Effect.Kinds, owner.Object.World);
        for (; begun < owner.Begun; begun++)
        {
            began = Time.Now;
            foreach (var kind in kinds)
                for (var i = 0; i < kind.Count * Share(kind); i++) Bear(kind, place, Time.Now + kind.Delay / owner.Speed);
        }
        if (owner.Flowing)
            for (var i = 0; i < kinds.Count; i++)
            {
                var due = kinds[i].Rate * Share(kinds[i]) * MathF.Min((float)(Time.Now - last), Longest) * owner.Speed;
                owed[i] += due;
                for (; owed[i] >= 1; owed[i]--)                 // spread over the way since the last frame
                {
                    var ago = MathF.Min((owed[i] - 1) / MathF.Max(due, 1e-4f), 1) * (float)(Time.Now - last);
                    Bear(kinds[i], place * Matrix4x4.CreateTranslation(moves * -ago), Time.Now - ago);
                }
            }
        last = Time.Now;
    }

    /// <summary>At the lowest level large clouds are thinner: they cover most of all that is drawn.</summary>
    static float Share(ParticleEffect.Kind kind) => Quality.Level == 0 && kind.Look == ParticleLook.Puff && MathF.Max(kind.Size.X, kind.Size.Y) > Large ? .7f : 1;

    void Bear(ParticleEffect.Kind kind, in Matrix4x4 place, double when)
    {
        float Between(Vector2 range) => float.Lerp(range.X, range.Y, random.NextSingle());
        var around = random.NextSingle() * MathF.Tau;
        var (sin, cos) = MathF.SinCos(MathF.PI / 180 * MathF.Sqrt(float.Lerp(kind.Clear * kind.Clear, kind.Spread * kind.Spread, random.NextSingle())));
        var way = Vector3.Normalize(Vector3.TransformNormal(new(MathF.Cos(around) * sin, MathF.Sin(around) * sin, -cos), place));
        all[next] = new()
        {
            Kind = kind,
            Born = when,
            Life = Between(kind.Life),
            Size = random.NextSingle() is var part && kind.Look == ParticleLook.Chip ? .4f + .6f * part * part : .7f + .3f * part,
            Turn = around,
            At = place.Translation + way * kind.From * random.NextSingle(),
            Way = way * Between(kind.Speed) + moves * kind.Along,
            Held = place.Translation,
            Floor = floor,
            Color = kind.Colors[random.Next(kind.Colors.Count)],
        };
        next = (next + 1) % all.Length;
    }

    void Draw(ref Particle particle, Particles owner, Sprites sprites, Vector3 daylight)
    {
        var (kind, age) = (particle.Kind!, (float)(Time.Now - particle.Born) * owner.Speed);
        if (age < 0) return;
        var part = age / particle.Life;
        if (part >= 1)
        {
            particle.Kind = null;
            return;
        }
        if (kind.Lands && !particle.Lies) Land(ref particle, age);
        var held = kind.Held ? owner.Position - particle.Held : default;
        var at = Where(particle, age) + held;
        var size = float.Lerp(kind.Size.X, kind.Size.Y, 1 - (1 - part) * (1 - part)) * particle.Size;
        var (first, end) = (particle.Color, kind.Last ?? particle.Color with { A = 0 });
        var gone = kind.Look == ParticleLook.Puff || kind.Lands ? part * part : part;               // smoke stays, and then thins out
        var color = Vector4.Lerp(new(first.R, first.G, first.B, first.A), new(end.R, end.G, end.B, end.A), gone);
        if (kind.Look is ParticleLook.Puff or ParticleLook.Chip or ParticleLook.Foam) color = new(color.AsVector3() * daylight, color.W);
        var (from, far) = (particle.At + held, Vector3.Distance(at, sprites.Eye));
        var grown = MathF.Max(far * sprites.Pixel / Sprites.Plain / kind.Afar, near);
        (size, at) = (size * grown, Vector3.Lerp(from, at, grown));                         // its way as well, or a jet of dust would become a ball
        if (kind.Look == ParticleLook.Puff && MathF.Max(kind.Size.X, kind.Size.Y) < Large) size = MathF.Min(size, far * Widest);       // a shot into his own cover hides nobody
        if (kind.Look is ParticleLook.Puff or ParticleLook.Flame) color.W *= Math.Clamp(far / size / 2 - .5f, 0, 1);        // or it would fill the view
        else if (kind.Look == ParticleLook.Star && kind.Size.Y < Large) color.W *= Math.Clamp(far / size / 5 - .5f, 0, 1);
        if (color.W < Least) return;
        sprites.Floor = particle.Floor;
        sprites.Heat = kind.Burns > 0 ? MathF.Max(0, 1 - age / (kind.Burns * particle.Size)) : 0;
        switch (kind.Look)
        {
            case ParticleLook.Streak:
                var since = MathF.Min(age, Shutter);
                sprites.Add(Sprites.Picture.Streak, Vector3.Lerp(from, Where(particle, age - since) + held, grown) + sprites.Moves * since * .4f, at, Math.Clamp(size, far * sprites.Pixel * .6f, far * sprites.Pixel * 2.5f), color);
                break;
            case ParticleLook.Chip:                             // tumbles
                size = MathF.Max(size, far * sprites.Pixel);
                var turned = particle.Lies ? Quaternion.CreateFromYawPitchRoll(particle.Turn, MathF.PI / 2, 0) : Quaternion.CreateFromYawPitchRoll(particle.Turn + age * 7, particle.Turn * 3 + age * 11, 0);
                var (wide, high) = (Vector3.Transform(Vector3.UnitX, turned) * size, Vector3.Transform(Vector3.UnitY, turned) * size * .6f);
                sprites.Add(Sprites.Picture.Chip, at, wide, high + wide * (MathF.Sin(particle.Turn * 5) * .6f), color);        // no two are cut alike
                break;
            case ParticleLook.Foam:
                if (!float.IsFinite(sprites.Floor)) break;      // nothing to lie on
                var (sin, cos) = MathF.SinCos(particle.Turn);
                sprites.Add(Sprites.Picture.Foam, at with { Y = sprites.Floor + .04f }, new Vector3(cos, 0, sin) * size, new Vector3(-sin, 0, cos) * size, color, 0, particle.Turn);
                break;
            case ParticleLook.Ring:
                sprites.Add(Sprites.Picture.Ring, at, owner.Object.Right * size, owner.Object.Up * size, color);
                break;
            default:
                sprites.Add((Sprites.Picture)kind.Look, at, size, color, particle.Turn);
                break;
        }
    }

    const float Least = .02f;                                   // of what is thinner nobody sees anything
    const float Shutter = .03f;                                 // seconds that a picture takes

    /// <summary>The light that it throws around: at its beginning, which is as short in slow motion, and as long as it burns.</summary>
    public float Flash(Particles owner)
    {
        var first = MathF.Pow(MathF.Max(0, 1 - (float)(Time.Now - began) / owner.Effect.FlashSeconds), 2) * near;
        if (!owner.Flowing || owner.Effect.Flicker <= 0) return first;
        var now = (float)((Time.Now - began) % 1000);
        return MathF.Max(first, owner.Effect.Flicker * (.75f + .15f * MathF.Sin(now * 13) + .1f * MathF.Sin(now * 31)));
    }
}
