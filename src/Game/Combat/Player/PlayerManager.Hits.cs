namespace Brindle.Game;

// Shots at people.
public sealed partial class PlayerManager
{
    const int Probing = EnemyController.IgnoredByRays;

    public sealed class AnimOptions
    {
        public float Delay, Duration = 1;
        public Ease Ease = Ease.Linear;
    }

    // ---- Some fall slowly at first, so that one sees it
    public bool hitPauseActive = true, hitPauseAlwaysOnHeadShot = true;
    public float hitPauseDragTarget = .98f, hitPauseAngularDragTarget = .98f;
    public AnimOptions hitPauseInAnim = new() { Delay = .05f, Duration = .25f }, hitPauseInGunAnim = new() { Delay = .05f, Duration = .25f };

    /// <summary>How many falls lie between two slow ones: from, and below.</summary>
    public Vector2 hitPauseInterval = new(1, 3);

    int fallsUntilPause = -1;

    bool LastPhase => _TotalKills >= _TotalEnemies - 1 && LastBulletEffectActive && CurrentPlayerTrigger is not { Vehicle: true };

    void HitBody(EnemyController enemy, in Hit hit, bool leg)
    {
        if (enemy._isDead) return;
        var damage = Damage;
        if (LastPhase && enemy.DiesBy(damage) && IsLast(enemy)) Run(LastBulletEffectFunc(enemy, hit.Point, head: false));
        else
        {
            if (enemy.DiesBy(damage) && !enemy.Friendly) HandleHitPause(enemy);
            Strike(enemy, hit, damage);
            if (enemy._isDead)
            {
                CountKill(enemy);
                Hub._comboManager.EnemyBodyShotCombo();
            }
        }
    }

    void HitHead(EnemyController enemy, in Hit hit)
    {
        if (enemy._isDead) return;
        if (!LastPhase && DoubleKillChecked(enemy) is { } second)
        {
            KilledDoubleEnemy(enemy, second, hit);
            return;
        }
        var damage = enemy._dieOnceHeadShot ? enemy._health.Max : (int)(enemy.HeadShotMultiplier * Damage);
        if (LastPhase && enemy.DiesBy(damage) && IsLast(enemy))
        {
            _TotalHeadShot++;
            Run(LastBulletEffectFunc(enemy, hit.Point, head: true));
            return;
        }
        if (enemy.DiesBy(damage) && !enemy.Friendly && (hitPauseActive && hitPauseAlwaysOnHeadShot)) enemy.hitPause = true;
        Strike(enemy, hit, damage);
        enemy.HeadShotEffect();
        if (!enemy._isDead) return;
        Play(headShotSound);
        CountKill(enemy, head: true);
    }

    bool IsLast(EnemyController enemy) => !isLastBulletFired && !enemy.Friendly && Roster._allEnemyList.All(other => other == enemy);

    void Strike(EnemyController enemy, in Hit hit, int damage)
    {
        enemy.GetDamage(FindDirection(_mainCamera.Position, hit.Point), hit.Point, damage);
        if (!enemy._isDead) enemy._animator.Trigger("Hit");
        HitMarked.Raise(enemy._isDead);
    }

    /// <summary>Raised by each hit on a person, with whether it was the last one.</summary>
    public static EventList<bool> HitMarked = new();

    // ---- Two heads in a line

    EnemyController? DoubleKillChecked(EnemyController first)
    {
        if (!MultiKill) return null;
        first.SetRagdollLayer(Probing);
        var behind = Physics.Ray(_mainCamera.Position, _mainCamera.Object.Forward, layers: ShootingLayer);
        first.SetRagdollLayer(UnitsLayer);
        return behind is { Tag: "EnemyHead" } && behind.Value.Object.GetAbove<EnemyController>() is { _isDead: false, Friendly: false } second && second != first ? second : null;
    }

    static int UnitsLayer => unitsLayer.Value[0];
    static readonly PerRun<int[]> unitsLayer = new(() => [System.Numerics.BitOperations.TrailingZeroCount(Layers.Of("Units").Bits)]);

    void KilledDoubleEnemy(EnemyController first, EnemyController second, in Hit hit)
    {
        var push = FindDirection(_mainCamera.Position, hit.Point);
        Log.Say("Multi kill");
        Hub._comboManager.MultiKill();
        foreach (var enemy in (ReadOnlySpan<EnemyController>)[first, second])
        {
            enemy.Finish(push, enemy.Head.Position);
            enemy.HeadShotEffect();
            CountKill(enemy, head: true);
            Hub.IncreaseDailyQuest("Kill");
        }
        Play(headShotSound);
    }

    // ---- Slow falls

    void HandleHitPause(EnemyController enemy)
    {
        if (!hitPauseActive) return;
        if (fallsUntilPause < 0) fallsUntilPause = NextPause();
        if (--fallsUntilPause > 0) return;
        fallsUntilPause = NextPause();
        enemy.hitPause = true;
    }

    int NextPause() => Chance.Source.Next((int)hitPauseInterval.X, (int)hitPauseInterval.Y);

    /// <summary>Holds something back for a moment, then lets it fall.</summary>
    public void SlowDown(Body? body, AnimOptions how, float later)
    {
        if (body == null) return;
        body.Tween(() => body.Drag, value => body.Drag = value, hitPauseDragTarget, how.Duration).After(how.Delay + later).With(how.Ease).Then(() => (body.Drag, body.AngularDrag) = (0, .05f));
        body.Tween(() => body.AngularDrag, value => body.AngularDrag = value, hitPauseAngularDragTarget, how.Duration * .95f).After(how.Delay + later).With(how.Ease);
    }
}
