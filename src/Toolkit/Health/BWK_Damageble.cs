namespace Brindle.Toolkit;

/// <summary>Turns hits by weapons into damage, less what it can defend.</summary>
public sealed class BWK_Damageble : Component, IDamageble<SceneObject, Vector3, Vector3>
{
    public BWK_Health health;
    public int MultiplyDamage = 1, Defend;

    /// <summary>Counts instead of <see cref="Defend"/>.</summary>
    public BWKIntVariables? DefendWithVariable;
    public bool CanGetDamage = true;

    public EventList DamageEvent;

    /// <summary>With the hit that kills, and with all that follow.</summary>
    public EventList AfterDieDamage;
    public BWKEventVector3Vector3 GetDamagePointNormal;

    public void Damage(SceneObject weapon, Vector3 point, Vector3 normal)
    {
        if (health == null) return;
        if (!health.isDead && CanGetDamage && Object.ActiveInScene && weapon.Get<BWK_WeaponSelect>() is { CanGiveDamage: true, Weapon: { } kind })
        {
            health.HealthDecrease((kind.Attack - (DefendWithVariable?.Value ?? Defend)) * MultiplyDamage);
            DamageEvent.Raise();
            GetDamagePointNormal.Raise(point, normal);
        }
        if (health.isDead) AfterDieDamage.Raise();
    }

    public void CanGetDamageControl(bool can) => CanGetDamage = can;
    public void SetMultiplyDamage(int factor) => MultiplyDamage = factor;
}
