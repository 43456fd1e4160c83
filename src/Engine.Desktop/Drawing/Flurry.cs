/*
 * Gives birth to the particles of one effect and draws them as sprites. Each frame Draw measures
 * how fast the object moves, looks for the floor if needed, lets Bear add particles for new bursts
 * and for the steady flow, and then draws each living one. A particle is not changed from frame to
 * frame: its place, size and colour are worked out from its birth and its age. They live in a ring
 * of fixed length, where new ones take the place of the oldest.
 */
namespace Brindle.Desktop;

/// <summary>The particles of one component: where and when each was born, from which everything else follows.</summary>
sealed class Flurry
{
    struct Particle
    {
        public ParticleEffect.Kind? Kind;
        public double Born;
        public Vector3 At, Way, Held;                           // Held: where its object was
        public float Life, Size, Turn, Floor;
        public Color Color;
    }

    static readonly Random random = new(7);                     // only for the eye: the game's own chance stays as it is

    readonly Particle[] all;
    /// <summary>
    /// Parts of a particle still due from the flow, one number for each kind, carried over to the
    /// next frame.
    /// </summary>
    readonly float[] owed;
    readonly bool large;                                        // enough for ground or water to cut it
    /// <summary>
    /// The slot written next, and how many of the owner's bursts have been born already.
    /// </summary>
    int next, begun;
    /// <summary>
    /// The time of the latest burst, from which Flash fades, and the time up to which the flow has
    /// been paid out.
    /// </summary>
    double began, last;
    Vector3? before;                                            // where its object was in the last frame
    Vector3 moves;                                              // in metres a second
    float floor = float.NegativeInfinity;
    Vector3? asked;                                             // where it looked for the floor last

    const float Longest = .25f;                                 // seconds that a frame counts: nobody saw what came before
    const float Large = .35f, Jump = 4, Reach = 8, Near = .4f;  // metres

    public Flurry(Particles owner)
    {
        var effect = owner.Effect;
        // A kind with Count 10, Rate 20 and Longest 2 asks for 20 + 60 = 80 slots. There is at
        // least one, since next is taken modulo the length.
        all = new Particle[Math.Clamp((int)effect.Kinds.Sum(kind => kind.Count * 2 + kind.Rate * kind.Longest * 1.5f), 1, 600)];
        owed = new float[effect.Kinds.Count];
        large = effect.Kinds.Any(kind => MathF.Max(kind.Size.X, kind.Size.Y) > Large);
        last = Time.Now;
    }

    public void Draw(Particles owner, Sprites sprites, Vector3 daylight, bool shown)
    {
        var (at, seconds) = (owner.Position, (float)(Time.Now - last));
        // A leap of 4 metres or more counts as being put elsewhere, not as speed; otherwise new
        // particles would be flung along or strewn over the gap.
        if (seconds > 0) moves = before is { } old && Vector3.Distance(old, at) < Jump ? (at - old) / seconds : default;
        // Must come before Bear, which advances begun and stores the floor in each new particle.
        // While flowing, it looks again only after 0.4 metres of movement, which spares a ray in
        // most frames of a slow object.
        if (large && (begun < owner.Begun || owner.Flowing && !(asked is { } there && Vector3.DistanceSquared(there, at) < Near * Near))) (asked, floor) = (at, FloorBelow(at));
        Bear(owner);
        before = at;
        // Births go on unseen, so that particles are already there when the object comes into
        // view.
        if (!shown) return;
        for (var i = 0; i < all.Length; i++)
            if (all[i].Kind != null) Draw(ref all[i], owner, sprites, daylight);
        // The sprites are shared, so the last particle's floor must not stay for what is added
        // next.
        sprites.Floor = float.NegativeInfinity;
    }

    /// <summary>The water, or the ground.</summary>
    static float FloorBelow(Vector3 at)
    {
        // Begins half a metre higher, so that a point lying on the ground still finds it.
        var floor = Physics.Ray(at + new Vector3(0, .5f, 0), -Vector3.UnitY, Reach, Layers.Of(0))?.Point.Y ?? float.NegativeInfinity;
        foreach (var water in Shown<Water>.All)
            if (water.Position.Y < at.Y + 1) floor = MathF.Max(floor, water.Position.Y);
        return floor;
    }

    void Bear(Particles owner)
    {
        var (kinds, place) = (owner.Effect.Kinds, owner.Object.World);
        for (; begun < owner.Begun; begun++)
        {
            began = Time.Now;
            // A delayed kind is born in the future; Draw passes over it until its age reaches 0.
            foreach (var kind in kinds)
                for (var i = 0; i < kind.Count; i++) Bear(kind, place, Time.Now + kind.Delay / owner.Speed);
        }
        if (owner.Flowing)
            for (var i = 0; i < kinds.Count; i++)
            {
                var due = kinds[i].Rate * MathF.Min((float)(Time.Now - last), Longest) * owner.Speed;
                owed[i] += due;
                for (; owed[i] >= 1; owed[i]--)                 // spread over the way since the last frame
                {
                    // With 3.4 owed, 3 of them due in a frame of 0.1 seconds, the three are born
                    // 0.08, 0.047 and 0.013 seconds ago, and 0.4 stays owed.
                    var ago = MathF.Min((owed[i] - 1) / MathF.Max(due, 1e-4f), 1) * (float)(Time.Now - last);
                    Bear(kinds[i], place * Matrix4x4.CreateTranslation(moves * -ago), Time.Now - ago);
                }
            }
        last = Time.Now;
    }

