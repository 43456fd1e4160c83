using System.Text;
namespace Brindle.Audio;

/// <summary>
/// Draws a sound: its wave above, its frequencies below, from 40 Hz to 20 kHz, each octave as high as the next. ImageMagick turns the
/// files into others or puts many on one sheet: montage -label %t -tile 4x -geometry +4+4 out/sounds/shots/*.pgm sheet.png
/// </summary>
static class Picture
{
    const int Width = 400, Wave = 60, Height = 240, Size = 2048;
    const float Lowest = 40, Octaves = 9, Range = 80;   // dB
    static readonly Fourier fourier = new(Size);

    public static byte[] Of(Clip clip)
    {
        var sound = clip.Channel(0);
        var pixels = new byte[Width * (Wave + Height)];
        var hop = Math.Max(1f, (float)sound.Length / Width);
        for (var x = 0; x < Width; x++)
        {
            var at = (int)(x * hop);
            var peak = Level.Peak(sound.AsSpan(Math.Min(at, sound.Length)..Math.Min(sound.Length, at + (int)hop + 1)));
            for (var y = 0; y < Wave; y++)
                if (MathF.Abs(y - Wave / 2f) <= peak * Wave / 2) pixels[y * Width + x] = 255;
            var loud = Spectrum(sound, at);
            for (var y = 0; y < Height; y++)
            {
                var bin = Lowest * MathF.Pow(2, Octaves * (Height - 1 - y) / Height) * Size / Clip.Rate;
                pixels[(Wave + y) * Width + x] = (byte)Math.Clamp(255 * (1 + (loud[(int)bin] + (loud[(int)bin + 1] - loud[(int)bin]) * (bin % 1)) / Range), 0, 255);
            }
        }
        return [.. Encoding.ASCII.GetBytes($"P5 {Width} {Wave + Height} 255\n"), .. pixels];
    }

    /// <summary>In dB; a full sine is at 0.</summary>
    static float[] Spectrum(float[] sound, int middle)
    {
        float[] real = new float[Size], imaginary = new float[Size];
        for (var i = 0; i < Size; i++)
            if (middle + i - Size / 2 is var at && at >= 0 && at < sound.Length) real[i] = sound[at] * (.5f - .5f * MathF.Cos(MathF.Tau * (i + .5f) / Size));
        fourier.Run(real, imaginary);
        return [.. real.Zip(imaginary, (x, y) => Level.Decibels(4 * MathF.Sqrt(x * x + y * y) / Size))];
    }
}
