namespace Brindle.Game;

/// <summary>All who live in a level, the player's way through it, and what happens when a group has fallen.</summary>
[Order(-20)]
public sealed class EnemyLevelManager : Component
{
    /// <summary>Cleared one after the other.</summary>
    public List<EnemyGroupCheck> _enemyGroupChecks = [];

    /// <summary>How much of the strength that goes with the level's number its people have.</summary>
    public float DamageShare = 1, HealthShare = 1;

    /// <summary>How much of the usual time the player can stay out of cover: less of it, and of the damage, makes more pressure without more losses.</summary>
    public float CoverTimeShare = 1;

    /// <summary>The view of the last bullet ends the level.</summary>
    public bool AfterLastBulletCompleteLevel;
    public float _AfterLastBulletCompleteLevelDelay = 1;

    /// <summary>Raised with the number of groups that were cleared.</summary>
    public EventList<int> GroupChangedEvent;

    /// <summary>In the order of the way: the active ones on this object and below.</summary>
    public PlayerTrigger[] _playerTrigger { get; set; } = [];
    public List<EnemyController> _allEnemyList { get; } = [];
    public List<HostageController> _allHostagesList { get; } = [];
    public List<EnemyController> _allFriendlyList { get; } = [];

    /// <summary>Who lies there, whoever felled him.</summary>
    public int Fallen { get; private set; }

    /// <summary>Who will come, but isn't there yet.</summary>
    public int Awaited { get; set; }

    /// <summary>Who has yet to fall: the level is won when that is nobody.</summary>
    public int Left => _allEnemyList.Count + Awaited;

    /// <summary>The same without those whom only an alarm would bring.</summary>
    public int Expected => Left - _playerTrigger.Sum(waypoint => waypoint.Uncalled);

    /// <summary>The mission ends with somebody, whoever else is left.</summary>
    public bool EndsWithBoss { get; private set; }
    public int currentGroup { get; private set; }

    static GManager Hub => GManager.instance;

    protected override void OnCreated()
    {
        GManager.Current?._enemyLevelManager = this;
        _playerTrigger = [.. Object.GetAllBelow<PlayerTrigger>()];
    }

    /// <summary>Once, since he falls only once.</summary>
    public void AddEnemy(EnemyController enemy)
    {
        if (_allEnemyList.Contains(enemy)) return;
        _allEnemyList.Add(enemy);
        EndsWithBoss |= IsDecisive(enemy);
    }

    public void AddHostage(HostageController hostage) => _allHostagesList.Add(hostage);
    public void RemoveHostage(HostageController hostage) => _allHostagesList.Remove(hostage);
    public void AddFriendly(EnemyController friend) => _allFriendlyList.Add(friend);
    public void RemoveFriendly(EnemyController friend) => _allFriendlyList.Remove(friend);

    /// <summary>He has fallen, or leaves.</summary>
    public void RemoveEnemy(EnemyController enemy)
    {
        if (_allEnemyList.Remove(enemy) && enemy._health.isDead) Fallen++;
        CheckLevelProgress();
    }

    /// <summary>A later group counts only when all before it have fallen.</summary>
    public void CheckLevelProgress()
    {
        foreach (var group in _enemyGroupChecks)
        {
            var some = group._EnemyGroup.Count > 0;
            group._EnemyGroup.RemoveAll(enemy => enemy == null || enemy._isDead);
            if (group._EnemyGroup.Count > 0) return;
            if (!some) continue;
            GroupChangedEvent.Raise(++currentGroup);
            group.AllGroupDead.Raise();
            Run(Late(group));
        }
    }

    static IEnumerator<Wait> Late(EnemyGroupCheck group)
    {
        yield return group.DelayEventTime;
        group.Over = true;
        group.AllGroupDeadLate.Raise();
        var here = Hub._playerManager.CurrentPlayerTrigger;     // seen from afar, it may have fallen before he got there
        if (group.OutOfSlowMotion && here is { SlowMotion: true }) Hub._playerManager.OutFromSlowMotion();
        if (group.MissionDone) Hub.LevelCompleted();
    }

    /// <summary>Whether the group is gone that keeps the player at a door, or at a place that nothing else leads on from. They are met in their order.</summary>
    public bool HasFallen(PlayerTrigger here)
    {
        var before = _playerTrigger.TakeWhile(waypoint => waypoint != here).Count(waypoint => here.SlowMotion ? waypoint.SlowMotion : waypoint.WaitsForGroup);
        var groups = _enemyGroupChecks.Where(group => here.SlowMotion ? group.OutOfSlowMotion : group.GoNextPoint);
        return groups.ElementAtOrDefault(before) is { } group && (group.Over || here.SlowMotion && group._EnemyGroup.All(enemy => enemy == null || enemy._isDead));
    }

    /// <summary>Whether the level is over as soon as that one falls: nobody else is left, or matters.</summary>
    public bool IsWonWith(EnemyController enemy) => Left == 1 && _allEnemyList.Contains(enemy) || IsDecisive(enemy);

    bool IsDecisive(EnemyController enemy) => enemy.Get<BossAi>() is { LevelCompletedWhenDead: true }
        || _enemyGroupChecks.Find(group => group._EnemyGroup.Count > 0) is { MissionDone: true, _EnemyGroup: [var last] } && last == enemy;

    /// <summary>Whether the player can't go on from where he is as long as that one lives.</summary>
    public bool IsInTheWay(EnemyController enemy)
    {
        if (!Hub.HasPlayer || Hub._playerManager is not { CurrentPlayerTrigger: { IsPlayerExit: false } here } player) return false;
        return !player.HasNextPoint || _playerTrigger[..player._playerTriggerIndex].Any(waypoint => waypoint.DeadList.Contains(enemy))
            || (here.SlowMotion || here.WaitsForGroup) && _enemyGroupChecks.Find(group => group._EnemyGroup.Count > 0) is { } group && group._EnemyGroup.Contains(enemy);
    }

    /// <summary>Whether that one waits for the player at a place farther on than where he is, or is going.</summary>
    public bool ComesLater(EnemyController enemy)
    {
        if (!Hub.HasPlayer) return false;
        var player = Hub._playerManager;
        var reached = player._playerTriggerIndex + (player.CurrentPlayerTrigger is { IsPlayerExit: false } ? 0 : 1);
        for (var i = 0; i < _playerTrigger.Length; i++)         // asked for everybody in each frame, so without a lambda's memory
            if (_playerTrigger[i].DeadList.Contains(enemy) || _playerTrigger[i].EnemyController == enemy) return i >= reached;
        return false;
    }

    /// <summary>-1 gives everybody back their own.</summary>
    public void SetOutlineWidths(float width)
    {
        foreach (var unit in _allEnemyList.Concat(_allFriendlyList)) unit.SetOutlineWidth(width);
        foreach (var hostage in _allHostagesList) hostage.SetOutlineWidth(width);
    }

    /// <summary>-1 gives everybody back their own.</summary>
    public void SetManualTargetDamageMultipliar(float factor)
    {
        foreach (var unit in _allEnemyList.Concat(_allFriendlyList)) unit.SetManualTargetDamageMultipliar(factor);
    }
}
