namespace Brindle.Game;

/// <summary>The weapon in the player's own hands: what its bullets do, and how a shot looks and sounds.</summary>
public sealed class WeaponOnHand : Component
{
    /// <summary>Of a hit, whatever else changes it.</summary>
    public int defaultDamage = 30;

    /// <summary>The weapon's crosshair.</summary>
    public Sprite? TargetImage;
    public Particles? _muzzleFlash;
    public SceneObject? SilencerObject;
    public bool Silencer;
    public SimpleAudioEvent? ShotSound;

    /// <summary>Asks the hands for the gun's news.</summary>
    public EventList RequestGunInfoEvent;
    public EventList<int> SetMagazineCapacityEvent;

    /// <summary>Of a hit just now: less on automatic, another one with a borrowed weapon.</summary>
    public int Damage { get; set; } = 30;
    public int MaxBulletNumber { get; set; }

    /// <summary>2 is twice as fast.</summary>
    public float ReloadSpeed { get; set; } = 1;
    public int WeaponLevel { get; set; } = 1;
    public int WeaponMaxLevel { get; set; } = 1;
    public int WeaponLevelProgress { get; set; } = 1;
    public PlayerManager? _playerManager { get; set; }

    protected override void OnCreated() => Damage = defaultDamage;
    protected override void OnStarted() => SilencerObject?.Active = Silencer;

    public void Shot()
    {
        if (_muzzleFlash is { Playing: false } flash)
        {
            flash.Object.Active = true;
            flash.Play();
        }
        if (_playerManager is not { LastBulletMoving: true }) ShotSound?.Play(Object);
    }

    public void SetMagazineCapacity(int bullets) => SetMagazineCapacityEvent.Raise(bullets);

    public void SwitchRenderers(bool shown)
    {
        foreach (var model in Object.GetAllBelow<Model>(inactive: true)) model.Enabled = shown;
        foreach (var model in Object.GetAllBelow<Boned>(inactive: true)) model.Enabled = shown;
    }
}
