namespace Brindle.Game;

// The screen between two parts of a level, and what it offers.
public sealed partial class GManager
{
    const string NextOfferKey = "tempGunOrUpgradePack";

    /// <summary>It offers a gun, and so counts for no chest.</summary>
    public bool tempGunOfferAvailable { get; private set; }

    /// <summary>Its screen was left to go on with the level.</summary>
    public EventList CheckPointLeftEvent;

    /// <summary>Restarting takes back the sections that were counted.</summary>
    public bool CheckPointSystemOn;
    public bool offerTemporaryBetterGun = true;

    /// <summary>Asks before the player goes on with little health.</summary>
    public bool confirmationOnLowHealth = true;

    /// <summary>He has come to one; its screen opens a moment later.</summary>
    public void CheckPointReached()
    {
        temporaryGunOffer.IncreaseInterval();
        _checkPointManager.CheckPointEnter();
    }

    public void CheckPointStart(Sprite? missionIcon)
    {
        if (Phase != LevelPhase.Playing) return;        // he may have lost on the last metre
        Enter(LevelPhase.AtCheckpoint);
        Resume();
        _uiManager.ConfirmCheckPointContinueRoot.Active = false;
        _EolScreenController.SpawnNewRewards(_uiManager.CheckPointRewardSpawnPoint, false, .5f);
        _checkPointManager.CurrentCheckPoint++;
        _checkPointManager.CreateProgressBarWithIndex(0, missionIcon);
        _checkPointManager.OpenHealthOffer();
        HushLevelMusic(0);
        _musicManager.PlayMusic(CheckPointTrack);
        var offered = OpenOffer();
        var health = _playerManager._health;
        _uiManager.ExtraRewardRWButtonRoot.Active = CheckpointExtraRewardsOffer || CheckpointExtraRewardsOfferIfHealthFull && health.HealthAi == health.Max && !offered;        // one offer is enough
        if (offered) return;
        ShowInterstitial("CheckPoint", -1);
        if (!isOnExtraLevel) intervalChestSystemBridge.CheckpointIndexIncrement();
    }

    /// <summary>A gun or a pack of upgrades, by turns where there are both. Where the win brings a weapon, that is enough.</summary>
    bool OpenOffer()
    {
        tempGunOfferAvailable = false;
        if (!Videos.Offered) return false;
        var toSnipers = _playerManager.CurrentPlayerTrigger is { } waypoint && waypoint != null && waypoint.ChangeWeaponTo == PlayerTrigger.ChangeWeaponType.Snipers;
        tempGunOfferAvailable = offerTemporaryBetterGun && !(FreeGunOffer && _eolReward.IsNearlyFull) && !_playerManager.tempGunEquipped && !toSnipers && temporaryGunOffer.CheckAvailability();
        if (!tempGunOfferAvailable) return false;

        var gun = true;
        if (characterUpgradePackOffer.CheckAvailability())
        {
            gun = Preferences.GetInt(NextOfferKey, 1) == 1;
            Preferences.SetInt(NextOfferKey, gun ? 0 : 1);
        }
        if (gun) temporaryGunOffer.OnInitialized();
        else characterUpgradePackOffer.OnInitialized();
        return true;
    }

    public void CheckPointUiCompleted()
    {
        var health = _playerManager._health;
        if (confirmationOnLowHealth && health.Max * .2f >= health.HealthAi) _uiManager.ConfirmCheckPointContinueRoot.Active = true;
        else ChecpointContinue();
    }

    public void ChecpointContinue()
    {
        if (!IsInCheckPoint) return;
        _EolScreenController.StopRows();
        Enter(LevelPhase.Playing);
        Resume();
        ShowHideCurrencyUI(false);                      // a ticket may have been spent
        CheckPointLeftEvent.Raise();
    }
}
