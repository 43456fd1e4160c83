/*
 * Filters sound sample by sample, with a and b as its memory from one to the next. Tune must come
 * before the first Next, since g and scale are 0 until then; Run does both for a whole array.
 */
namespace Brindle.Audio;

enum Pass { Low, High, Band }

/// <summary>A filter of two poles whose frequency may move while it runs.</summary>
struct Filter(Pass pass, float q = .7f)
{
    const int Hold = 16;                                // samples between two looks at the frequency
    float a, b, g, k, scale;

    public void Tune(float frequency)
    {
        // Kept from 10 to 21600 Hz, because the tangent runs off to infinity at half the rate.
        g = MathF.Tan(MathF.PI * Math.Clamp(frequency, 10, Clip.Rate * .45f) / Clip.Rate);
        k = 1 / q;
        scale = 1 / (1 + g * (g + k));
    }

    public float Next(float x)
    {
        var band = scale * (a + g * (x - b));
        var low = b + g * band;
        a = 2 * band - a;
        b = 2 * low - b;
        return pass switch { Pass.Low => low, Pass.Band => k * band, _ => x - k * band - low };
    }

    public static void Run(Pass pass, float q, float[] sound, float[] frequency)
    {
        var filter = new Filter(pass, q);
        for (var i = 0; i < sound.Length; i++)
        {
            if (i % Hold == 0) filter.Tune(frequency[i]);
            sound[i] = filter.Next(sound[i]);
        }
    }
}
