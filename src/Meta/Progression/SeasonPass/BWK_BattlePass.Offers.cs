namespace Brindle.Meta;

// Rewards and tiers that cost something. The game is asked whether the player can pay, or has seen a video.
public sealed partial class BWK_BattlePass
{
    /// <summary>The first of each kind counts.</summary>
    public List<CurrencyAndType> CurrencyAndTypes = [];

    /// <summary>The next tier can be had at once, for a video or for money.</summary>
    public bool allowTierSkip = true, tierSkipWithRV = true;

    public SceneObject OffersParent;
    public Template<BattlePassOffer> ClaimNodeOfferTemplate, BuyNextTierTemplate;

    /// <summary>Name of the currency and cost. The game takes the money and answers with <see cref="Public_CurrencyCheckReturn"/>.</summary>
    public EventList<string, int> RequestCurrencyCheckEvent;
    public EventList<string, int> NotEnoughCurrencyEvent;

    /// <summary>With what was paid, below 0.</summary>
    public EventList<string, int> DecreaseCurrencyEvent;

    /// <summary>The next tier was offered, and the player wants it.</summary>
    public EventList OfferdIncreaseTierEvent, BuyIncreaseTierPressedEvent;

    /// <summary>The player wants to see a video for rewards: their tier, 1 in a premium row, and the row.</summary>
    public EventList<int, int, int> BuyClaimTierPressedEvent;

    public EventList OfferPanelSFXEvent, PanelClosedSFXEvent;

    BattlePassOffer? offer;
    Action? wanted;                                     // what the player gets once he has paid

    void OfferClaim(Node node)
    {
        var kind = node.IsPremium ? CurrencyAndType.Currency.ClaimPremiumNodeCurrency : CurrencyAndType.Currency.ClaimFreeNodeCurrency;
        Offer(ClaimNodeOfferTemplate, RewardsOf(node), RowOf(node).claimRewardsWithRV, kind, node.Tier, () => ClaimReward(node),
            () => { if (RowOf(node).claimRewardsWithRV) BuyClaimTierPressedEvent.Raise(node.Tier, node.IsPremium ? 1 : 0, node.Row); });
    }

    /// <summary>The button that leads to the next tier.</summary>
    public void OfferIncreaseTier()
    {
        if (maxTierReached || battlePassLocked) return;
        var next = playerCurrentTier + 1;
        var all = NodesOf(next).SelectMany(RewardsOf).DistinctBy(reward => reward.rewardName);
        Offer(BuyNextTierTemplate, all, tierSkipWithRV, CurrencyAndType.Currency.BuyNextTierCurrency, playerCurrentTier, () => Public_SetLevel(Tiers[next].unlockLevel), BuyIncreaseTierPressedEvent.Raise);
        OfferdIncreaseTierEvent.Raise();
    }

    void Offer(Template<BattlePassOffer> template, IEnumerable<Reward> all, bool forVideo, CurrencyAndType.Currency kind, int tier, Action what, Action pressed)
    {
        CloseOffer();
        OfferPanelSFXEvent.Raise();
        (offer, wanted) = (template.Make(parent: OffersParent), what);
        foreach (var reward in all) ShowReward(reward, offer.Rewards);
        var words = all.Select(reward => rewards.Find(reward.rewardName)?.description).Where(text => !string.IsNullOrEmpty(text)).Distinct();
        offer.Description?.Value = string.Join("\n", words);
        offer.Description?.Object.Active = words.Any();
        offer.Video.Active = forVideo;
        offer.Pay.Object.Active = !forVideo;
        offer.Close.OnClick += CloseOffer;
        offer.Pay.OnClick += pressed;
        offer.Video.GetBelow<Button>(inactive: true)?.OnClick += pressed;
        if (forVideo) return;
        var price = CurrencyAndTypes.First(price => price.currencyType == kind);
        var cost = price.CostAt(tier);
        offer.Price.Value = $"{cost}";
        offer.Currency.Sprite = price.currencyIcon;
        offer.Pay.OnClick += () => RequestCurrencyCheckEvent.Raise(price.currencyName, cost);
    }

    public void Public_CurrencyCheckReturn(bool hasEnough, string currencyName, int currencyAmount)
    {
        if (!hasEnough)
        {
            NotEnoughCurrencyEvent.Raise(currencyName, currencyAmount);
            return;
        }
        DecreaseCurrencyEvent.Raise(currencyName, -currencyAmount);
        RW_Succesful();
    }

    /// <summary>The video was seen to its end.</summary>
    public void RW_Succesful()
    {
        var what = wanted;
        CloseOffer();
        what?.Invoke();
    }

    void CloseOffer()
    {
        if (offer == null) return;
        offer.Object.Destroy();
        (offer, wanted) = (null, null);
        PanelClosedSFXEvent.Raise();
    }
}
