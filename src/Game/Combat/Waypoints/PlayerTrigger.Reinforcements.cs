namespace Brindle.Game;

// Enemies that come later. They are made with the level, so that nothing has to be made in the fight.
public sealed partial class PlayerTrigger
{
    bool _SpawnOnce;
    Routine? release;

    /// <summary>In the order of their data.</summary>
    public List<SceneObject> SpawnedEnemyList { get; } = [];
    public List<EnemyController> SpawnedEnemyControllersTemp { get; } = [];

    /// <summary>How many wait for an alarm that may never be raised.</summary>
    public int Uncalled => !_PlayerManager.RaisesAlarm && release == null && ExtraEnemiesSpawn && !SpawnWhenExitPreviousTrigger ? SpawnedEnemyControllersTemp.Count(Lives) : 0;

    public void SpawnExtraEnemiesInStart()
    {
        if (_SpawnOnce || _enemySpawnerDatas.Count == 0 || _PlayerManager.isLastBulletFired || !DisableDeadList && DeadList.Count == 0) return;
        _SpawnOnce = true;
        var limit = Hub.enemyDifficulty_SpawnLimit;
        Log.Say($"REMOTEDATA: SpawnExtraEnemiesInStart EnemySpawnLimit: {limit}");
        foreach (var data in limit > 0 ? _enemySpawnerDatas.Take(limit) : _enemySpawnerDatas) Make(data);
    }

    void Make(EnemySpawnerData data)
    {
        var enemy = data.Enemy.Make(data.SpawnPoint.Position, data.SpawnPoint.Rotation);
        if (enemy.GetBelow<EnemyCostumizer>() is { } looks)
        {
            looks.readyEnemyCharacter = data.ReadyEnemyCharacter;
            looks.ChangeCharacter();
        }
        enemy.Active = false;
        SpawnedEnemyList.Add(enemy);
        var controller = enemy.GetBelow<EnemyController>(inactive: true)!;
        SpawnedEnemyControllersTemp.Add(controller);
        Await(controller);
    }

    void AlarmStarted()
    {
        if (ExtraEnemiesSpawn && IsPlayerEnter) SpawnEnemies();
    }

    /// <summary>For content to call them.</summary>
    public void SpawnEnemies()
    {
        if (!ExtraEnemiesSpawn && !ShowSpawnOptions) return;
        Log.Say("Spawn enemies 1");
        Run(ActivateSpawnExtraEnemies());
    }

    /// <summary>All have fallen before they could raise the alarm: the others never hear of it.</summary>
    void NobodyCalls()
    {
        if (release != null) return;
        var others = SpawnedEnemyControllersTemp.Where(Lives).ToArray();
        SpawnedEnemyControllersTemp.Clear();
        SpawnedEnemyList.Clear();
        foreach (var enemy in others) enemy.Vanish();
    }

    /// <summary>Lets them come one after the other, once.</summary>
    public IEnumerator<Wait> ActivateSpawnExtraEnemies()
    {
        if (release != null) yield break;
        release = Run(Release());
    }

    /// <summary>All who have come are down: the next one needn't let him wait.</summary>
    bool NobodyFights => IsPlayerEnter && NobodyIsThere;

    IEnumerator<Wait> Release()
    {
        for (var i = 0; i < SpawnedEnemyList.Count; i++)
        {
            if (SpawnedEnemyList[i] == null) continue;
            var (item, enemy, data) = (SpawnedEnemyList[i], SpawnedEnemyControllersTemp[i], _enemySpawnerDatas[i]);
            var due = Time.Now + data.SpawnDelay;
            yield return Wait.Until(() => Time.Now >= due || i > 0 && NobodyFights);
            if (item == null) continue;
            if (item.GetBelow<GoPointAndShot>(inactive: true) is { } fight)
            {
                (fight.LeftCover, fight.RightCover) = (data.Left, data.Right);
                (fight.Crouch, fight.Standing) = (data.Crouch, !data.Crouch);
                if (enemy.Object.GetAbove<AutoAssigner>() is { } rig) rig.CoverPoint = data.CoverPoint;
                item.Active = true;
                fight.Enabled = true;
            }
            else item.Active = true;
            if (data.manualTarget is not { } target || target == null) continue;
            enemy.AssignManualTarget(target);
            target.Get<EnemyController>()?.AssignManualTarget(enemy.Object);
        }
    }
}
