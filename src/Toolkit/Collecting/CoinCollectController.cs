namespace Brindle.Toolkit;

/// <summary>Lets coins fly to a counter on the screen, one by one, as long as some are left.</summary>
public sealed class CoinCollectController : Component
{
    public Template<CoinMove> Image;
    public SceneObject TargetPoint;

    /// <summary>How many fly after each other, and seconds between them, also while the game stands still.</summary>
    public int SpawnNumber = 10;
    public float DelaySpawn = .3f;

    /// <summary>How many there are to fly at the same time, and seconds until they are made.</summary>
    public int SpawnPoolNumber = 10;
    public float PoolSpawnTime = 2;
    public BWKScoreUpdater? _scoreUpdater;

    /// <summary>Raised for each coin that arrives, also for those of others.</summary>
    public EventList CoinArrivePoint;

    readonly List<CoinMove> SpawnedImage = [];

    protected override void OnEnabled() => Listen(CoinMove.OnCompleted, CoinArriveFunc);
    protected override void OnStarted() => Call(SpawnCoinsAfter10Second, after: PoolSpawnTime);

    public void SpawnCoinsAfter10Second()
    {
        for (var i = 0; i < SpawnPoolNumber; i++)
        {
            var coin = Image.Make(parent: Object);
            coin.Object.Active = false;
            SpawnedImage.Add(coin);
        }
    }

    /// <summary>From something in the world.</summary>
    public void SpawnInPoint(SceneObject start) => Spawn(start, onScreen: false);

    /// <summary>From something on a screen.</summary>
    public void SpawnInPointFromUI(SceneObject start) => Spawn(start, onScreen: true);

    void Spawn(SceneObject start, bool onScreen)
    {
        if (SpawnedImage.Find(coin => !coin.Object.Active) is not { } coin) return;
        (coin.StartFromUI, coin.StartPosition, coin.TargetMovePosition) = (onScreen, start, TargetPoint);
        coin.MoveObject();
        coin.Object.Active = true;
    }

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

    public void SetSpawnNumber(int value) => SpawnNumber = value;

    public void CoinArriveFunc()
    {
        CoinArrivePoint.Raise();
        _scoreUpdater?.UpdateText();
    }
}
