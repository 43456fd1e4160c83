/*
 * Builds one texture of 512 by 512 texels, with a byte each for plaster, stone, wood and metal, in
 * that order. Make draws one square of random numbers, and Hills reads smooth hills out of it, as
 * many across and up as asked; each pattern is a weighted sum of such hills. The counts are whole
 * and positions wrap, so opposite edges meet.
 */
namespace Brindle.Desktop;

/// <summary>Patterns of plaster, stone, wood and metal, for what one looks at from nearby. They go on beyond their edges.</summary>
static class Grains
{
    public static readonly Pattern Pattern = new("grains", 4, Side, true, Make);

    public const float Repeat = 16;                             // metres, after which the widest stains begin anew
    const int Side = 512;                                       // for two metres

    static byte[] Make()
    {
        var noise = new float[Side * Side];
        var random = new Random(5);
        for (var i = 0; i < noise.Length; i++) noise[i] = random.NextSingle() - .5f;
        // Smooth noise with so many hills across and up.
        float Hills(float x, float y, int across, int up)
        {
            // Needs x and y from 0 to just below Side, which is why callers wrap what they have
            // bent. With 4 hills across, x = 192 gives u = 1.5, halfway between columns 1 and 2 of
            // the noise.
            var (u, v) = (x / Side * across, y / Side * up);
            var (i, j) = ((int)u, (int)v);
            var (s, t) = (u - i, v - j);
            (s, t) = (s * s * (3 - 2 * s), t * t * (3 - 2 * t));
            // The counts shift the first row, so 4 by 4 starts at row 192 and 9 by 9 at row 432.
            // After the last hill comes the first again.
            var (own, next, row, below) = ((across * 31 + up * 17) * Side, i + 1 == across ? 0 : i + 1, j * Side, j + 1 == up ? 0 : (j + 1) * Side);
            float At(int place) => noise[(own + place) & (Side * Side - 1)];
            return float.Lerp(float.Lerp(At(row + i), At(row + next), s), float.Lerp(At(below + i), At(below + next), s), t);
        }
        var pixels = new byte[Side * Side * 4];
        Parallel.For(0, Side, row =>
        {
            for (var column = 0; column < Side; column++)
            {
                var at = (row * Side + column) * 4;
                // Bent, or hills would stand in rows.
                var x = (column + 40 * Hills(column, row, 6, 5) + 14 * Hills(column, row, 17, 19) + Side) % Side;
                var y = (row + 40 * Hills(column, row, 5, 7) + 14 * Hills(column, row, 18, 16) + Side) % Side;
                var rough = Hills(x, y, 128, 128) + Hills(x, y, 256, 256);
                var clouds = Hills(x, y, 4, 4) + .6f * Hills(x, y, 9, 9) + .4f * Hills(x, y, 21, 21);
                var strokes = Hills(x, y, 12, 40) + Hills(x, y, 34, 15);                                       // of the trowel
                var plaster = .45f * clouds + .25f * strokes + .12f * rough;
                var stone = .25f * clouds + .3f * rough + (Hills(x, y, 170, 170) > .36f ? -.3f : 0);
                // Shifts rows by 6 texels at most, so that the grain wavers; few hills across and
                // many up draw it out into fibres.
                var ring = (row + 9 * Hills(column, row, 3, 5) + 3 * Hills(column, row, 9, 11) + Side) % Side;
                var wood = .5f * Hills(column, ring, 3, 60) + .4f * Hills(column, ring, 5, 150) + .25f * Hills(column, ring, 24, 256);
                var worn = Hills(x, y, 22, 22) + .7f * Hills(x, y, 60, 60) + .5f * clouds;
                var metal = .2f * clouds + .08f * rough + (worn > .62f ? -.5f : 0) + .12f * Hills(x, y, 90, 3);
                // Zero becomes 127; half above or below reaches the end of a byte, and what goes
                // beyond is cut off.
                foreach (var value in (ReadOnlySpan<float>)[plaster, stone, wood, metal]) pixels[at++] = (byte)Math.Clamp(127.5f + value * 255, 0, 255);
            }
        });
        return pixels;
    }
}
