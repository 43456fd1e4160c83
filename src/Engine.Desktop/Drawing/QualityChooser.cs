namespace Brindle.Desktop;

/// <summary>
/// Finds out how much the machine can draw. It begins with everything, goes down step by step as long as frames take too long, and
/// tries the next step up again when all has gone well for a while: perhaps something else was busy. Most steps only change how many
/// pixels the picture has. Where the processor draws, menus get more of them than fights: they stand still, so that one sees each edge, and
/// need fewer frames.
/// </summary>
/// <param name="software">Whether the processor draws alone: then only the lowest level is worth a try.</param>
/// <param name="display">How many frames a second the display shows.</param>
sealed class QualityChooser(bool software, Func<int> display)
{
    /// <summary>Scale: of the picture that is then stretched to the window.</summary>
    readonly record struct Step(int Level, float Scale);

    static readonly Step[] steps =
    [
        new(0, .5f), new(0, .58f), new(0, .66f), new(0, .75f),
        new(1, .8f), new(1, 1),
        new(2, 1), new(2, 1.25f), new(2, 1.5f),
    ];

    static readonly float[] still = [0, .85f, 1];             // the same in menus at level 0, if it is more

    const int Frames = 45;                                      // that one judgement takes
    const int Patience = 8, Most = 64;                          // good judgements before a step up is tried, longer after each that failed
    const float Hitch = .25f;                                   // seconds: something else took them
    const float Smooth = 60, Enough = 35, Menu = 30;            // frames a second: in a fight, where the processor draws alone, and in menus
    const float Slow = 1.1f;                                    // times as long as it should take
    const float Patient = 3;                                    // so much longer still, before a menu gets less than the window's own pixels
    const float Glide = .25f, Near = .04f;                      // of the way to another scale that each frame goes, and what is left for the last

    readonly int highest = software ? 3 : steps.Length - 1;
    int step = software ? 2 : steps.Length - 1;
    int frames, good, patience = Patience;
    float seconds;
    bool tried;                                                 // the last step went up
    int rest = 2, finest = still.Length - 1;                    // in menus, and where these were fast enough
    bool fighting;

    public float Scale { get; private set; } = 1;

    /// <summary>That the picture can get at this level.</summary>
    public float Largest => steps[step].Level == 0 ? still[^1] : Array.FindLast(steps, other => other.Level == steps[step].Level).Scale;

    /// <summary>Whether frames may take longer, and are looked at for longer.</summary>
    public bool Rests => !Input.Captured && steps[step].Level == 0;

    float Wished => Rests ? MathF.Max(steps[step].Scale, still[rest]) : steps[step].Scale;

    /// <param name="busy">Whether something else takes time now, as while a scene is being put together.</param>
    /// <param name="hidden">Whether nobody sees this frame: another level takes a moment to begin with.</param>
    public void Measure(bool busy, bool hidden)
    {
        Quality.Allow(steps[step].Level);
        if (Quality.Level != steps[step].Level) Begin(Quality.Level);
        if (hidden && good >= patience && step < highest) tried = Try(step + 1);
        var way = Wished - Scale;
        Scale = hidden || Quality.Level > 0 || MathF.Abs(way) < Near ? Wished : Scale + way * Glide;
        if (fighting != Input.Captured)
        {
            fighting = Input.Captured;
            finest = Math.Min(finest + 1, still.Length - 1);    // perhaps something else was busy in the last menu
            (frames, seconds) = (0, 0);
        }
        if (busy || hidden || Time.RealDelta > Hitch)
        {
            (frames, seconds) = (0, 0);
            return;
        }
        seconds += Time.RealDelta;
        if (++frames < Frames) return;
        Judge(seconds / frames);
        (frames, seconds) = (0, 0);
    }

    /// <summary>The player has chosen that level: all of it, as long as there is time for it.</summary>
    void Begin(int level)
    {
        step = Array.FindLastIndex(steps, step => step.Level == level);
        (good, tried) = (0, false);
    }

    void Judge(float mean)
    {
        var time = Slow / Wanted;
        if (Rests)
        {
            if (mean <= time) rest = Math.Min(rest + 1, finest);
            else if (mean > time * Patient) finest = rest = Math.Max(rest - 1, 0);
        }
        else if (mean > time)
        {
            if (tried) patience = Math.Min(patience * 2, Most);
            if (!Try(step - (mean > time * 1.5f ? 2 : 1))) Try(step - 1);
            tried = false;
        }
        else if (Input.Captured && ++good >= patience && step + 1 < steps.Length && steps[step + 1].Level == steps[step].Level) tried = Try(step + 1);
    }

    float Wanted
    {
        get
        {
            var most = App.TargetFrameRate > 0 ? App.TargetFrameRate : Smooth;
            if (display() is var rate and > 0) most = MathF.Min(most, rate);
            return MathF.Min(most, !Input.Captured ? Menu : steps[step].Level == 0 || software ? Enough : Smooth);
        }
    }

    /// <summary>False where there is no such step, or where the player has chosen another level.</summary>
    bool Try(int next)
    {
        if (next < 0 || next >= steps.Length) return false;
        Quality.Allow(steps[next].Level);
        if (Quality.Level != steps[next].Level) return false;
        (step, good) = (next, 0);
        return true;
    }
}
