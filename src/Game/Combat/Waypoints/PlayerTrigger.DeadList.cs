namespace Brindle.Game;

// Who has to die before the player goes on.
public sealed partial class PlayerTrigger
{
    public List<EnemyController> DeadList { get; } = [];

    public void CheckEnemiesDeadRegister()
    {
        if (!EnemyDeadCheck) return;
        foreach (var enemy in Enemies)
            if (!DeadList.Contains(enemy)) Await(enemy);
    }

    /// <summary>Keeps the player here until that one is dead.</summary>
    public void Await(EnemyController enemy)
    {
        if (!DeadList.Contains(enemy)) DeadList.Add(enemy);
        enemy.EnemyDeadEvent.Once(() => Forget(enemy));
    }

    public void Forget(EnemyController enemy)
    {
        if (DeadList.Remove(enemy)) CheckDeadList();
    }

    /// <summary>Lets the player go on if nobody is left, here and at the waypoints before.</summary>
    public void CheckDeadList()
    {
        if (DeadList.All(enemy => enemy._isDead)) Run(GoOn());
    }

    IEnumerator<Wait> GoOn()
    {
        var player = _PlayerManager;
        if (!MissionCheck)
        {
            var over = Hub._enemyLevelManager._allEnemyList.Count == 0;
            if (over) Hub.LevelCompleted();
            if (over || player.isLastBulletFired) yield break;
        }
        if (player.CurrentPlayerTrigger is { } here && here != this)
        {
            if (here.EnemyDeadCheck && !here.IsPlayerExit) here.CheckDeadList();    // it may have waited for the last one here
            yield break;
        }
        if (!IsPlayerEnter || IsPlayerExit || !CheckPreviousTriggerEnemyDead()) yield break;
        leaving?.Stop();
        leaving = Run(Leave(player));
    }

    Routine? leaving;

    IEnumerator<Wait> Leave(PlayerManager player)
    {
        yield return .5f;
        yield return Wait.Until(() => !Hub.IsInCheckPoint);
        if (IsPlayerExit) yield break;
        PlayerExit();
        if (!MissionCheck) yield return MoveDelay;
        player.GoNextPoint();
    }

    public bool CheckPreviousTriggerEnemyDead()
    {
        foreach (var waypoint in Hub._enemyLevelManager._playerTrigger)
        {
            if (waypoint.DeadList.Count > 0) return false;
            if (waypoint == this) return true;
        }
        return false;
    }

    public void CheckPreviousTrigger() => Log.Say($"CheckPreviousTriggerEnemyDead :{CheckPreviousTriggerEnemyDead()}");

    /// <summary>Clears the place for a player who is put behind it.</summary>
    public void KillAllEnemiesInEnemiesList()
    {
        foreach (var enemy in Enemies)
            if (enemy != null) enemy.GetDamage(default, default, enemy._health.Max);
        foreach (var enemy in DeadList.ToArray())
            if (enemy != null) enemy.Object.Active = false;
        DeadList.Clear();
    }
}
