namespace Brindle.Game;

// When the player goes on from here. Others change what this looks at: who lives, which group has fallen, whether a screen is open.
public sealed partial class PlayerTrigger
{
    Routine? leaving;
    float pause = .5f;                                  // between the last death and the first step

    public List<EnemyController> DeadList { get; } = [];

    /// <summary>He is about to go on.</summary>
    public bool IsOver => leaving != null;

    /// <summary>Whether deaths send the player on from here; also true of places that only reinforcements or fugitives come to.</summary>
    bool Waits { get => field || EnemyDeadCheck; set; }

    /// <summary>Nothing but the end of a group sends the player on.</summary>
    public bool WaitsForGroup => !(Waits || SlowMotion || Knife || Vehicle || Mission && (MissionDone || MissionWaitTime > 0) || OpensCheckPoint && goNextPointAfterOffer);

    bool Clear => !DeadList.Exists(Lives);

    /// <summary>Who was taken out of the level counts like the dead.</summary>
    static bool Lives(EnemyController enemy) => enemy != null && !enemy._isDead;
    bool NobodyIsThere => !DeadList.Exists(enemy => enemy != null && enemy.IsThere);

    /// <summary>Whoever is neither sent by deaths nor by a group is sent by a mission, a vehicle or content.</summary>
    bool NothingLeftToDo => Waits ? CheckPreviousTriggerEnemyDead() : WaitsForGroup && Hub._enemyLevelManager.HasFallen(this);

    protected override void OnFrame()
    {
        if (IsPlayerEnter && !IsPlayerExit && leaving == null && Hub.InFight) CheckDeadList();
    }

    /// <summary>Lets the player go on if nobody is left here, unless that has won the level.</summary>
    public void CheckDeadList()
    {
        if (ExtraEnemiesSpawn && !Clear && NobodyIsThere) NobodyCalls();
        if (!NothingLeftToDo || _PlayerManager.HasWon) return;
        if (Waits) _PlayerManager.CheckCompletion();
        if (!_PlayerManager.HasWon && _PlayerManager.HasNextPoint) leaving = Run(Leave());
    }

    IEnumerator<Wait> Leave()
    {
        if (Waits) yield return pause;
        yield return Wait.Until(() => !_PlayerManager.HasSomethingToSee);
        yield return Wait.Until(() => Hub.InFight);
        if (IsPlayerExit) yield break;
        PlayerExit();
        if (!MissionCheck) yield return MoveDelay;
        _PlayerManager.GoNextPoint();
    }

    public void CheckEnemiesDeadRegister()
    {
        if (!EnemyDeadCheck) return;
        foreach (var enemy in Enemies) Await(enemy);
    }

    /// <summary>Keeps the player here until that one is dead.</summary>
    public void Await(EnemyController enemy)
    {
        Waits = true;
        if (DeadList.Contains(enemy)) return;
        DeadList.Add(enemy);
        enemy.EnemyDeadEvent.Once(() => Forget(enemy));
    }

    public void Forget(EnemyController enemy) => DeadList.Remove(enemy);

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
