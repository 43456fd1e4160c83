namespace Brindle.Audio;

/// <summary>What a space answers, ready for <see cref="Echo"/>: its answer to a click in both ears, in parts of equal length, each as a spectrum.</summary>
sealed class Reply
{
    public const int Part = 512, Size = Part * 2;
    public static readonly Fourier Fourier = new(Size);

    public readonly float[][] Real, Imaginary;

    public int Parts => Real.Length;

    /// <summary>The left ear is the real part and the right ear the imaginary one: one calculation serves both.</summary>
    public Reply(SoundSpace space)
    {
        var random = new Random(0);
        var (left, right) = (space.Click(random), space.Click(random));
        var parts = (Math.Max(left.Length, right.Length) + Part - 1) / Part;
        Real = [.. Enumerable.Range(0, parts).Select(part => Cut(left, part))];
        Imaginary = [.. Enumerable.Range(0, parts).Select(part => Cut(right, part))];
        for (var part = 0; part < parts; part++) Fourier.Run(Real[part], Imaginary[part]);
    }

    static float[] Cut(float[] line, int part)
    {
        var cut = new float[Size];
        line.AsSpan(Math.Min(line.Length, part * Part)..Math.Min(line.Length, (part + 1) * Part)).CopyTo(cut);
        return cut;
    }
}
