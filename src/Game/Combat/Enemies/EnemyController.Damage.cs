namespace Brindle.Game;

// Every hit comes through here, whoever fired.
public sealed partial class EnemyController
{
    /// <summary>If it falls by that, the marksman is told that it was he, and whether by the head.</summary>
    public void GetDamage(Vector3 direction, Vector3 hitPoint, int damage, PlayerManager? by = null, bool head = false)
    {
        if (manualTargetEnemyController == null)
        {
            Show(BloodEffect, hitPoint, Angles.Look(direction))?.Parent = Object.Parent;        // on a vehicle it goes along
            GetDamageSound?.Play(Object);
        }
        if (_isDead || _health.isDead || IsDisabledDamage) return;
        _healthBar?.Active = true;
        _health.HealthDecrease(damage);
        GetDamageEvent.Raise();
        if (_health.HealthAi <= 0 && !_isDead) Die(direction, by, head);
    }

    /// <summary>Whether that much would kill it.</summary>
    public bool DiesBy(int damage) => _health.DiesBy(damage);

    /// <summary>Kills it whatever the difficulty says.</summary>
    public void Finish(Vector3 direction, Vector3 hitPoint, PlayerManager? by = null, bool head = false)
    {
        if (_isDead || IsDisabledDamage) return;
        (_health.Spared, _health.HealthAi) = (0, 1);
        GetDamage(direction, hitPoint, Math.Max(_health.Max, 10), by, head);
    }

    /// <summary>On a layer that rays pass, or back on its own.</summary>
    public void SetRagdollLayer(int layer)
    {
        foreach (var zone in Zones) zone.Object.Layer = layer;
    }

    public void SetRagdollOnOff(bool on)
    {
        foreach (var zone in Zones) zone.Enabled = on;
    }

    IEnumerable<Collider> Zones => Object.GetAllBelow<BoneHolder>(inactive: true).Select(holder => holder.Get<Collider>()).OfType<Collider>();

    SceneObject? Show(Template? effect, Vector3 at, Quaternion turn = default) => PoolerCenter.Show(effect, at, turn);
}
