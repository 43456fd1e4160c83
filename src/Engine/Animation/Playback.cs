/*
 * Step moves the layer on by one frame: it takes the first way that is open, advances the fade and
 * the weight, samples the state's clips into now, blends that with before and lays the result over
 * the caller's pose. The weight says how much the whole layer counts, the fade how far the new
 * state has replaced the old. Play and Change start a fade from outside, which the following steps
 * carry out.
 */
namespace Brindle;

/// <summary>One layer of an animator as it plays: the state it is in, and what is left of the state before.</summary>
sealed partial class Playback
{
    readonly Animator animator;
    readonly AnimatorLayer layer;
    readonly Pose now, next, third, before;
    Clip[][] clips;
    int state;
    float fade = 1, fadeSeconds, weight;

    public AnimatorState State => layer.All[state];
    public bool Moves(int control) => clips[state].Length > 0 && !adds && (layer.Mask >> control & 1) != 0;

    /// <summary>The share of its clip that has been played.</summary>
    public float Progress => time;

    public Playback(Animator animator, AnimatorLayer layer, Clip[][] clips, int count)
    {
        (this.animator, this.layer, this.clips) = (animator, layer, clips);
        (now, next, third, before) = (new(count), new(count), new(count), new(count));
        if (clips[0].Length > 0)
        {
            clips[0][0].Sample(0, now);
            weight = 1;
        }
        // Just below 0, so that a call at time 0 is still ahead and gets made.
        heard = -Slack;
    }

    /// <summary>Goes over to the clips of another set.</summary>
    public void Change(Clip[][] other, float seconds)
    {
        // The state's index and time are kept, so the other set must list its clips in the same
        // order of states.
        clips = other;
        Fade(seconds);
    }

    public bool Play(string name, float seconds)
    {
        if (layer.Find(name) is not (>= 0 and var found)) return false;
        Enter(found, seconds, 0);
        return true;
    }

    /// <summary>
    /// Seconds until the clip calls that operation, or its whole length if it doesn't, at the
    /// state's speed: a call at 0.6 with speed 2 gives 0.3. Without such a state or clip it is 0.
    /// </summary>
    public float SecondsOf(string name, string? until) =>
        layer.Find(name) is >= 0 and var found && clips[found] is [var clip, ..] ? (Array.Find(clip.Calls, call => call.Operation == until)?.Time ?? clip.Length) / layer.All[found].Speed : 0;

    public void Step(float seconds, float[] values, Pose pose)
    {
        foreach (var way in layer.Ways)
            if (Open(way, values))
            {
                Enter(way.To, way.Seconds, layer.All[way.To].OffsetNumber is >= 0 and var offset ? values[offset] : 0);
                break;
            }

        // A fade of 0.2 seconds moves by 0.25 in a frame of 0.05; one of 0 seconds is over at
        // once.
        var change = fadeSeconds > 0 ? seconds / fadeSeconds : 1;
        fade = MathF.Min(1, fade + change);
        // A state without clips lets the layer sink away, while now keeps its last pose.
        if (clips[state].Length == 0) weight = MathF.Max(0, weight - change);
        else
        {
            weight = MathF.Min(1, weight + change);
            Play(seconds, values);
            if (fade < 1) Blend();
        }
        if (weight == 0) return;
        if (adds) pose.Add(now, weight, layer.Mask); else pose.Mix(now, Ease(weight), layer.Mask);
    }

    /// <summary>From the last pose of the state before, which may itself have been on the way from another.</summary>
    void Blend()
    {
        // Now is both source and target, so the new clip's pose is put aside in next first. Play
        // has finished with next by then.
        next.Take(now);
        now.Take(before);
        now.Mix(next, Ease(fade));
        if (!adds && !animator.Playing!.Clips.MovesParts) Figure.StepOver(before, next, now, Ease(fade));
    }

    static float Ease(float t) => t * t * (3 - 2 * t);

    bool Open(AnimatorWay way, float[] values)
    {
        // A way without From starts from any state but one marked Last.
        if (way.From == null ? State.Last : Array.IndexOf(way.From, state) < 0) return false;
        if (way.AtEnd && !ended) return false;
        var (controller, used) = (animator.Playing!, false);
        foreach (var (_, compare, wanted, parameter) in way.If)
        {
            var value = values[parameter];
            var met = compare switch { '+' => value != 0, '-' => value == 0, '<' => value < wanted, '>' => value > wanted, _ => value == wanted };
            if (!met) return false;
            used |= controller.IsTrigger(parameter);
        }
        // Without a trigger, a way into the present state would restart it each frame its
        // conditions hold.
        if (way.To == state && !used) return false;
        // Triggers are used up only once the way is sure to be taken; one that fails leaves them
        // set for others.
        if (used)
            foreach (var condition in way.If)
                if (controller.IsTrigger(condition.Parameter)) values[condition.Parameter] = 0;
        return true;
    }

    void Enter(int to, float seconds, float start)
    {
        var left = State;
        (state, time, heard, ended) = (to, start, start - Slack, false);
        Fade(seconds);
        animator.Went(this, left);
    }

    void Fade(float seconds)
    {
        fadeSeconds = seconds;
        // The pose as last shown, even halfway through a fade, so that an interrupted change
        // doesn't jump. At weight 0 nothing was showing, so there is nothing to fade from.
        before.Take(now);
        fade = weight > 0 && seconds > 0 ? 0 : 1;
    }
}
