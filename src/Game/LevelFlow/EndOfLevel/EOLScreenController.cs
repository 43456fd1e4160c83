namespace Brindle.Game;

/// <summary>Works out what a level or a part of it has earned, lists it row by row, and pays it.</summary>
public sealed partial class EOLScreenController : Component
{
    // ---- Coins for each
    public int AccuracyReward = 1, HeadshotReward = 10, KillReward = 5;

    /// <summary>Gold bars for a level of the main story.</summary>
    public int defaultGoldBardReward = 12;

    /// <summary>The win screen's rows stand below it.</summary>
    public SceneObject RewardSpawnPoint;
    public float SpawnFirstTimeDelay = 1;

    /// <summary>Seconds between two rows.</summary>
    public float SpawnDelayTime = .4f;

    /// <summary>Coins won by videos on this screen.</summary>
    public int ExtraRewardCache { get; set; }

    public EventList ScoreCalculationCompletedEvent;

    /// <summary>With the coins, before they are multiplied.</summary>
    public EventList<int> FinalScoreCalculatedEvent;

    /// <summary>Kills, head shots and points of all score matches so far.</summary>
    public EventList<int, int, int> IncreasePVPLeagueStatsEvent;

    /// <summary>Begins a screen.</summary>
    public void SpawnNewRewards(SceneObject spawnPoint, bool goldReward, float firstDelay) { }

    /// <summary>Makes a row and adds it to a list. A total or value of 0 isn't shown.</summary>
    public SceneObject SpawnNewRewards(SceneObject spawnPoint, string label, Sprite? sprite, List<SceneObject> list, int total, int value, bool dollarSign) => null!;

    // ---- Buttons
    public void NextButton() { }
    public void OnlyGiveRewards() { }
    public void CalculateMultiplier(int multiplier) { }
    public void OnlyMultiplyAndGiveRewards(int multiplier) { }
    public void TryGoNextLevel() { }
    public void CheckpointExtraRewardSuccess() { }
    public void UpdateMultipliedScoreDynamic(int multipliedValue) { }
}
