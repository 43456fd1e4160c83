namespace Brindle.Game;

/// <summary>Ties the season pass to the game: its levels follow from the player's, its rewards are paid, its prices taken from the wallet.</summary>
public sealed class BWK_BattlePassBridge : Component
{
    const string SeasonStartKey = "bp_previousSeasonFinishedLevel";

    /// <summary>The player is far enough for seasons, so they run. It comes before his level, which depends on whether the last one is over.</summary>
    public EventList SeasonsReachedEvent;
    public EventList<int> SetBattlePassLevelEvent;

    /// <summary>Whether the player could pay, the currency and how much.</summary>
    public EventList<bool, string, int> OnCurrencyCheckResult;

    /// <summary>The level from which there are seasons.</summary>
    public int battlepassUnlockLevel { get; private set; }

    /// <summary>The player's level when the last season ended; 0 while none has.</summary>
    public int previousSeasonFinishedLevel { get => Preferences.GetInt(SeasonStartKey); private set => Preferences.SetInt(SeasonStartKey, value); }

    static GManager Hub => GManager.instance;

    public void AssignMenuValues(int menuUnlockLevel) => battlepassUnlockLevel = menuUnlockLevel;

    /// <summary>The first season counts from where it was opened, the others from where the one before has ended.</summary>
    public void SetBattlePassLevel(int level)
    {
        if (level < battlepassUnlockLevel) return;
        SeasonsReachedEvent.Raise();
        var first = previousSeasonFinishedLevel is > 0 and var ended ? ended : Math.Max(battlepassUnlockLevel, 1);
        SetBattlePassLevelEvent.Raise(level - first + 1);
    }

    public void SeasonEnded() => previousSeasonFinishedLevel = Hub.SC_GlobalLevelIndex;

    public void ClaimReward(List<string> names, List<int> amounts, List<Sprite> icons, SceneObject button)
    {
        Hub.Get<RewardsBridge>()!.ClaimRewards(names, amounts, icons, button);
        foreach (var name in names)
            if (name == "Money") Hub.IncreaseDailyQuest("UnlockMoneyInBattlePass");
        Hub.IncreaseDailyQuest("UnlockBattlePass");
    }

    public void CheckCurrency(string currencyName, int currencyAmount)
    {
        var wallet = Hub._moneyController;
        int? balance = currencyName switch { "Money" => wallet.Money.Value, "Gold" => wallet.Gold.Value, _ => null };
        var canBuy = balance >= currencyAmount;
        OnCurrencyCheckResult.Raise(canBuy, currencyName, canBuy ? currencyAmount : 0);
        if (canBuy && currencyName == "Money") wallet.IncreaseCoin(-currencyAmount);
        else if (canBuy) wallet.IncreaseDiamond(-currencyAmount);
    }
}
