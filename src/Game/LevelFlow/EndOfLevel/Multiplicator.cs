namespace Brindle.Game;

/// <summary>A needle runs over a bar of fields. Where the player stops it, so many times the level pays, for a video.</summary>
public sealed class Multiplicator : Component
{
    /// <summary>From the outer fields to the middle one, which is the last.</summary>
    public int[] Multiplier_Numbers = [2, 3, 4, 10];

    /// <summary>What stands on the fields, from one end to the other.</summary>
    public Text[] Labels;
    public Place? _LinearAnimArrow;

    /// <summary>In place of a straight bar, a round one with a hand that turns so far to either side.</summary>
    public bool CircularBar;
    public SceneObject? _CircularAnimArrow;
    public float CircularReach = 20;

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

    /// <summary>What it pays for good.</summary>
    public EventList<int> GetFinalScoreCalculatedWithMultiplier;

    Tween? needle;
    int under, chosen;                                  // the field under the needle, and what it was stopped at
    int levelScore;
    bool stopped;

    public int Multiply => Multiplier_Numbers[Math.Min(under, Labels.Length - 1 - under)];

    public void SetCurrentLevelScore(int score) => levelScore = score;

    protected override void OnEnabled()
    {
        _CircularAnimArrow?.Active = CircularBar;
        _LinearAnimArrow?.Object.Active = !CircularBar;
        OnInitialize();
        Restart();
    }

    /// <summary>The numbers may have come from outside.</summary>
    public void OnInitialize()
    {
        var now = under;
        for (under = 0; under < Labels.Length; under++) Labels[under].Value = $"x{Multiply}";
        under = now;
    }

    protected override void OnDisabled() => needle?.Kill();

    void Restart()
    {
        ResetValues();
        needle = Tween(() => 0f, Point, 1, Sweep).From(0).With(Ease.SineInOut).Repeat(0, Loops.BackAndForth).InRealTime();
    }

    /// <summary>As before it ran.</summary>
    public void ResetValues()
    {
        needle?.Kill();
        (stopped, under) = (false, -1);
        Point(0);
    }

    void Point(float share)
    {
        _LinearAnimArrow?.At = new((share - .5f) * Get<Place>()!.Size.X, 0);
        _CircularAnimArrow?.LocalRotation = Angles.Turn(new Vector3(0, 0, CircularReach * (1 - 2 * share)));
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
    public void SuccessRewardedVideos() => SuccessRewardedVideos(true);

    /// <summary>Without a video it pays once.</summary>
    public void SuccessRewardedVideos(bool success)
    {
        var times = success ? chosen : 1;
        GetMultiplierFinalResult.Raise(times);
        GetFinalScoreCalculatedWithMultiplier.Raise(times * levelScore);
    }
}
