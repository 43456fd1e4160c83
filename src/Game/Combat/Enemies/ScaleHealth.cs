namespace Brindle.Game;

/// <summary>Gives targets that are no people as much health as the level or the player's weapon asks for.</summary>
public sealed class ScaleHealth : Component
{
    public BWK_Health health;
    public int baseHealth = 30;
    public bool scaleByGlobalLevelIndex, scaleByPlayerDamage;
    public float playerDamageScaleMultiplier = 1.5f;

    bool known;                                         // how much it had

    protected override void OnEnabled()
    {
        if (scaleByGlobalLevelIndex) Listen(GManager.GetGlobalLevelInfoEvent, ScaleByGlobalLevel);
        if (scaleByPlayerDamage) Listen(PlayerManager.PlayerWeaponAssignEvent, ScaleByPlayerDamage);
    }

    protected override void OnStarted()
    {
        if (scaleByGlobalLevelIndex) ScaleByGlobalLevel(GManager.instance.SC_GlobalLevelIndex);
        if (scaleByPlayerDamage) ScaleByPlayerDamage();
    }

    public void ScaleByGlobalLevel(int level) => Set(baseHealth * Math.Max(level, 1));

    public void ScaleByPlayerDamage()
    {
        if (GManager.instance is { HasPlayer: true, _playerManager.CurrentWeaponOnFPSHand: { } weapon }) Set((int)(playerDamageScaleMultiplier * weapon.Damage));
    }

    /// <summary>Another weapon heals no wounds and wakes no dead.</summary>
    void Set(int value)
    {
        if (health.isDead) return;
        var left = known ? health.HealthAi / (float)health.Max : 1;
        known = true;
        health.Max = value;
        health.HealthAi = Math.Max((int)(value * left), 1);
        health.SetBars();
    }
}
