namespace Brindle.Game;

// What he has done in this level.
public sealed partial class PlayerManager
{
    internal const int TargetsOfTheTutorial = 5;
    const int BulletsOfTheTutorial = 100;

    /// <summary>Somebody fell by a shot in the head.</summary>
    public static EventList HeadShotCounted = new();

    EnemyController? _LastKilledEnemy;
    bool AlarmStart;
    int targets;                                        // what a tutorial counts besides its enemies

    public int _TotalShot { get; set; }
    public int _TotalMiss { get; set; }
    public int _TotalHeadShot { get; set; }
    public int _TotalKills { get; set; }

    /// <summary>All who were there or will be. To raise it is to announce more.</summary>
    public int _TotalEnemies
    {
        get => Roster.Fallen + Roster.Left + targets;
        set
        {
            if (Tutorial) targets += value - _TotalEnemies;
            else Roster.Awaited += value - _TotalEnemies;
        }
    }

    public int _StarEarnFromLevel { get; set; }
    public int _StarEarnFromStealth { get; set; }

    /// <summary>How many had fallen when the alarm was raised, in percent.</summary>
    public int StealthPercentage { get; set; }
    public int _MaxBulletForLevel { get; set; }
    public int ExtraBulletForLevel { get; set; }
    public bool IsAlarmStarted { get; set; }

    /// <summary>He has, or will with his first shot.</summary>
    public bool RaisesAlarm => IsAlarmStarted || _AutoAlarmAfterFirstShot;

    bool Tutorial => _missionSettings.Tutorial;

    void CountEnemies()
    {
        var enemies = Roster._allEnemyList.Count;
        (_MaxBulletForLevel, ExtraBulletForLevel) = (2 * enemies, enemies);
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

    /// <summary>Whom he has felled, of those and all who are left. Where only the boss has to fall, he is what is told.</summary>
    public void UpdateKillInfoUI() => Screens.KillNumberText.Value = Roster.EndsWithBoss ? "Boss" : $"{_TotalKills}/{_TotalKills + Roster.Expected}";

    /// <summary>The same: the roster needs no recount.</summary>
    public void KillInfoUI() => UpdateKillInfoUI();

    /// <summary>Told by whoever falls through him.</summary>
    internal void CountKill(EnemyController enemy, bool head)
    {
        if (enemy.Friendly) return;
        (_LastKilledEnemy, fallOver) = (enemy, Time.Now + FallTime);
        _TotalKills++;
        Hub.IncreaseDailyQuest("Kill");
        if (!head) return;
        Hub.IncreaseDailyQuest("Headshot");
        if (!isLastBulletFired) CountHeadShot();        // that one's counted when it was fired
    }

    void CountHeadShot()
    {
        _TotalHeadShot++;
        Hub._comboManager.EnemyShot();
        HeadShotCounted.Raise();
    }
}
