namespace Brindle.Game;

/// <summary>The weapon in the player's own hands: what it does, and how a shot looks and sounds.</summary>
public sealed class WeaponOnHand : Component
{
    public int defaultDamage = 30;

    /// <summary>Its crosshair.</summary>
    public Sprite? TargetImage;
    public SceneObject? _muzzleFlash, SilencerObject;
    public bool Silencer;
    public SimpleAudioEvent? ShotSound;

    public EventList RequestGunInfoEvent;
    public EventList<int> SetMagazineCapacityEvent;

    /// <summary>Of a hit just now: less on automatic, more with a borrowed weapon.</summary>
    public int Damage { get; set; } = 30;
    public int MaxBulletNumber { get; set; }
    public int WeaponLevel { get; set; } = 1;
    public int WeaponMaxLevel { get; set; } = 1;
    public int WeaponLevelProgress { get; set; } = 1;
    public PlayerManager? _playerManager { get; set; }

    protected override void OnCreated() => Damage = defaultDamage;
    protected override void OnStarted() => SilencerObject?.Active = Silencer;

    public void Shot()
    {
        if (_muzzleFlash is { ActiveInScene: false } flash) flash.Active = true;
        if (_playerManager is not { LastBulletMoving: true }) ShotSound?.Play(Object);
    }

    public void SetMagazineCapacity(int capacity) => SetMagazineCapacityEvent.Raise(capacity);
    public void SwitchRenderers(bool shown) => Object.Active = shown;
}
