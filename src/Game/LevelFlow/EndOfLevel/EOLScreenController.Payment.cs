namespace Brindle.Game;

// Paying what the screen lists. It is done once, however often the buttons are pressed. From the win on it is owed, so whoever leaves before gets it at the next start.
public sealed partial class EOLScreenController
{
    const string Win = "Win", Extra = "Extra";

    /// <summary>The payment begins.</summary>
    public EventList ScoreCalculationCompletedEvent;

    /// <summary>All of it has arrived.</summary>
    public bool rewardsGiven { get; private set; }

    bool paying;

    public void NextButton() => Pay(loadNextLevel: true);
    public void OnlyGiveRewards() => Pay(loadNextLevel: false);
    public void CalculateMultiplier(int multiplier) => Pay(loadNextLevel: true, multiplier);
    public void OnlyMultiplyAndGiveRewards(int multiplier) => Pay(loadNextLevel: false, multiplier);

    /// <summary>Nothing else is chosen while a ticket flies to what it was spent for.</summary>
    void Pay(bool loadNextLevel, int? multiplier = null)
    {
        if (paying || multiplier == null && Hub._moneyController.IsSpendingTicket) return;
        paying = true;
        StopRows();                                     // no chest opens over what flies now
        TotalRewardCache *= multiplier ?? 1;
        if (ExtraRewardCache <= 0) TotalText.Value = $"{Dollar}{TotalRewardCache}";         // he may not have waited for it
        ScoreCalculationCompleted(loadNextLevel);

        var report = new Dictionary<string, object> { ["claim_rewarded"] = multiplier == null ? "continue" : "claim_multiplier", ["level_index"] = Hub.currentLevelIndexString };
        if (multiplier != null) report["multiply"] = $"{multiplier}x";
        Hub.analyticsBridge.SendCustomEventDictionary("level_win_action", report);
    }

    void ScoreCalculationCompleted(bool loadNextLevel)
    {
        var from = Screens.NextButtonGroup.Position;
        var wallet = Hub._moneyController;
        Screens.NextButtonGroup.Active = false;
        Screens.Multiplicator.Active = Screens.MultiplyButtonGroup.Active = false;
        Screens.RestartButtonGroup.Active = false;
        Screens.PVPx2ClaimButtonRoot.Active = Screens.PVPNoThanksButtonRoot.Active = Screens.PVPPlayAgianRoot.Active = false;
        Hub.ShowHideCurrencyUI(true);
        ScoreCalculationCompletedEvent.Raise();
        if (Hub._StarUI && TotalStarCache > 0) wallet.StarSpawnAnimation(TotalStarCache, from);
        if (Hub._GoldBardUI && goldBardReward > 0) wallet.GoldBarSpawnAnimation(goldBardReward, from);

        var (coins, extra) = (TotalRewardCache, ExtraRewardCache);
        Owed.Write(Win, ("Money", coins + extra));      // the rest is paid
        void PayCoins()
        {
            var left = Owed.Take(Win).Sum(one => one.Amount);       // who plays again may have been paid meanwhile, as the level began
            wallet.CoinSpawnAnimation(left, from, () => AllPaid(loadNextLevel));
        }
        if (extra <= 0) PayCoins();
        else Tween(() => extra, left =>
        {
            Screens.TotalExtraRewardCheckPointText.Value = $"+ {Dollar}{left}";
            Screens.TotalText.Value = TotalText.Value = $"{Dollar}{coins + extra - left}";
        }, 0, .5f).Then(PayCoins);
    }

    void AllPaid(bool loadNextLevel)
    {
        if (loadNextLevel) Run(GoOn());
        Screens.MultipliedScoreText.Object.Active = false;
        Hub.SendCurrentCurrencyAnalytics(Hub._moneyController.Money.Value, Hub._moneyController.Gold.Value);
        TotalRewardCache = ExtraRewardCache = 0;
        rewardsGiven = true;
    }

    /// <summary>First he gets what else he has won, if nothing has wanted an answer yet. Otherwise it is where he finds it; spoils are nowhere else, so they always come.</summary>
    static IEnumerator<Wait> GoOn()
    {
        var chests = Hub.intervalChestSystemBridge;
        if (chests.HasSpoils || !Hub.isOnExtraLevel && !Hub._eolReward.HasAsked)
        {
            chests.ShowChestProgress();
            yield return Wait.Until(() => Scenes.First<Standstill>() == null);
        }
        Hub.LoadNextLevelAndResetparameters();
    }

    /// <summary>Stars to pay.</summary>
    public static int TotalStarCache => Player._StarEarnFromLevel + Player._StarEarnFromStealth;

    void OweForWin()
    {
        var rewards = new List<(string, int)> { ("Money", TotalRewardCache + ExtraRewardCache) };
        if (Hub._StarUI) rewards.Add(("Star", TotalStarCache));
        if (Hub._GoldBardUI) rewards.Add(("Gold", goldBardReward));
        Owed.Take(Extra);
        Owed.Write(Win, rewards);
    }

    public void TryGoNextLevel()
    {
        if (rewardsGiven) Hub.LoadNextLevelAndResetparameters();
    }

    // ---- Videos for more

    /// <summary>Each video adds the screen's coins once more.</summary>
    public void CheckpointExtraRewardSuccess()
    {
        if (ExtraRewardCache > 0 && SpawnedRewards.Count > 0) SpawnedRewards[^1].Active = false;
        ExtraRewardCache += TotalRewardCache;
        Owed.Write(Extra, ("Money", ExtraRewardCache)); // the video was seen, also if the level is lost
        SpawnNewRewards(Screens.CheckPointRewardSpawnPoint, "Extra", Screens.Icon(RewardIcon.Money), 0, ExtraRewardCache, true);
        Screens.TotalExtraRewardCheckPointText.Value = $"+ {Dollar}{ExtraRewardCache}";
        Screens.TotalExtraRewardCheckPointText.Object.Active = true;
    }

    public void UpdateMultipliedScoreDynamic(int multipliedValue)
    {
        if (Hub.IsLevelCompleted) Screens.MultipliedScoreText.Value = $"{Dollar}{multipliedValue}";
    }
}
