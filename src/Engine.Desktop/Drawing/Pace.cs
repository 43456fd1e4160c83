namespace Brindle.Desktop;

/// <summary>Finds the level of quality at which the machine keeps up: it begins high and goes down as long as frames take too long.</summary>
sealed class Pace
{
    const int Frames = 45;                                      // that one judgement takes
    const float Slow = 1 / 42f, Hitch = .25f;                   // seconds

    int level = Messages.IsSoftware ? 0 : 2, frames;
    float seconds;

    public void Measure()
    {
        Quality.Allow(level);
        if (level == 0 || Time.RealDelta > Hitch) return;
        seconds += Time.RealDelta;
        if (++frames < Frames) return;
        if (seconds / frames > Slow) level--;
        (frames, seconds) = (0, 0);
    }
}
