namespace Brindle.Game;

// Those who wait inside until it has stopped or crashed.
public sealed partial class EnemyVanController
{
    // ---- Who gets out, where, and behind what, by the same number
    /// <summary>When it has crashed; or when it stops at its track's end.</summary>
    public bool SpawnEnemies, spawnEnemiesAtEnd;
    public EnemySpawnerVehicle[] enemySpawnerVehicles = [];
    public SceneObject[] SpawnPoint = [], CoverPoints = [];

    /// <summary>The player has to deal with them where he gets out.</summary>
    public bool addEnemiesToDeadCheck;

    /// <summary>How many will get out. They count from the level's start.</summary>
    int Passengers => SpawnEnemies || spawnEnemiesAtEnd ? enemySpawnerVehicles.Length : 0;

    bool IsEnemiesSpawned, readyToSpawnEnemies;

    protected override void StopAtEnd()
    {
        base.StopAtEnd();
        IsVehicleReachToEnd = true;
        if (!spawnEnemiesAtEnd) return;
        readyToSpawnEnemies = true;
        Run(SpawnEnemiesFunc());
    }

    /// <summary>Of its wreck. Those who don't get out died in it.</summary>
    void LetOut()
    {
        if (SpawnEnemies) Run(SpawnEnemiesFunc());
        else if (spawnEnemiesAtEnd && !IsEnemiesSpawned)
        {
            IsEnemiesSpawned = true;
            Player._TotalKills += Passengers;
            Hub._enemyLevelManager.Awaited -= Passengers;
            Player.CheckCompletion(delay: 1);
        }
    }

    IEnumerator<Wait> SpawnEnemiesFunc()
    {
        if (IsEnemiesSpawned) yield break;
        yield return Wait.Until(() => readyToSpawnEnemies);
        if (IsEnemiesSpawned) yield break;
        IsEnemiesSpawned = true;
        if (openDoors && !doorsOpened)
        {
            openDoorsDelay = 0;
            OpenDoors();
            yield return Wait.Until(() => doorsOpened);
        }
        for (var i = 0; i < enemySpawnerVehicles.Length; i++) GetOut(enemySpawnerVehicles[i], SpawnPoint[i], CoverPoints[i]);
        Hub._enemyLevelManager.Awaited -= Passengers;
        if (addEnemiesToDeadCheck) playerVehicle.ExitTrigger?.CheckEnemiesDeadRegister();
    }

    void GetOut(EnemySpawnerVehicle record, SceneObject from, SceneObject cover)
    {
        var enemy = record.EnemyPrefab.Make(from.Position, Angles.Look(from.Forward with { Y = 0 })).GetBelow<EnemyController>()!;
        enemy._autoAssigner?.CoverPoint = cover;
        if (enemy.Get<GoPointAndShot>() is { } fight) (fight.Crouch, fight.Standing, fight.Enabled) = (record.Crouch, !record.Crouch, true);
        if (!addEnemiesToDeadCheck || playerVehicle.ExitTrigger is not { } exit) return;
        exit.EnemyDeadCheck = true;
        exit.Enemies = [.. exit.Enemies, enemy];
    }
}
