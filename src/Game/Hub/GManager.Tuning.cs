namespace Brindle.Game;

// Numbers that the player, the enemies and the HUD read.
public sealed partial class GManager
{
    // ---- Camera and look
    public float CameraZoomTransitionTime = .2f, CameraZoomTransitionTimeDefault = 1;
    public float CameraDefaultSensitivity = 1;

    /// <summary>While aiming a pistol or a rifle.</summary>
    public float CameraPistolAndRifletSensitivity = .5f;

    /// <summary>The player's own setting.</summary>
    public float CameraSensitivityMultipliar = 1;

    // ---- Play
    /// <summary>The speed of people, lower while a door is kicked in.</summary>
    public float SlowMotionMultiplier { get; set; } = 1;

    /// <summary>Seconds that the player may stay out of cover before shots hurt.</summary>
    public float CoverTime { get; set; } = 2;

    /// <summary>Seconds to win a fight with the knife.</summary>
    public float KnifeKillTime = 5;

    /// <summary>One sees closer what the crosshair is on, if it can be shot.</summary>
    public bool autoZoomIn;

    // ---- People's strength
    /// <summary>Per step of the scaling level.</summary>
    public int enemyBaseHealth = 30, enemyBaseDamage = 35;
    public float enemyDamageMultipliar = .2f;
    public int hostageBaseHealth = 100;

    // ---- Values that a remote setting may replace; see RemoteDatasAssigned
    public float Remote_EnemyDamageMultipliar { get; set; } = 1;
    public int Remote_GoldBarReward { get; set; } = BrindleRemoteConfig.GoldBars;
    public int Remote_AccuracyReward { get; set; } = BrindleRemoteConfig.ForAccuracy;
    public int Remote_HeadshotReward { get; set; } = BrindleRemoteConfig.ForHeadshot;
    public int Remote_KillReward { get; set; } = BrindleRemoteConfig.ForKill;
    public float Remote_BonusLevelEOLMultipliar { get; set; } = BrindleRemoteConfig.BonusMultiplier;
    public int Remote_EnemyDifficultyIndex { get; set; }

    /// <summary>Takes over the remote values.</summary>
    public void RemoteDatasAssigned()
    {
        _EolScreenController.defaultGoldBardReward = Remote_GoldBarReward;
        _EolScreenController.AccuracyReward = Remote_AccuracyReward;
        _EolScreenController.HeadshotReward = Remote_HeadshotReward;
        _EolScreenController.KillReward = Remote_KillReward;
        foreach (var type in missionInfoData.bonusChapterTypes) type.EOLMultipliar = Remote_BonusLevelEOLMultipliar;
        chapterDifficulties.AssignABTestValue(Remote_EnemyDifficultyIndex);
    }
}
