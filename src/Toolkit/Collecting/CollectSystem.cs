namespace Brindle.Toolkit;

/// <summary>Lets what a level has earned burst out of one thing and fly to another, while the total runs up. Both may stand on a screen or in the world.</summary>
public sealed class CollectSystem : Component
{
    public Template<Flight> ImagePrefab;
    public SceneObject StartPoint, TargetPoint;

    /// <summary>So many icons fly at most.</summary>
    public int MaxPoolSize = 20;

    /// <summary>How far they burst, in units.</summary>
    public float Radius = 50;

    /// <summary>What is earned, and what it is added to: at once, whatever is still in the air.</summary>
    public BWKIntVariables LevelScore, TotalScore;
    public Text? ScoreText, ScoreText2;

    public void MoveStartActivate()
    {
        var (before, earned) = (TotalScore.Value, LevelScore.Value);
        TotalScore.IncreaseValue(earned);
        Tween(() => before, UpdateScore, before + earned, 1).After(1).With(Ease.Linear);
        if (earned <= 0) return;
        var flight = ImagePrefab.Between(new(Camera.Seen(StartPoint), 0), TargetPoint, parent: Object);
        (flight.Count, flight.Reach) = (Math.Min(earned, MaxPoolSize), Radius);
        flight.Play();
    }

    public void UpdateScore(int value)
    {
        ScoreText?.Value = $"{value}";
        ScoreText2?.Value = $"{value}";
    }
}
