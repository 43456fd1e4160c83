/*
 * Derives health, damage and the shown level from the level's scaling value; SetBossHealth then
 * replaces a boss's health with a number of hits, and does so again when the player's weapon is
 * assigned.
 */
namespace Brindle.Game;

// How much it takes and deals: that depends on the level.
public sealed partial class EnemyController
{
    const int FirstLevelsEnd = 4;                       // until there, everybody is weak

    public void SetHealthAndDamage()
    {
        EnemyLevel = Hub.RequestLevelScalingValue(false);
        _damage = DamageAt(EnemyLevel);
        // A computed damage that would take all the player's health in one hit is cut to 80
        // percent of it: with 100 health, 120 becomes 80.
        if (!Friendly && _damage >= Player._health.Max && Hub.enemyDifficulty_Damage <= 0) _damage = (int)(Player._health.Max * .8f);
        var health = Hub.enemyDifficulty_Health > 0 ? Hub.enemyDifficulty_Health : Hub.enemyBaseHealth * (EnemyLevel >= FirstLevelsEnd ? EnemyLevel - 2 : 1);
        SetHealth((int)MathF.Max(health * Roster.HealthShare, 1));
        SetBossHealth();
        ShowLevel();
    }

    static int DamageAt(int level)
    {
        if (Hub.enemyDifficulty_Damage > 0) return (int)MathF.Max(Hub.enemyDifficulty_Damage * Roster.DamageShare, 1);
        // Factor 0 brings the product below to 0 for the first levels, so they deal the floor of
        // 5.
        var factor = level < FirstLevelsEnd ? 0 : Hub.enemyDamageMultipliar;
        return (int)MathF.Max(Hub.Remote_EnemyDamageMultipliar * factor * (Hub.enemyBaseDamage * level) * Roster.DamageShare, 5);
    }

    /// <summary>As many hits as it stands, whatever the player holds.</summary>
    void SetBossHealth()
    {
        if (!isBoss || _isDead || Player is not { CurrentWeaponOnFPSHand: { } weapon }) return;
        var left = _health.Max > 0 ? _health.HealthAi / (float)_health.Max : 1;
        SetHealth(weapon.defaultDamage * BossMultiplier);
        // SetHealth has just refilled it, so the share from before is put back: half of a new 300
        // is 150, and at least 1 remains.
        _health.HealthAi = Math.Max((int)(_health.Max * left), 1);
        EnemyLevel = Hub.RequestLevelScalingValue(false) + BossMultiplier;
        ShowLevel();
    }

    void SetHealth(int health)
    {
        _health.Max = health;
        _health.HealthAi = health;
        _health.SetBars();
    }

    void ShowLevel() => EnemyLevelText?.Value = $"{EnemyLevel}";
}
