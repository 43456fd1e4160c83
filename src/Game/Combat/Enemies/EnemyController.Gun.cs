/*
 * Chooses which of the assigner's two guns is held, keeps it in _enemyWeapon and shows or hides
 * it; OnStarted runs StartAnimations before SetHandGrab, so a grab type can override the pistol of
 * one who sits.
 */
namespace Brindle.Game;

// What it holds, and how it waits at the start.
public sealed partial class EnemyController
{
    SceneObject? _enemyWeapon;

    /// <summary>
    /// Default leaves a weapon that is already chosen alone, so the hidden pistol of one who sits
    /// stays hidden; with none chosen it becomes the rifle.
    /// </summary>
    public void SetHandGrab()
    {
        if (_handGrabType == HandGrabType.Pistol) SwitchGun(0);
        else if (_handGrabType == HandGrabType.FreeHand)
        {
            _animator.Set("NoGunWalk", true);
            SetGunActive(false);
        }
        else if (_handGrabType == HandGrabType.Rifle || _enemyWeapon == null) SwitchGun(1);
    }

    /// <summary>0 is the pistol, everything else the rifle.</summary>
    public void SwitchGun(int gun)
    {
        _enemyWeapon = gun == 0 ? _autoAssigner?.Pistol : _autoAssigner?.Rifle;
        _autoAssigner?.Pistol?.Active = gun == 0;
        _autoAssigner?.Rifle?.Active = gun != 0;
    }

    public void SetGunActive(bool shown) => _enemyWeapon?.Active = shown;

    void StartAnimations()
    {
        if (_startAnimationType != StartAnimationType.Sitting) return;
        SwitchGun(0);
        SetGunActive(false);
        _animator.Set("Sitting", true);
        _agent.Enabled = false;
        if (Get<Patrol>() is { } patrol) patrol.Enabled = false;
    }

    /// <summary>
    /// Brings the pistol into sight, since SwitchGun also activates what StartAnimations hid.
    /// </summary>
    public void SittingAnimationDone()
    {
        _animator.Set("Sitting", false);
        _agent.Enabled = true;
        SwitchGun(0);
    }
}
