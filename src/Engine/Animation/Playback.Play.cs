namespace Brindle;

sealed partial class Playback
{
    const float Slack = 1e-4f;                          // sums of frame times are never exact

    float time, standing;                               // as a share of the clip's length; seconds, for a clip that stands still
    float heard;                                        // up to where the clip has called
    bool ended, adds;

    void Play(float seconds, float[] values)
    {
        var (own, playing) = (State, clips[state]);
        var value = own.ByNumber < 0 ? 0 : values[own.ByNumber];
        var (first, share) = own.Made.Length < 2 ? (0, 0) : Between(own.Made, value);
        var clip = playing[first * AnimatorState.Directions];
        var other = share > 0 ? playing[(first + 1) * AnimatorState.Directions] : clip;
        var pace = seconds * own.Speed * (own.SpeedNumber < 0 || values[own.SpeedNumber] == 0 ? 1 : values[own.SpeedNumber]);
        time += pace / (own.Made.Length < 2 ? clip.Length : Cycle(own, playing, first, share, value));
        standing += seconds;

        if (own.Made.Length > 0 && own.Made[first] == 0) clip.Sample(standing % clip.Length, now);
        else Sample(playing, first, now);
        if (share > 0)
        {
            Sample(playing, first + 1, next);
            now.Mix(next, share);
        }
        adds = clip.Adds;
        ended = !clip.Loop && time >= 1;

        Call(share < .5f ? clip : other, time);         // last, since what it calls may end all this
    }

    /// <summary>The clip of one speed at the present time, or what lies between two of its directions.</summary>
    void Sample(Clip[] playing, int number, Pose into)
    {
        var at = MathF.Min(time, playing[number * AnimatorState.Directions].Loop ? time % 1 : 1);
        var (one, two, share) = animator.Heading.Between;
        var (a, b) = (playing[number * AnimatorState.Directions + one], playing[number * AnimatorState.Directions + two]);
        a.Sample(at * a.Length, into);
        if (share == 0 || ReferenceEquals(a, b)) return;
        b.Sample(at * b.Length, third);
        into.Mix(third, share);
    }

    /// <summary>Calls what the clip passes on the way to a time. A loop may be passed several times in one frame.</summary>
    void Call(Clip clip, float to)
    {
        var (from, until) = (heard, to + Slack);
        time = clip.Loop ? to % 1 : MathF.Min(to, 1);
        heard = time + Slack;
        for (var round = 0; round <= until && (round == 0 || clip.Loop); round++)
            foreach (var call in clip.Calls)
                if (call.Time / clip.Length + round is var when && from < when && when <= until) animator.Call(call);
    }

    static (int First, float Share) Between(float[] made, float value)
    {
        var first = 0;
        while (first < made.Length - 2 && value > made[first + 1]) first++;
        return (first, Math.Clamp((value - made[first]) / (made[first + 1] - made[first]), 0, 1));
    }

    /// <summary>Clips mixed make a step of middling length. It takes the time that keeps the feet from sliding.</summary>
    float Cycle(AnimatorState own, Clip[] playing, int first, float share, float speed)
    {
        var step = float.Lerp(Stride(own, playing, first), Stride(own, playing, first + 1), share);
        return speed > 0 && step > 0 ? step / speed : playing[first * AnimatorState.Directions].Length;
    }

    float Stride(AnimatorState own, Clip[] playing, int number)
    {
        var (one, two, share) = animator.Heading.Between;
        var (a, b) = (playing[number * AnimatorState.Directions + one], playing[number * AnimatorState.Directions + two]);
        return own.Made[number] * float.Lerp(a.Length, b.Length, share);
    }
}