    void Bear(ParticleEffect.Kind kind, in Matrix4x4 place, double when)
    {
        float Between(Vector2 range) => float.Lerp(range.X, range.Y, random.NextSingle());
        var around = random.NextSingle() * MathF.Tau;
        // Spread is the angle in degrees from the object's -Z axis to the edge of the cone. The
        // root keeps directions from crowding in the middle: a quarter of them fall within half
        // the angle.
        var (sin, cos) = MathF.SinCos(kind.Spread * MathF.PI / 180 * MathF.Sqrt(random.NextSingle()));
        var way = Vector3.Normalize(Vector3.TransformNormal(new(MathF.Cos(around) * sin, MathF.Sin(around) * sin, -cos), place));
        all[next] = new()
        {
            Kind = kind,
            Born = when,
            Life = Between(kind.Life),
            Size = .7f + .3f * random.NextSingle(),
            Turn = around,
            At = place.Translation + way * kind.From * random.NextSingle(),
            Way = way * Between(kind.Speed) + moves * kind.Along,
            Held = place.Translation,
            Floor = floor,
            Color = kind.Colors[random.Next(kind.Colors.Count)],
        };
        next = (next + 1) % all.Length;
    }

    static void Draw(ref Particle particle, Particles owner, Sprites sprites, Vector3 daylight)
    {
        var (kind, age) = (particle.Kind!, (float)(Time.Now - particle.Born) * owner.Speed);
        if (age < 0) return;
        var part = age / particle.Life;
        if (part >= 1)
        {
            // Frees the slot, as the loop in Draw skips those without a kind.
            particle.Kind = null;
            return;
        }
        var held = kind.Held ? owner.Position - particle.Held : default;
        var at = Where(particle, age) + held;
        // Grows fast at first: at half its life it has gone 0.75 of the way from the first size to
        // the last.
        var size = float.Lerp(kind.Size.X, kind.Size.Y, 1 - (1 - part) * (1 - part)) * particle.Size;
        var (first, end) = (particle.Color, kind.Last ?? particle.Color with { A = 0 });
        var color = Vector4.Lerp(new(first.R, first.G, first.B, first.A), new(end.R, end.G, end.B, end.A), part);
        // These are lit by the day; the other looks keep their own colour.
        if (kind.Look is ParticleLook.Puff or ParticleLook.Chip or ParticleLook.Foam) color = new(color.AsVector3() * daylight, color.W);
        var far = Vector3.Distance(at, sprites.Eye);
        size *= MathF.Max(1, far * sprites.Pixel / Sprites.Plain / kind.Afar);
        // Gone when no farther than its own size, full from three sizes on. For stars and rings it
        // is 2.5 and 7.5.
        if (kind.Look is ParticleLook.Puff or ParticleLook.Flame) color.W *= Math.Clamp(far / size / 2 - .5f, 0, 1);        // or it would fill the view
        else if (kind.Look is ParticleLook.Star or ParticleLook.Ring) color.W *= Math.Clamp(far / size / 5 - .5f, 0, 1);
        if (color.W <= 0) return;
        sprites.Floor = particle.Floor;
        switch (kind.Look)
        {
            case ParticleLook.Streak:
                // The streak reaches back to where it was a moment ago, but not to before its
                // birth.
                var since = MathF.Min(age, Shutter);
                sprites.Add(Sprites.Picture.Streak, Where(particle, age - since) + held + sprites.Moves * since * .4f, at, Math.Clamp(size, far * sprites.Pixel * .6f, far * sprites.Pixel * 2.5f), color);
                break;
            case ParticleLook.Chip:                             // tumbles
                size = MathF.Max(size, far * sprites.Pixel);
                var turned = Quaternion.CreateFromYawPitchRoll(particle.Turn + age * 7, particle.Turn * 3 + age * 11, 0);
                sprites.Add(Sprites.Picture.Chip, at, Vector3.Transform(Vector3.UnitX, turned) * size, Vector3.Transform(Vector3.UnitY, turned) * size * .6f, color);
                break;
            case ParticleLook.Foam:
                // Also the case for an effect that is not large, since its floor is never looked
                // up.
                if (!float.IsFinite(sprites.Floor)) break;      // nothing to lie on
                var (sin, cos) = MathF.SinCos(particle.Turn);
                sprites.Add(Sprites.Picture.Foam, at with { Y = sprites.Floor + .04f }, new Vector3(cos, 0, sin) * size, new Vector3(-sin, 0, cos) * size, color, 0, particle.Turn);
                break;
            case ParticleLook.Ring:
                sprites.Add(Sprites.Picture.Ring, at, owner.Object.Right * size, owner.Object.Up * size, color);
                break;
            default:
                // The numbers of the remaining looks must match those of Sprites.Picture.
                sprites.Add((Sprites.Picture)kind.Look, at, size, color, particle.Turn);
                break;
        }
    }

    const float Shutter = .03f;                                 // seconds that a picture takes

    /// <summary>
    /// Solves the flight in one go, so frame rate does not matter. Drag 2 at age 1 gives a way of
    /// 0.43 and a fall of 0.28, against 1 and 0.5 without drag, which needs its own formula as it
    /// would divide by zero.
    /// </summary>
    static Vector3 Where(in Particle particle, float age)
    {
        var drag = particle.Kind!.Drag;
        var way = drag > 0 ? (1 - MathF.Exp(-drag * age)) / drag : age;
        var fall = drag > 0 ? (age - way) / drag : age * age / 2;
        return particle.At + particle.Way * way - new Vector3(0, 9.8f * particle.Kind.Weight * fall, 0);
    }

    /// <summary>The light that it throws around at its beginning.</summary>
    public float Flash(Particles owner) => MathF.Pow(MathF.Max(0, 1 - (float)(Time.Now - began) * owner.Speed / owner.Effect.FlashSeconds), 2);
}
