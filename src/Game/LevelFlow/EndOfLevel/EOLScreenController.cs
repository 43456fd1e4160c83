namespace Brindle.Game;

/// <summary>
/// Works out what a level or a part of it has earned, lists it row by row, and pays it. It serves the win screen, checkpoints and
/// score matches.
/// </summary>
public sealed partial class EOLScreenController : Component
{
    // ---- Coins for each percent of accuracy, head shot and kill
    public int AccuracyReward = BrindleRemoteConfig.ForAccuracy, HeadshotReward = BrindleRemoteConfig.ForHeadshot, KillReward = BrindleRemoteConfig.ForKill;

    /// <summary>Gold bars for a level of the main story.</summary>
    public int defaultGoldBardReward = BrindleRemoteConfig.GoldBars;

    /// <summary>With the coins, before anything multiplies them.</summary>
    public EventList<int> FinalScoreCalculatedEvent;

    /// <summary>Kills, head shots and points of all score matches so far.</summary>
    public EventList<int, int, int> IncreasePVPLeagueStatsEvent;

    /// <summary>For each row that comes in, and while the total counts up.</summary>
    public SimpleAudioEvent? RowSound, CountSound;

    // ---- What the chapter changes
    public float chapterMultipliar { get; private set; } = 1;
    public int bonusLevelExtraMoney { get; private set; }
    public bool pvpChapterType { get; private set; }
    public int goldBardReward { get; private set; } = 3;

    // ---- What was counted, and its coins
    public int AccuracyCache { get; private set; }
    public int AccuracyRewardCache { get; private set; }
    public int HeadshotCache { get; private set; }
    public int HeadshotRewardCache { get; private set; }
    public int KillCache { get; private set; }
    public int KillRewardCache { get; private set; }

    /// <summary>Coins to pay; a multiplier counts here.</summary>
    public int TotalRewardCache { get; private set; }

    /// <summary>The same before anything multiplied them.</summary>
    public int TotalReward { get; private set; }

    /// <summary>Coins won by videos on this screen.</summary>
    public int ExtraRewardCache { get; set; }

    static GManager Hub => GManager.instance;
    static UIManager Screens => Hub._uiManager;
    static PlayerManager Player => Hub._playerManager;

    public static int LeaguePoints(int kills, int headShots) => kills + 2 * headShots;

    public void SetChapterRewardsModifiers(float chapterMultipliar, int bonusLevelExtraMoney, bool pvpChapterType, int goldBardReward)
    {
        this.chapterMultipliar = chapterMultipliar;
        this.bonusLevelExtraMoney = bonusLevelExtraMoney;
        this.pvpChapterType = pvpChapterType;
        this.goldBardReward = goldBardReward;
    }

    void CalculateScoresHere()
    {
        var better = 65 + 6 * Hub.EarnedStars + Chance.Source.Next(7);         // 89 at most
        foreach (var text in Screens.BetterThanTexts) text.Value = $"BETTER THAN<color=yellow> {better}% </color>OF PLAYERS";
        Hub.CalculateChapterRewardsModifiers();

        AccuracyCache = Math.Clamp(Player.Accuracy(), 0, 100);
        if (AccuracyCache == 100) Hub.IncreaseDailyQuest("Accuracy");
        AccuracyRewardCache = AccuracyCache * AccuracyReward;
        HeadshotCache = Player._TotalHeadShot;
        HeadshotRewardCache = (int)(chapterMultipliar * (HeadshotCache * HeadshotReward) * Player.Bounty);
        KillCache = Player._TotalKills;
        KillRewardCache = (int)(chapterMultipliar * (KillCache * KillReward));
        TotalRewardCache = TotalReward = AccuracyRewardCache + HeadshotRewardCache + KillRewardCache + bonusLevelExtraMoney;
        FinalScoreCalculatedEvent.Raise(TotalRewardCache);
        paying = rewardsGiven = false;
    }
}
