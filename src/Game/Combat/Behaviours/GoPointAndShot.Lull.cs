namespace Brindle.Game;

// Nobody hides for long from a player who aims and finds no target: a fight in which one waits is none.
public sealed partial class GoPointAndShot
{
    sealed class Lull
    {
        const float Patience = 1.2f, Glance = .25f;

        double since, looked;

        /// <summary>Whether he has aimed for a while, nobody was in sight, and it is that one's turn to come out.</summary>
        public bool EndsWith(EnemyController unit)
        {
            if (Time.Now < looked + Glance) return false;
            if (Time.Now > looked + 2 * Glance || AnybodyInSight) since = Time.Now;         // he was in cover until now, or they fired
            looked = Time.Now;
            if (Time.Now < since + Patience || !Hub._enemyLevelManager.IsInTheWay(unit)) return false;
            since = Time.Now;
            return true;
        }

        static bool AnybodyInSight => Hub._enemyLevelManager._allEnemyList.Exists(enemy =>
            enemy.IsThere && Physics.Line(Hub._playerManager.Outlook, enemy.Head.Position, enemy._HitEffectMask) == null);
    }

    static readonly PerRun<Lull> lull = new(() => new());

    bool Hides => !ShotNow && !vehicleShooting && !bikeShooting && (Crouch || LeftCover || RightCover);

    void EndLull()
    {
        if (!Hides || !unit._agent.Stopped || !Hub._playerManager.IsZoomedIn || !lull.Value.EndsWith(unit)) return;
        Cancel(Shot);
        Call(Shot, 0, every: ShotTime);
    }
}
