namespace Brindle.Toolkit;

/// <summary>Lets icons fly to a counter on the screen, which runs up when the first one arrives.</summary>
public sealed class CollectSystem : Component
{
    public Template<Flight> ImagePrefab;
    public SceneObject TargetPoint;

    /// <summary>So many icons fly at most.</summary>
    public int MaxPoolSize = 20;

    /// <summary>Gets what is collected at once, whatever is still in the air.</summary>
    public BWKIntVariables? TotalScore;

    /// <summary>How many fly one after the other, and seconds between them.</summary>
    public int SpawnNumber = 10;
    public float DelaySpawn = .3f;
    public NumberAnimator? ScoreText;
    public EventList CoinArrivePoint;

    /// <summary>From something in the world.</summary>
    public void SpawnInPoint(SceneObject start, int amount = 1)
    {
        var seen = Camera.Main?.ToCanvas(start.Position) ?? default;
        Fly(seen.Z > 0 ? seen with { Z = 0 } : default, amount);
    }

    /// <summary>From something on a screen.</summary>
    public void SpawnInPointFromUI(SceneObject start, int amount = 1) => Fly(start.Position, amount);

    public void SetSpawnNumber(int value) => SpawnNumber = value;

    /// <summary>From something on a screen, one by one.</summary>
    public void SpawnWithNumber(SceneObject start) => Run(OneByOne(start));

    IEnumerator<Wait> OneByOne(SceneObject start)
    {
        for (var i = 0; i < SpawnNumber; i++)
        {
            SpawnInPointFromUI(start);
            yield return Wait.RealSeconds(DelaySpawn);
        }
    }

    void Fly(Vector3 from, int amount)
    {
        if (amount <= 0) return;
        TotalScore?.IncreaseValue(amount);
        var flight = ImagePrefab.Between(from, TargetPoint, parent: Object);
        flight.Count = Math.Min(amount, MaxPoolSize);
        flight.OnFirst += () =>
        {
            if (TotalScore != null) ScoreText?.UpdateValue(TotalScore.Value);
            CoinArrivePoint.Raise();
        };
        flight.Play();
    }
}

public static class Flights
{
    const float Spare = 2;                              // seconds for whatever its last icon sets going

    /// <summary>Makes a flight that is ready to play and goes by itself.</summary>
    public static Flight Between(this Template<Flight> template, Vector3 from, SceneObject to, SceneObject parent)
    {
        var flight = template.Make(parent: parent);
        flight.Object.Position = from;
        flight.Target = to;
        flight.Object.Destroy(after: flight.Seconds + Spare);
        return flight;
    }
}
