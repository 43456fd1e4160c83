namespace Brindle.Audio;

/// <summary>Plays a clip, once or round and round.</summary>
sealed class EffectVoice(Task<Clip?> making, bool loop, MixerGroup group) : Voice(group)
{
    const float Patience = .25f;                        // seconds; a shot that comes later than that is better left out

    double at;
    float waited;

    protected override bool Read(float rate)
    {
        if (!making.IsCompleted)
        {
            left.AsSpan().Clear();
            right.AsSpan().Clear();
            return loop || (waited += (float)Block / Clip.Rate) < Patience;
        }
        if (making.Result is not { } clip) return false;
        for (var i = 0; i < Block; i++, at += rate)
        {
            if (loop && at >= clip.Frames) at -= clip.Frames;
            var (whole, part) = ((int)at, (float)(at - (int)at));
            left[i] = Between(clip, 0, whole, part);
            right[i] = clip.Channels == 1 ? left[i] : Between(clip, 1, whole, part);
        }
        return loop || at < clip.Frames;
    }

    /// <summary>A smooth line through the two samples around and their neighbours.</summary>
    float Between(Clip clip, int ear, int whole, float part)
    {
        float a, b, c, d;
        if (whole > 0 && whole < clip.Frames - 2)
        {
            var (samples, step, first) = (clip.Samples, clip.Channels, (whole - 1) * clip.Channels + ear);
            (a, b, c, d) = (samples[first], samples[first + step], samples[first + 2 * step], samples[first + 3 * step]);
        }
        else (a, b, c, d) = (At(clip, ear, whole - 1), At(clip, ear, whole), At(clip, ear, whole + 1), At(clip, ear, whole + 2));
        return (b + .5f * part * (c - a + part * (2 * a - 5 * b + 4 * c - d + part * (3 * (b - c) + d - a)))) / short.MaxValue;
    }

    /// <summary>Beyond its ends there is silence, or the loop's other end.</summary>
    float At(Clip clip, int ear, int frame)
    {
        if (loop) frame = (frame + clip.Frames) % clip.Frames;
        return frame >= 0 && frame < clip.Frames ? clip.Samples[frame * clip.Channels + ear] : 0;
    }
}
