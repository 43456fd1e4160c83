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
        var (samples, channels, frames) = (clip.Samples, clip.Channels, clip.Frames);
        for (var i = 0; i < Block; i++, at += rate)
        {
            if (loop && at >= frames) at -= frames;
            var (whole, part) = ((int)at, (float)(at - (int)at));
            left[i] = Between(samples, channels, 0, frames, whole, part);
            right[i] = channels == 1 ? left[i] : Between(samples, channels, 1, frames, whole, part);
        }
        return loop || at < frames;
    }

    /// <summary>A smooth line through the two samples around and their neighbours.</summary>
    float Between(short[] samples, int channels, int channel, int frames, int whole, float part)
    {
        float At(int frame)
        {
            if (frame >= frames) frame = loop ? frame - frames : frames;
            else if (frame < 0) frame = loop ? frame + frames : frames;
            return frame < frames ? samples[frame * channels + channel] / (float)short.MaxValue : 0;
        }
        var b = At(whole);
        if (part == 0) return b;
        var (a, c, d) = (At(whole - 1), At(whole + 1), At(whole + 2));
        return b + .5f * part * (c - a + part * (2 * a - 5 * b + 4 * c - d + part * (3 * (b - c) + d - a)));
    }
}
