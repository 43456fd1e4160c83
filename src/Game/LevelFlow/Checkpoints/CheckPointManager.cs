namespace Brindle.Game;

/// <summary>
/// Cuts levels into sections at their checkpoints. Analytics counts each section as a level, with numbers that run through the
/// whole game; levels outside of the main story have none.
/// </summary>
public sealed partial class CheckPointManager : Component
{
    const string IndexKey = "LevelCheckPointIndex";

    public int TotalCheckPoints => _Checkpoints.Count;

    /// <summary>How many were reached in this level; a win counts as one more.</summary>
    public int CurrentCheckPoint { get; set; }

    /// <summary>With the number of the section.</summary>
    public EventList<int> CheckPointLevelIndexStartEvent, CheckPointLevelIndexCompletedEvent;

    public int LevelCheckPointIndex { get; private set; }

    /// <summary>What it was before the level began.</summary>
    public int CachedStartCheckPointIndex { get; private set; }

    /// <summary>Whole seconds of this section.</summary>
    public int levelTimer { get; private set; }

    /// <summary>The waypoints that are checkpoints, in the order of the way.</summary>
    public List<PlayerTrigger> _Checkpoints { get; private set; } = [];

    Routine? timing;

    static GManager Hub => GManager.instance;
    static UIManager Screens => Hub._uiManager;
    static PlayerManager Player => Hub._playerManager;

    protected override void OnCreated() => LevelCheckPointIndex = Preferences.GetInt(IndexKey);

    /// <summary>From here the numbers go on after the game was closed: at the level that is being set up, or behind it if it is only played again.</summary>
    public void SaveIndex() => Preferences.SetInt(IndexKey, Math.Max(LevelCheckPointIndex, Preferences.GetInt(IndexKey)));

    public void NewSceneStart()
    {
        if (Hub.isOnExtraLevel) return;
        SaveIndex();
        CachedStartCheckPointIndex = LevelCheckPointIndex++;
        GetTotalCheckPoints();
        CurrentCheckPoint = 0;
        CheckPointExit();
    }

    /// <summary>Looks for them along the way.</summary>
    public int GetTotalCheckPoints()
    {
        _Checkpoints = [.. Hub._enemyLevelManager._playerTrigger.Where(waypoint => waypoint.CheckPoint)];
        return TotalCheckPoints;
    }

    /// <summary>A section begins.</summary>
    public void CheckPointExit()
    {
        if (Hub.isOnExtraLevel) return;
        Hub.currentLevelIndexString = $"{LevelCheckPointIndex}";
        CheckPointLevelIndexStartEvent.Raise(LevelCheckPointIndex);
        Hub.analyticsBridge.CheckPointForStartLevel(LevelCheckPointIndex, new() { ["level_index"] = LevelCheckPointIndex });
        StartTimer();
    }

    /// <summary>The player has arrived at a checkpoint. The next section begins when its screen is left.</summary>
    public void CheckPointEnter()
    {
        if (Hub.isOnExtraLevel) return;
        Finish(new() { ["level_index"] = LevelCheckPointIndex, ["level_completion_time"] = levelTimer });
        LevelCheckPointIndex++;
        Hub.currentLevelIndexString = $"{LevelCheckPointIndex}";
        Player.DoSomethingAfterCheckpoint(CheckPointExit);
    }

    /// <summary>The level is won.</summary>
    public void SceneEnd()
    {
        if (Hub.isOnExtraLevel) return;
        Hub.currentLevelIndexString = $"{LevelCheckPointIndex}";
        Finish(new() { ["level_completion_time"] = levelTimer });
    }

    void Finish(Dictionary<string, object> report)
    {
        StopTimer();
        CheckPointLevelIndexCompletedEvent.Raise(LevelCheckPointIndex);
        Hub.analyticsBridge.CheckPointForFinishLevel(LevelCheckPointIndex, report);
    }

    /// <summary>The level is played again.</summary>
    public void ResetCheckPoint()
    {
        StopTimer();
        LevelCheckPointIndex = CachedStartCheckPointIndex;
        Hub.currentLevelIndexString = $"{LevelCheckPointIndex}";
    }

    /// <summary>The level is left as if it was won.</summary>
    public void SkipCheckPointIndexFixer()
    {
        if (Hub.isOnExtraLevel) return;
        StopTimer();
        LevelCheckPointIndex = CachedStartCheckPointIndex + TotalCheckPoints + 1;
    }

    // ---- Time

    public void StartTimer()
    {
        StopTimer();
        levelTimer = 0;
        timing = Run(CountSeconds());
    }

    public void StopTimer() => timing?.Stop();

    IEnumerator<Wait> CountSeconds()
    {
        while (true)
        {
            yield return 1;
            if (Hub.isOnMenuOrInLevel) levelTimer++;
        }
    }

    // ---- For developers

    /// <summary>Clears the way to a checkpoint and puts the player there.</summary>
    public void ForcePlayerToCheckPoint(int checkPoint)
    {
        Player.IsAlarmStarted = true;
        if (checkPoint >= _Checkpoints.Count) return;
        ClearWayTo(GetCurrentTriggerIndexFromCheckPoint(_Checkpoints[checkPoint]));
        Player.ForceToCheckPoint(_Checkpoints[checkPoint].Position);
    }

    /// <summary>For a level that begins at that waypoint, 1 being the first. Nobody is alarmed.</summary>
    public IEnumerator<Wait> BeginAtWaypoint(int number)
    {
        ClearWayTo(Math.Clamp(number, 1, Hub._enemyLevelManager._playerTrigger.Length) - 1);
        yield return Wait.RealSeconds(Player._PlayerMoveStartDelay + .1f);          // when he has set off
        Player.GoNextPointForceTeleport();
    }

    void ClearWayTo(int goal)
    {
        foreach (var passed in Hub._enemyLevelManager._playerTrigger[..goal].Reverse())
        {
            passed.Enemies = [];
            passed.KillAllEnemiesInEnemiesList();
            passed.Object.Active = false;
        }
        Player._playerTriggerIndex = goal;
    }

    public int GetCurrentTriggerIndexFromCheckPoint(PlayerTrigger waypoint) => Array.IndexOf(Hub._enemyLevelManager._playerTrigger, waypoint);
}
