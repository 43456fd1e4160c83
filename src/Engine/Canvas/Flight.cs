namespace Brindle;

/// <summary>Lets icons burst out where its object stands and fly to a target, as coins into a purse. They go on while its object is inactive.</summary>
public sealed class Flight : Element
{
    public Sprite? Icon;
    public int Count = 8;

    /// <summary>From the burst until the last one has arrived.</summary>
    public float Seconds = 1;

    /// <summary>The width of an icon, in units.</summary>
    public float Size = 40;

    /// <summary>How far they burst, in units.</summary>
    public float Reach = 110;

    /// <summary>On a screen or in the world.</summary>
    public SceneObject? Target;

    /// <summary>Plays when it is activated.</summary>
    public bool PlayOnStart;
    public EventList OnFirst, OnLast;

    /// <summary>One icon on its way. It rests for a moment where the burst has thrown it.</summary>
    internal struct Bird
    {
        public Vector2 From, Rest, At;
        public float Start, Size;
        public bool Arrived;
    }

    const float Share = .65f, Turn = .4f;                   // of the time that each one takes; where it turns to the target

    internal readonly List<Bird[]> Flocks = [];

    protected override void OnStarted()
    {
        if (PlayOnStart) Play();
    }

    public void Play()
    {
        var from = new Vector2(Position.X, Position.Y);
        var flock = new Bird[Math.Max(Count, 1)];
        for (var i = 0; i < flock.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i + Chance.Between(0, .6f)) / flock.Length);
            flock[i] = new() { From = from, At = from, Rest = from + new Vector2(cos, sin) * Chance.Between(.4f, 1) * Reach, Start = (1 - Share) * i / flock.Length };
        }
        flock[^1].Start = 1 - Share;
        Flocks.Add(flock);
        Tween(() => 0f, time => Move(flock, time), 1, Seconds).With(Ease.Linear).Then(() => Flocks.Remove(flock));
    }

    void Move(Bird[] flock, float time)
    {
        var target = Target != null ? Camera.Seen(Target) : flock[0].From;
        for (var i = 0; i < flock.Length; i++)
        {
            ref var bird = ref flock[i];
            if (bird.Arrived) continue;
            var t = Math.Clamp((time - bird.Start) / Share, 0, 1);
            bird.At = t < Turn
                ? Vector2.Lerp(bird.From, bird.Rest, Easing.Of(Ease.CubicOut, t / Turn))
                : Vector2.Lerp(bird.Rest, target, Easing.Of(Ease.CubicIn, (t - Turn) / (1 - Turn)));
            bird.Size = Size * MathF.Min(t / Turn * 2, 1);
            if (t < 1) continue;
            bird.Arrived = true;
            if (i == 0) OnFirst.Raise();
            if (i == flock.Length - 1) OnLast.Raise();
        }
    }
}
