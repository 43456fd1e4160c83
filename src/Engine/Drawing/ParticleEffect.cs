namespace Brindle;

/// <summary>
/// What a particle looks like. Glows, streaks, stars and flames shine; puffs, chips and foam are lit by the place they are in. Foam lies on
/// the water or ground below, and rings stand across the way of their object, as a wave of air does.
/// </summary>
public enum ParticleLook { Glow, Puff, Streak, Star, Chip, Flame, Foam, Ring }

/// <summary>How particles look and move. They fly ahead of their object.</summary>
public sealed class ParticleEffect : Asset
{
    /// <summary>Particles of one kind. Pairs of numbers are the least and the most of them, or what it begins and ends with.</summary>
    public sealed class Kind
    {
        public ParticleLook Look;

        /// <summary>How many come at once, and how many more in each second for as long as it plays.</summary>
        public int Count;
        public float Rate;

        /// <summary>Seconds before they come, and how long they live.</summary>
        public float Delay;
        public Vector2 Life = new(.5f, .7f);

        /// <summary>Metres a second, to all sides up to so many degrees from ahead, but not nearer to it than others; and how far from its object they begin.</summary>
        public Vector2 Speed;
        public float Spread = 180, Clear, From;

        /// <summary>Metres, from its beginning to its end; some are smaller.</summary>
        public Vector2 Size = new(.1f, .1f);

        /// <summary>From so many metres on it grows with the distance, so that one sees it from farther away as well as from there.</summary>
        public float Afar = float.PositiveInfinity;

        /// <summary>One of these, and how it ends.</summary>
        public List<Color> Colors = [Color.White];
        public Color? Last;

        /// <summary>Seconds until a puff has burnt out and is only smoke.</summary>
        public float Burns;

        /// <summary>How heavy they are: 1 falls like a stone, below 0 it rises. And how much the air holds them back.</summary>
        public float Weight, Drag;

        /// <summary>How much of the wind takes them along.</summary>
        public float Drift;

        /// <summary>Whether they bounce off the ground, and stay there until their end.</summary>
        public bool Lands;

        /// <summary>Whether they stay with their object, as fire at a muzzle does; or how much of its speed they take along.</summary>
        public bool Held;
        public float Along;

        internal float Longest => Delay + Life.Y;
    }

    public List<Kind> Kinds = [];

    /// <summary>Light that it throws on all around it when it begins.</summary>
    public Radiance Flash = new(Color.Black, 0);
    public float FlashSeconds = .07f, FlashReach = 10;

    /// <summary>How much of that light flickers on for as long as more particles come.</summary>
    public float Flicker;

    /// <summary>Whether more particles come until it is stopped.</summary>
    internal bool Endless => Kinds.Any(kind => kind.Rate > 0);
    internal float Length => Kinds.Select(kind => kind.Longest).Append(FlashSeconds).Max();
}
