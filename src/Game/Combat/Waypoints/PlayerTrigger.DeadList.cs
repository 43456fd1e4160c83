namespace Brindle.Game;

// Who has to die before the player goes on.
public sealed partial class PlayerTrigger
{
    Routine? leaving;
    float pause = .5f;                                  // between the last death and the first step

    public List<EnemyController> DeadList { get; } = [];

    /// <summary>Whether deaths send the player on from here; also true of places that only reinforcements or fugitives come to.</summary>
    bool Waits { get => field || EnemyDeadCheck; set; }

    /// <summary>Nothing but the end of a group sends the player on.</summary>
    public bool WaitsForGroup => !(Waits || SlowMotion || Knife || Vehicle || Mission && (MissionDone || MissionWaitTime > 0) || CheckPoint && goNextPointAfterOffer);

    bool Clear => !DeadList.Exists(Lives);

    /// <summary>Who was taken out of the level counts like the dead.</summary>
    static bool Lives(EnemyController enemy) => enemy != null && !enemy._isDead;

    public void CheckEnemiesDeadRegister()
    {
        if (!EnemyDeadCheck) return;
        foreach (var enemy in Enemies)
            if (!DeadList.Contains(enemy)) Await(enemy);
    }

    /// <summary>Keeps the player here until that one is dead.</summary>
    public void Await(EnemyController enemy)
    {
        Waits = true;
        if (!DeadList.Contains(enemy)) DeadList.Add(enemy);
        enemy.EnemyDeadEvent.Once(() => Forget(enemy));
    }

    public void Forget(EnemyController enemy)
    {
        if (DeadList.Remove(enemy)) CheckDeadList();
    }

    /// <summary>Lets the player go on, or wins the level, if nobody is left.</summary>
    public void CheckDeadList()
    {
        if (!Clear)
        {
            if (ExtraEnemiesSpawn && IsPlayerEnter && !DeadList.Exists(enemy => Lives(enemy) && enemy.Object.ActiveInScene)) NobodyCalls();
        }
        else if (MissionCheck) GoOn();
        else if (_PlayerManager.isLastBulletFired) return;      // the fall is watched, and then the level is over
        else if (Hub._enemyLevelManager._allEnemyList.Count == 0) Run(Win());
        else GoOn();
    }

    /// <summary>When the last death has been counted.</summary>
    static IEnumerator<Wait> Win()
    {
        yield return Wait.EndOfFrame;
        Hub.LevelCompleted();
    }

    /// <summary>Somebody has fallen elsewhere.</summary>
    public void CheckAgain()
    {
        if (Waits && !IsPlayerExit) CheckDeadList();
    }

    void GoOn()
    {
        if (_PlayerManager.CurrentPlayerTrigger is { } here && here != this) here.CheckAgain();      // it may have waited for the last one here
        else if (IsPlayerEnter && !IsPlayerExit && _PlayerManager.HasNextPoint && CheckPreviousTriggerEnemyDead())
        {
            leaving?.Stop();
            leaving = Run(Leave());
        }
    }

    IEnumerator<Wait> Leave()
    {
        yield return pause;
        yield return Wait.Until(() => !Hub.IsInCheckPoint);
        if (IsPlayerExit) yield break;
        PlayerExit();
        if (!MissionCheck) yield return MoveDelay;
        _PlayerManager.GoNextPoint();
    }

    public bool CheckPreviousTriggerEnemyDead()
    {
        foreach (var waypoint in Hub._enemyLevelManager._playerTrigger)
        {
            if (!waypoint.Clear) return false;
            if (waypoint == this) return true;
        }
        return false;
    }

    public void CheckPreviousTrigger() => Log.Say($"CheckPreviousTriggerEnemyDead :{CheckPreviousTriggerEnemyDead()}");

    /// <summary>Clears the place for a player who is put behind it.</summary>
    public void KillAllEnemiesInEnemiesList()
    {
        foreach (var enemy in Enemies.Where(Lives)) enemy.Finish(default, default);
        var left = DeadList.Where(Lives).ToArray();
        DeadList.Clear();
        foreach (var enemy in left) enemy.Vanish();
    }
}
