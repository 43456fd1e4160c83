namespace Brindle.Desktop;

/// <summary>
/// Finds out how much the machine can draw: it begins with everything and leaves out more as long as frames take too long.
/// At the lowest level, where the processor often draws alone, the picture becomes as sharp as there is time for.
/// </summary>
sealed class QualityChooser
{
    const int Frames = 45;                                      // that one judgement takes
    const float Slow = 1 / 42f, Slowest = 1 / 33f, Quick = 1 / 44f, Hitch = .25f;           // seconds

    static readonly float[] scales = [.5f, .58f, .66f, .75f];

    int level = Messages.IsSoftware ? 0 : 2, frames;
    int scale = 2, wait, patience = 1;                          // judgements before a sharper picture is tried
    float seconds;

    /// <summary>Of the lowest level's picture, which is then stretched to the window.</summary>
    public float Scale => scales[scale];

    /// <param name="busy">Whether something else takes time now, as while a scene is being put together.</param>
    public void Measure(bool busy)
    {
        Quality.Allow(level);
        if (busy || Time.RealDelta > Hitch)
        {
            (frames, seconds) = (0, 0);
            return;
        }
        seconds += Time.RealDelta;
        if (++frames < Frames) return;
        var mean = seconds / frames;
        (frames, seconds) = (0, 0);
        if (Quality.Level > 0) level -= mean > Slow && level > 0 ? 1 : 0;
        else if (mean > Slowest && scale > 0)
        {
            scale--;
            wait = patience *= 2;
        }
        else if (mean < Quick && scale < scales.Length - 1 && --wait < 0) scale++;
    }
}
