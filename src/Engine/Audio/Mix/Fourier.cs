namespace Brindle.Audio;

/// <summary>The fast Fourier transform of complex signals of one length, a power of two.</summary>
sealed class Fourier
{
    readonly int[] order;                               // each place's number with its bits reversed
    readonly float[] cosine, sine;

    public Fourier(int size)
    {
        order = new int[size];
        for (var i = 1; i < size; i++) order[i] = order[i / 2] / 2 + i % 2 * size / 2;
        cosine = [.. Enumerable.Range(0, size / 2).Select(i => (float)Math.Cos(Math.Tau * i / size))];
        sine = [.. Enumerable.Range(0, size / 2).Select(i => (float)-Math.Sin(Math.Tau * i / size))];
    }

    /// <summary>With its two parts swapped it is the inverse, but for a factor of the length.</summary>
    public void Run(Span<float> real, Span<float> imaginary)
    {
        for (var i = 0; i < order.Length; i++)
            if (order[i] is var j && i < j)
            {
                (real[i], real[j]) = (real[j], real[i]);
                (imaginary[i], imaginary[j]) = (imaginary[j], imaginary[i]);
            }
        for (int half = 1, stride = order.Length / 2; stride > 0; half *= 2, stride /= 2)
            for (var start = 0; start < order.Length; start += half * 2)
                for (var k = 0; k < half; k++)
                {
                    var (a, b, c, s) = (start + k, start + k + half, cosine[k * stride], sine[k * stride]);
                    var (x, y) = (real[b] * c - imaginary[b] * s, real[b] * s + imaginary[b] * c);
                    (real[b], imaginary[b]) = (real[a] - x, imaginary[a] - y);
                    (real[a], imaginary[a]) = (real[a] + x, imaginary[a] + y);
                }
    }
}
