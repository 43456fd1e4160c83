namespace Brindle.Audio;

/// <summary>Which frequencies a stretch of sound holds.</summary>
static class Spectrum
{
    const int Size = 4096;
    static readonly Fourier fourier = new(Size);

    /// <summary>The middle of its energy: high is bright, low is dull.</summary>
    public static float Centre(ReadOnlySpan<float> sound)
    {
        var (real, imaginary, length) = (new float[Size], new float[Size], Math.Min(Size, sound.Length));
        for (var i = 0; i < length; i++) real[i] = sound[i] * (.5f - .5f * MathF.Cos(MathF.Tau * (i + .5f) / length));
        fourier.Run(real, imaginary);
        var (sum, weighted) = (1e-12, 0.0);
        for (var i = 1; i < Size / 2; i++)
        {
            var energy = real[i] * real[i] + imaginary[i] * imaginary[i];
            sum += energy;
            weighted += energy * i * Clip.Rate / Size;
        }
        return (float)(weighted / sum);
    }
}
