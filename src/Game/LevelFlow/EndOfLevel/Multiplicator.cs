namespace Brindle.Game;

/// <summary>A needle runs over a bar of fields. Where the player stops it, so many times the level pays, for a video.</summary>
public sealed class Multiplicator : Component
{
    /// <summary>From the outer fields to the middle one, which is the last.</summary>
    public int[] Multiplier_Numbers = [2, 3, 4, 10];

    /// <summary>What stands on the fields, from one end to the other.</summary>
    public Text[] Labels;
    public Place _LinearAnimArrow;

    /// <summary>Seconds from one end to the other.</summary>
    public float Sweep = 1.1f;

    /// <summary>How large the label below the needle is beside the others.</summary>
    public float TextScaleValue = 1.35f;

    /// <summary>Until the video is asked for.</summary>
    public float AdStartDelay = .5f;

    /// <summary>The needle runs again if nothing came of it.</summary>
    public float Patience = 2.5f;
    public EventList StopButtonPressed, AdStartEvent;

    /// <summary>What the level pays at this moment, and how many times as much it pays for good.</summary>
    public EventList<int> CalculatedScoreChanged, GetMultiplierFinalResult;

    Tween? needle;
    int under, chosen;                                  // the field under the needle, and what it was stopped at
    int levelScore;
    bool stopped;

    public int Multiply => Multiplier_Numbers[Math.Min(under, Labels.Length - 1 - under)];

    public void SetCurrentLevelScore(int score) => levelScore = score;

    protected override void OnEnabled()
    {
        for (under = 0; under < Labels.Length; under++) Labels[under].Value = $"x{Multiply}";
        Restart();
    }

    protected override void OnDisabled() => needle?.Kill();

    void Restart()
    {
        var room = Get<Place>()!.Size.X;
        (stopped, under) = (false, -1);
        needle?.Kill();
        _LinearAnimArrow.At = new(-room / 2, 0);
        Point(0);
        needle = _LinearAnimArrow.GlideTo(new(room / 2, 0), Sweep).With(Ease.SineInOut).Repeat(0, Loops.BackAndForth).InRealTime().OnStep(() => Point(_LinearAnimArrow.At.X / room + .5f));
    }

    void Point(float share)
    {
        var now = Math.Clamp((int)(share * Labels.Length), 0, Labels.Length - 1);
        if (now == under) return;
        under = now;
        foreach (var (i, label) in Labels.Index()) label.Object.LocalScale = new(i == under ? TextScaleValue : 1);
        CalculatedScoreChanged.Raise(levelScore * Multiply);
    }

    public void StopMultiplier()
    {
        if (stopped) return;
        (stopped, chosen) = (true, Multiply);
        needle?.Kill();
        Labels[under].Object.PunchScale(new(.5f), .5f).InRealTime();
        StopButtonPressed.Raise();
        Run(AskForVideo());
    }

    IEnumerator<Wait> AskForVideo()
    {
        yield return Wait.RealSeconds(AdStartDelay);
        AdStartEvent.Raise();
        yield return Wait.RealSeconds(Patience);
        Restart();
    }

    /// <summary>The video was seen to its end, or a ticket paid for it.</summary>
    public void SuccessRewardedVideos() => GetMultiplierFinalResult.Raise(chosen);
}
