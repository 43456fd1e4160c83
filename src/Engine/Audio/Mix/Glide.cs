namespace Brindle.Audio;

/// <summary>A loudness on its way to another. A jump would click.</summary>
struct Glide
{
    const float Seconds = .01f;

    float now, step;

    public readonly bool Silent => now == 0 && step == 0;

    /// <summary>Once per block.</summary>
    public void Aim(float goal, bool at = false)
    {
        if (at || MathF.Abs(goal - now) < 1e-3f) now = goal;
        step = (goal - now) / (Seconds * Clip.Rate);
    }

    public float Next() => now += step;
}
