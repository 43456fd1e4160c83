namespace Brindle.Audio;

/// <summary>Keeps the sum of everything below the ceiling without bending it: it looks a block ahead and turns down in time.</summary>
sealed class Limiter
{
    const float Ceiling = .8f;                           // between samples it may rise by 2 dB
    const float Recover = .15f;                         // seconds until it is back

    float[] left = new float[Desk.Block], right = new float[Desk.Block];
    float now = 1, own = 1;                             // how far the block that waits lets it be turned up

    /// <summary>Takes a block and gives the one before.</summary>
    public void Run(ref float[] nextLeft, ref float[] nextRight)
    {
        var coming = MathF.Min(1, Ceiling / MathF.Max(1e-6f, MathF.Max(Level.Peak(nextLeft), Level.Peak(nextRight))));
        var goal = MathF.Min(MathF.Min(own, coming), now + Desk.Block / (Recover * Clip.Rate));
        var step = (goal - now) / Desk.Block;
        for (var i = 0; i < Desk.Block; i++)
        {
            now += step;
            left[i] *= now;
            right[i] *= now;
        }
        (now, own) = (goal, coming);
        (left, nextLeft, right, nextRight) = (nextLeft, left, nextRight, right);
    }
}
