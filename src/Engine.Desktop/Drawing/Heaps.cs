/*
 * Builds a texture of 128 by 128 texels with rounded heaps in three sizes. Make puts one random
 * top into each cell of a grid, raises a dome over it, and adds up grids of 5, 11 and 23 cells.
 * The sum is stretched to 0 to 1 before slopes are taken, since they need the finished neighbours.
 * Cells and neighbours wrap, so the edges meet.
 */
namespace Brindle.Desktop;

/// <summary>Smoke and fire roll in heaps, with smaller heaps on each: how they slope to the right and up, and how high they are.</summary>
static class Heaps
{
    public static readonly Pattern Pattern = new("heaps", 5, Side, false, Make);

    const int Side = 128;

    static byte[] Make()
    {
        // Whole waves bring the sine back to its start after Side texels, or the bent edges would
        // not meet.
        static float Bend(int place, int waves) => 1.6f * MathF.Sin(place * waves * MathF.Tau / Side + waves);
        var random = new Random(3);
        var all = new float[Side * Side];
        foreach (var (across, share) in (ReadOnlySpan<(int, float)>)[(5, .58f), (11, .28f), (23, .14f)])
        {
            var tops = new Vector2[across * across];
            foreach (ref var top in tops.AsSpan()) top = new(random.NextSingle(), random.NextSingle());
            Parallel.For(0, Side, row =>
            {
                for (var column = 0; column < Side; column++)
                {
                    var at = new Vector2(column + Bend(row, 3) + Bend(column + row, 5), row + Bend(column, 2) + Bend(row - column, 4)) * across / Side;       // or they would be round like balls
                    // A cell's own top is at most the square root of 2 away, so a squared distance
                    // of 2 is a sufficient start.
                    var (i, j, nearest) = ((int)MathF.Floor(at.X), (int)MathF.Floor(at.Y), 2f);
                    for (var y = j - 1; y <= j + 1; y++)
                        for (var x = i - 1; x <= i + 1; x++)
                            nearest = MathF.Min(nearest, Vector2.DistanceSquared(at, new Vector2(x, y) + tops[(y + across) % across * across + (x + across) % across]));
                    // A dome: 1 at its top, and 0 from a squared distance of about 1.11.
                    all[row * Side + column] += MathF.Sqrt(MathF.Max(1 - nearest * .9f, 0)) * share;
                }
            });
        }
        var (lowest, highest) = (all.Min(), all.Max());
        for (var i = 0; i < all.Length; i++) all[i] = (all[i] - lowest) / (highest - lowest);
        var pixels = new byte[Side * Side * 4];
        for (var i = 0; i < all.Length; i++)
        {
            var (row, column) = (i / Side, i % Side);
            float High(int x, int y) => all[(row + y + Side) % Side * Side + (column + x + Side) % Side];
            // Half means level. A fall of .25 between the left and right neighbours gives .5 + .5
            // = 1, the steepest that fits.
            foreach (var (part, value) in (ReadOnlySpan<(int, float)>)[(0, .5f + (High(-1, 0) - High(1, 0)) * 2), (1, .5f + (High(0, -1) - High(0, 1)) * 2), (2, all[i])])
                pixels[i * 4 + part] = (byte)Math.Clamp(value * 255, 0, 255);
        }
        return pixels;
    }
}
