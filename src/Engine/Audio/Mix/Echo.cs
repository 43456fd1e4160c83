/*
 * Convolves a running sound with a reply in the frequency domain, by overlap-save. Run gathers
 * samples in the upper half of `heard` while it hands out the upper halves of `left` and `right`.
 * After every 512 samples Next transforms `heard`, lets Multiply sum its products with the reply's
 * parts, and turns the sum back into the next answer.
 */
using System.Runtime.InteropServices;
namespace Brindle.Audio;

/// <summary>Gives a running sound the answer of a place. Whatever sounds there shares one tail, as in the world.</summary>
sealed class Echo(Reply reply)
{
    const int Part = Reply.Part, Size = Reply.Size;

    readonly float[][] real = Lines(reply.Parts), imaginary = Lines(reply.Parts);     // spectra of what was heard last, newest at `newest`
    readonly float[] heard = new float[Size], left = new float[Size], right = new float[Size];
    int newest, at, quiet = reply.Parts + 1;

    /// <summary>Whether everything has died away.</summary>
    public bool Silent => quiet > reply.Parts;

    /// <summary>Adds the answer to both ears. It comes a <see cref="Reply.Part"/> late, which is less than the way to any wall.</summary>
    public void Run(ReadOnlySpan<float> sound, Span<float> toLeft, Span<float> toRight)
    {
        while (sound.Length > 0)
        {
            var count = Math.Min(sound.Length, Part - at);
            sound[..count].CopyTo(heard.AsSpan(Part + at));
            Level.Add(toLeft[..count], left.AsSpan(Part + at, count));
            Level.Add(toRight[..count], right.AsSpan(Part + at, count));
            sound = sound[count..];
            toLeft = toLeft[count..];
            toRight = toRight[count..];
            at += count;
            if (at < Part) continue;
            at = 0;
            Next();
        }
    }

    void Next()
    {
        // Only after reply.Parts quiet calls does every line hold a quiet spectrum; from then on
        // the work can be skipped without old sound coming back later.
        quiet = Level.Peak(heard) > 1e-6f ? 0 : quiet + 1;
        left.AsSpan().Clear();
        right.AsSpan().Clear();
        if (!Silent)
        {
            // Runs backwards, so that newest + part was heard `part` calls ago: with 3 parts, 0
            // becomes 2, and (2 + 1) % 3 is the one before.
            newest = (newest + reply.Parts - 1) % reply.Parts;
            heard.CopyTo(real[newest], 0);
            imaginary[newest].AsSpan().Clear();
            Reply.Fourier.Run(real[newest], imaginary[newest]);
            for (var part = 0; part < reply.Parts; part++)
                Multiply(real[(newest + part) % reply.Parts], imaginary[(newest + part) % reply.Parts], reply.Real[part], reply.Imaginary[part]);
            // Swapped, it is the inverse; as `heard` is real, the left ear comes out in `left` and
            // the right in `right`.
            Reply.Fourier.Run(right, left);
            Level.Scale(left, 1f / Size);
            Level.Scale(right, 1f / Size);
        }
        // Becomes the past half of the next transform. The wrap-around falls on that half, so Run
        // reads only the upper ones.
        heard.AsSpan(Part).CopyTo(heard);
    }

    void Multiply(float[] a, float[] b, float[] c, float[] d)
    {
        Span<Vector<float>> sumReal = Vectors(left), sumImaginary = Vectors(right);
        Span<Vector<float>> ar = Vectors(a), ai = Vectors(b), br = Vectors(c), bi = Vectors(d);
        for (var i = 0; i < sumReal.Length; i++)
        {
            sumReal[i] = Vector.FusedMultiplyAdd(ar[i], br[i], Vector.FusedMultiplyAdd(-ai[i], bi[i], sumReal[i]));
            sumImaginary[i] = Vector.FusedMultiplyAdd(ar[i], bi[i], Vector.FusedMultiplyAdd(ai[i], br[i], sumImaginary[i]));
        }
    }

    static Span<Vector<float>> Vectors(float[] line) => MemoryMarshal.Cast<float, Vector<float>>(line.AsSpan());

    static float[][] Lines(int count) => [.. Enumerable.Range(0, count).Select(_ => new float[Size])];
}
