namespace Brindle.Game;

// What levels pay, and the bar that shows it.
public sealed partial class GManager
{
    /// <summary>The parts of the currency bar that are used at all.</summary>
    public bool _StarUI, _GoldBardUI, _TicketUI;

    /// <summary>A video for more money on checkpoint screens: always, or when health is full.</summary>
    public bool CheckpointExtraRewardsOffer, CheckpointExtraRewardsOfferIfHealthFull;

    // ---- What the current chapter changes about rewards
    public float chapterMultipliar { get; private set; } = 1;
    public int bonusLevelExtraMoney { get; private set; }
    public bool pvpChapterType { get; private set; }
    public int goldBardReward { get; private set; }

    public void ShowHideCurrencyUI(bool value) { }
    public void CalculateChapterRewardsModifiers() { }
    public void SendCurrentCurrencyAnalytics(int money, int gold) { }
}
