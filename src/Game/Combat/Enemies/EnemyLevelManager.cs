namespace Brindle.Game;

/// <summary>All who live in a level, the player's way through it, and what happens when a group has fallen.</summary>
[Order(-20)]
public sealed class EnemyLevelManager : Component
{
    /// <summary>Cleared one after the other.</summary>
    public List<EnemyGroupCheck> _enemyGroupChecks = [];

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
    public int currentGroup { get; private set; }

    static GManager Hub => GManager.instance;

    protected override void OnCreated()
    {
        if (Hub != null) Hub._enemyLevelManager = this;
        _playerTrigger = [.. Object.GetAllBelow<PlayerTrigger>()];
    }

    public void AddEnemy(EnemyController enemy) => _allEnemyList.Add(enemy);
    public void AddHostage(HostageController hostage) => _allHostagesList.Add(hostage);
    public void RemoveHostage(HostageController hostage) => _allHostagesList.Remove(hostage);
    public void AddFriendly(EnemyController friend) => _allFriendlyList.Add(friend);
    public void RemoveFriendly(EnemyController friend) => _allFriendlyList.Remove(friend);

    public void RemoveEnemy(EnemyController enemy)
    {
        _allEnemyList.Remove(enemy);
        CheckLevelProgress();
        Hub._playerManager.CurrentPlayerTrigger?.CheckAgain();
    }

    /// <summary>A later group counts only when all before it have fallen.</summary>
    public void CheckLevelProgress()
    {
        foreach (var group in _enemyGroupChecks)
        {
            var some = group._EnemyGroup.Count > 0;
            group._EnemyGroup.RemoveAll(enemy => enemy._isDead);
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
        group.AllGroupDeadLate.Raise();
        if (group.GoNextPoint) Hub._playerManager.GoNextPoint();
        if (group.OutOfSlowMotion) Hub._playerManager.OutFromSlowMotion();
        if (group.MissionDone) Hub.LevelCompleted();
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
