namespace Brindle.Game;

// What he has done in this level.
public sealed partial class PlayerManager
{
    const int TargetsOfTheTutorial = 5, BulletsOfTheTutorial = 100;

    /// <summary>Somebody fell by a shot in the head.</summary>
    public static EventList HeadShotCounted = new();

    EnemyController? _LastKilledEnemy;
    bool AlarmStart, allBeaten;
    int totalEnemiesForUI;

    public int _TotalShot { get; set; }
    public int _TotalMiss { get; set; }
    public int _TotalHeadShot { get; set; }
    public int _TotalKills { get; set; }
    public int _TotalEnemies { get; set; }
    public int _StarEarnFromLevel { get; set; }
    public int _StarEarnFromStealth { get; set; }

    /// <summary>How many had fallen when the alarm was raised, in percent.</summary>
    public int StealthPercentage { get; set; }
    public int _MaxBulletForLevel { get; set; }
    public int ExtraBulletForLevel { get; set; }
    public bool IsAlarmStarted { get; set; }

    bool Tutorial => _missionSettings.Tutorial;

    void CountEnemies()
    {
        var enemies = Roster._allEnemyList.Count;
        (_MaxBulletForLevel, ExtraBulletForLevel) = (2 * enemies, enemies);
        _TotalEnemies = enemies + Scenes.All<ICarriesEnemies>().Sum(van => van.Passengers);
        if (Tutorial) (_MaxBulletForLevel, _TotalEnemies) = (BulletsOfTheTutorial, TargetsOfTheTutorial);
    }

    void AlarmStarted()
    {
        if (AlarmStart) return;
        AlarmStart = true;
        StealthPercentage = (int)CalculateStealthPercentage();
        OfferKnife(false);
    }

    public float CalculateStealthPercentage() => _TotalEnemies <= 0 ? 0 : _TotalKills / (float)_TotalEnemies * 100;

    /// <summary>Hits in percent of all shots.</summary>
    public int Accuracy() => _TotalShot == 0 ? 0 : (int)((_TotalShot - _TotalMiss) / (float)_TotalShot * 100);

    public void KillInfoUI()
    {
        totalEnemiesForUI = _TotalEnemies;
        UpdateKillInfoUI();
    }

    public void UpdateKillInfoUI() => Screens.KillNumberText.Value = $"{_TotalKills}/{totalEnemiesForUI}";

    /// <summary>Once for each enemy.</summary>
    public void CountKill(EnemyController enemy, bool head = false)
    {
        if (enemy == _LastKilledEnemy || enemy.Friendly) return;
        (_LastKilledEnemy, fallOver) = (enemy, Time.Now + FallTime);
        _TotalKills++;
        if (head) CountHeadShot();
        CountForQuests(head);
        UpdateKillInfoUI();
    }

    /// <summary>One less to beat.</summary>
    internal void FellToFriend()
    {
        _TotalEnemies--;
        KillInfoUI();
        CheckCompletion();
    }

    /// <summary>A head shot is a kill, too.</summary>
    void CountForQuests(bool head)
    {
        Hub.IncreaseDailyQuest("Kill");
        if (head) Hub.IncreaseDailyQuest("Headshot");
    }

    void CountHeadShot()
    {
        _TotalHeadShot++;
        Hub._comboManager.EnemyShot();
        HeadShotCounted.Raise();
    }

    /// <summary>There is something to do after the last enemy.</summary>
    bool LevelGoesOn => CurrentPlayerTrigger is { MissionCheck: true };

    /// <summary>Wins the level if nobody is left to beat. Tutorials and matches have ends of their own.</summary>
    public void CheckCompletion()
    {
        if (_TotalKills < _TotalEnemies || LevelGoesOn || Tutorial || Hub.currentChapterType == ChapterTypeNames.PVP || LastBulletMoving) return;
        CompleteSoon();
    }

    void CompleteSoon()
    {
        if (allBeaten) return;
        allBeaten = true;
        Hub.TimerPause();
        Run(Completing());
    }

    IEnumerator<Wait> Completing()
    {
        yield return Wait.Until(() => !HasSomethingToSee);
        yield return .5f;
        LevelCompleted();
    }

    public void LevelCompleted() => Hub.LevelCompleted();

    public IEnumerator<Wait> ForceLevelComplete(float delay)
    {
        if (LevelGoesOn) yield break;
        yield return delay;
        Hub.LevelCompleted();
    }
}
