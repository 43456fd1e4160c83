namespace Brindle.Game;

/// <summary>A needle runs over a bar of fields. Where the player stops it, so many times the level pays, for a video.</summary>
public sealed partial class Multiplicator : Component
{
    /// <summary>From the outer fields to the middle one, which is the last.</summary>
    public int[] Multiplier_Numbers = [2, 3, 4, 10];

    /// <summary>Until the video is asked for.</summary>
    public float AdStartDelay = .5f;

    /// <summary>The needle runs again if nothing came of it.</summary>
    public float Patience = 2.5f;

    /// <summary>What the needle was stopped at, and what the level pays at this moment.</summary>
    public Text? MultplyText, NewScoreText;
    public EventList StopButtonPressed, AdStartEvent;
    public EventList<int> CalculatedScoreChanged;

    /// <summary>How many times as much the level pays for good, and how much that is.</summary>
    public EventList<int> GetMultiplierFinalResult, GetFinalScoreCalculatedWithMultiplier;

    static readonly int[] Usual = [1, 2, 3, 10];        // where too few numbers are given

    Tween? needle;
    int chosen;

    public int CurrentLevelScore { get; private set; }
    public int CalculatedNewFinalScore { get; private set; }
    public int Multiply { get; private set; }
    public bool StopNow { get; private set; }

    public void SetCurrentLevelScore(int levelScore) => CurrentLevelScore = levelScore;

    protected override void OnEnabled()
    {
        _CircularAnimArrow?.Active = CircularBar;
        _LinearAnimArrow?.Object.Active = !CircularBar;
        OnInitialize();
        Restart();
    }

    protected override void OnDisabled() => needle?.Kill();

    void Restart()
    {
        needle?.Kill();
        ResetValues();
        needle = Tween(() => 0f, Point, 1, Sweep).From(0).With(Ease.SineInOut).Repeat(0, Loops.BackAndForth).InRealTime();
    }

    /// <summary>The needle counts again.</summary>
    public void ResetValues()
    {
        StopNow = false;
        SetTextSize(-1);
        MultplyText?.Object.Active = false;
    }

    public void ShowCalculatedScore()
    {
        if (CurrentLevelScore <= 0) return;
        CalculatedNewFinalScore = CurrentLevelScore * Multiply;
        NewScoreText?.Value = $"{CalculatedNewFinalScore}";
        CalculatedScoreChanged.Raise(CalculatedNewFinalScore);
    }

    public void StopMultiplier()
    {
        if (StopNow) return;
        StopMultiplierAndCalculate();
        StopButtonPressed.Raise();
        Run(AskForVideo());
    }

    public void StopMultiplierAndCalculate()
    {
        (StopNow, chosen) = (true, Multiply);
        needle?.Kill();
        MultplyText?.Value = $"x{Multiply}";
        MultplyText?.Object.Active = true;
        LastText?.Object.ScaleTo(new(2), .5f).With(Ease.BackOut).InRealTime();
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
        GetFinalScoreMultiplyWithMultiplier(times);
    }

    public void GetFinalScoreMultiplyWithMultiplier(int multiplier) => GetFinalScoreCalculatedWithMultiplier.Raise(multiplier * CurrentLevelScore);
}
