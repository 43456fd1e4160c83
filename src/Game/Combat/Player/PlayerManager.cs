namespace Brindle.Game;

/// <summary>The marksman of a level.</summary>
public sealed partial class PlayerManager : Component
{
    public enum PlayerGunType { Pistols, Rifles, Snipers }

    // ---- Scene data
    public Camera _mainCamera;
    public CameraRig _cameraBrain;

    /// <summary>What the camera sees while the player walks.</summary>
    public Layers GamePlayLayer;
    public BWK_Health _health;

    /// <summary>The weapon at the level's start.</summary>
    public PlayerGunType _playerGunStartType;

    /// <summary>The level ends with a view of its last bullet.</summary>
    public bool LastBulletEffectActive;
    public EventList ForceCompleteReloadEvent;

    // ---- Counters of the level
    public int _TotalEnemies { get; set; }
    public int _TotalKills { get; set; }
    public int _TotalHeadShot { get; set; }
    public int _StarEarnFromLevel { get; set; }
    public int _StarEarnFromStealth { get; set; }
    public int StealthPercentage { get; set; }
    public int _MaxBulletForLevel { get; set; }
    public int ExtraBulletForLevel { get; set; }

    // ---- State
    public PlayerGunType currentGunType { get; set; }
    public WeaponOnHand? CurrentWeaponOnFPSHand { get; set; }
    public PlayerTrigger? CurrentPlayerTrigger { get; set; }
    public int _playerTriggerIndex { get; set; }
    public bool IsZoomedIn { get; set; }

    /// <summary>The aim or fire button is held.</summary>
    public bool Pressing { get; set; }
    public bool IsAutoFire { get; set; }
    public bool Reloading { get; set; }
    public bool IsAlarmStarted { get; set; }
    public bool isLastBulletFired { get; set; }
    public bool LastBulletMoving { get; set; }
    public Tween? LastBulletMoveTween { get; set; }
    public bool tempGunEquipped { get; set; }

    /// <summary>A change of weapon waits for its moment.</summary>
    public bool tempWeaponQueue { get; set; }

    /// <summary>The next weapon gets the damage below instead of its own.</summary>
    public bool forceNewDamage { get; set; }
    public int forcedDamageByTempGun { get; set; }

    /// <summary>Hits in percent of all shots.</summary>
    public int Accuracy() => 0;
    public float CalculateStealthPercentage() => 0;
    public void KillInfoUI() { }
    public void UpdateKillInfoUI() { }

    public void ZoomIn() { }
    public void ZoomOut() { }
    public void ZoomOutDelay() { }
    public void CancelZoomOut() { }
    public void ZoomOutForced() { }
    public void ShotStart(bool shot) { }
    public void SetGunAuto(bool automatic) { }
    public void ForceReload() { }
    public void KnifeButtonFunc() { }

    /// <summary>Back to the fight with full health and a new clock.</summary>
    public void Revive()
    {
        var hub = GManager.instance;
        _health.HealthAi = _health.Max;
        _health.HealthDecrease(0);                      // tells the bars
        hub._uiManager.FailScreen.Active = false;
        hub._uiManager._FocusButtonGO.Object.Active = true;
        hub._uiManager.GameplayScreen.Active = !hub.IsLevelCompleted;
        _mainCamera.Sees = GamePlayLayer;
        hub.IsLevelFailed = false;
        hub.TimerStartFunc();
        if (hub.TimerOn) hub._uiManager.TimerRoot.Active = true;
        if (hub.StarSystemOn) hub._uiManager.TopStarsRoot.Active = true;
    }

    public void ForceToCheckPoint(Vector3 position) { }

    /// <summary>Once, when the checkpoint is left. Its button alone isn't enough: it may ask whether the player really wants to go on.</summary>
    public void DoSomethingAfterCheckpoint(Action action) => GManager.instance.CheckPointLeftEvent.Once(action);
    public void DoSomethingAfterReloadEnd(Action action) { }
    public void EquipTemporaryGun(PlayerGunType gunType, List<string> templateNames) { }
    public void EquipTemporaryArmor(string armorName, float value) { }
}
