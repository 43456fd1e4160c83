namespace Brindle.Game;

// Shots at people.
public sealed partial class PlayerManager
{
    /// <summary>Raised by each hit on something that can be beaten, with whether it was the last one.</summary>
    public static EventList<bool> HitMarked = new();

    void HitBody(EnemyController enemy, in Hit hit)
    {
        if (enemy._isDead) return;
        if (EndsTheLevel(enemy, Damage))
        {
            Run(LastBulletEffectFunc(enemy, hit, head: false));
            return;
        }
        if (enemy.DiesBy(Damage)) HandleHitPause(enemy, head: false);
        Hurt(enemy, hit, Damage, head: false);
    }

    void HitHead(EnemyController enemy, in Hit hit)
    {
        if (enemy._isDead) return;
        var damage = enemy._dieOnceHeadShot ? enemy._health.Max : (int)(enemy.HeadShotMultiplier * Damage * More(skill => skill.HeadDamage));
        if (EndsTheLevel(enemy, damage))
        {
            Run(LastBulletEffectFunc(enemy, hit, head: true));
            return;
        }
        if (MultiKill && FindHeadBehind(enemy) is { } behind && KilledDoubleEnemy(enemy, behind)) return;
        if (enemy.DiesBy(damage)) HandleHitPause(enemy, head: true);
        Hurt(enemy, hit, damage, head: true);
        enemy.MaskEffect();
        if (enemy._isDead) Play(headShotSound);
    }

    void Hurt(EnemyController enemy, in Hit hit, int damage, bool head)
    {
        var before = enemy._health.HealthAi;
        enemy.GetDamage(FindDirection(_mainCamera.Position, hit.Point), hit.Point, damage, this, head);
        if (!enemy._isDead) enemy._animator.Trigger("Hit");
        if (enemy._health.HealthAi < before) HitMarked.Raise(enemy._isDead);            // a boss may have to get to his next cover first
    }

    /// <summary>The level is won with this one, and wants that to be watched.</summary>
    bool EndsTheLevel(EnemyController enemy, int damage) => LastBulletIsNext && Roster.IsWonWith(enemy) && CanBeKilled(enemy, damage);

    bool LastBulletIsNext => LastBulletEffectActive && !isLastBulletFired && !LevelGoesOn && CurrentPlayerTrigger is not { Vehicle: true };
    static bool CanBeKilled(EnemyController enemy, int damage) => !enemy.Friendly && !enemy.IsDisabledDamage && enemy.DiesBy(damage);

    // ---- Two heads in a line

    /// <summary>Looks through the first one for the head of another enemy.</summary>
    Hit? FindHeadBehind(EnemyController first)
    {
        var layer = first.Head.Layer;
        first.SetRagdollLayer(EnemyController.IgnoredByRays);
        var behind = Physics.Ray(_mainCamera.Position, _mainCamera.Object.Forward, layers: ShootingLayer);
        first.SetRagdollLayer(layer);
        return behind is { Tag: "EnemyHead" } && behind.Value.Object.GetAbove<EnemyController>() is { _isDead: false, Friendly: false, IsDisabledDamage: false } ? behind : null;
    }

    /// <summary>False if the second one would survive what is to be the last bullet.</summary>
    bool KilledDoubleEnemy(EnemyController first, in Hit behind)
    {
        var second = behind.Object.GetAbove<EnemyController>()!;
        var last = LastBulletIsNext && Roster.Left <= 2;
        if (first.Friendly || first.IsDisabledDamage || first._health.Spared > 0 || second._health.Spared > 0 || last && !CanBeKilled(second, 2 * Damage)) return false;

        Log.Say("Multi kill");
        if (last) Run(LastBulletEffectFunc(second, behind, head: true, onTheWay: first));
        else
        {
            foreach (var enemy in (ReadOnlySpan<EnemyController>)[first, second]) FinishByHead(enemy);
            Hub._comboManager.MultiKill();              // more than the praise for each
            HitMarked.Raise(true);
        }
        return true;
    }

    void FinishByHead(EnemyController enemy)
    {
        enemy.Finish(FindDirection(_mainCamera.Position, enemy.Head.Position), enemy.Head.Position, this, head: true);
        enemy.HeadShotEffect();
        Play(headShotSound);
    }

    // ---- Some fall slowly at first, so that one sees it

    /// <summary>How something changes over time.</summary>
    public sealed class AnimOptions
    {
        public float Delay, Duration = 1;
        public Ease Ease = Ease.Linear;
    }

    public bool hitPauseActive = true, hitPauseAlwaysOnHeadShot = true;

    /// <summary>How strongly they are held back meanwhile, as in water.</summary>
    public float hitPauseDragTarget = 5, hitPauseAngularDragTarget = 5;
    public AnimOptions hitPauseInAnim = new() { Delay = .05f, Duration = .3f, Ease = Ease.QuadOut }, hitPauseInGunAnim = new() { Duration = .25f, Ease = Ease.QuadOut };

    /// <summary>After how many falls comes a slow one: from, and below.</summary>
    public Vector2 hitPauseInterval = new(1, 3);

    int fallsUntilPause;

    void HandleHitPause(EnemyController enemy, bool head)
    {
        if (!hitPauseActive || enemy.Friendly) return;
        if (head && hitPauseAlwaysOnHeadShot)
        {
            HitPause(enemy);
            return;
        }
        if (fallsUntilPause == 0) fallsUntilPause = Chance.Source.Next((int)hitPauseInterval.X, (int)hitPauseInterval.Y);
        enemy.hitPause = --fallsUntilPause == 0;
    }

    /// <summary>This one's fall will be slow, whatever the interval says.</summary>
    public void HitPause(EnemyController enemy) => enemy.hitPause = hitPauseActive;

    /// <summary>Holds something that falls back for a moment.</summary>
    public void SlowDown(Body? body, AnimOptions how, float later)
    {
        if (body == null) return;
        var delay = how.Delay + later;
        body.Tween(() => 0, value => body.Drag = value, hitPauseDragTarget, how.Duration).After(delay).With(how.Ease).Then(() => (body.Drag, body.AngularDrag) = (0, .05f));
        body.Tween(() => 0, value => body.AngularDrag = value, hitPauseAngularDragTarget, how.Duration * .95f).After(delay).With(how.Ease);
    }
}
