namespace Brindle.Game;

// Whoever is left when the fight is lost.
public sealed partial class EnemyController
{
    const float Hesitates = .5f;                        // until it has left its cover

    /// <summary>Lets its weapon fall and makes itself small.</summary>
    public void GiveUp()
    {
        if (_isDead || Friendly) return;
        _animator.Speed = 1;
        _animator.Set("Move", 0);
        if (Get<GoPointAndShot>() is { } fight)
        {
            fight.Enabled = false;
            if (fight.vehicleShooting || fight.bikeShooting) return;
        }
        foreach (var pose in (ReadOnlySpan<string>)["Target", "CoverHLeft", "CoverHRight", "StandShot", "CrouchShot"]) _animator.Set(pose, false);
        SetAimIkWeight(0, Hesitates);
        Call(Cower, Hesitates + Chance.Between(0, .4f));
    }

    void Cower()
    {
        if (_isDead) return;
        Drop(_enemyWeapon, WeaponLift, _enemyWeapon?.Get<InHand>()?.Bounds);
        _animator.Trigger("Hide");
    }
}
