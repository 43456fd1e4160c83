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

    /// <summary>Name of the currency and cost. The game takes the money and answers with <see cref="Public_CurrencyCheckReturn"/>, at once or later.</summary>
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
    Action? paidFor, watchedFor;                        // what the player gets when the game says that he has paid, or seen the video
    Node? cachedClaimNode;                              // for the video

    /// <summary>Only tells what it is.</summary>
    void ShowInfo(Node node) => Open(ClaimNodeOfferTemplate, RewardsOf(node)).Ways.Active = false;

    void OfferClaim(Node node)
    {
        var window = Open(ClaimNodeOfferTemplate, RewardsOf(node));
        if (RowOf(node).claimRewardsWithRV)
        {
            cachedClaimNode = node;
            AskForVideo(window, Public_ClaimCachedTier, () => BuyClaimTierPressedEvent.Raise(node.Tier, node.IsPremium ? 1 : 0, node.Row));
        }
        else AskForMoney(window, node.IsPremium ? CurrencyAndType.Currency.ClaimPremiumNodeCurrency : CurrencyAndType.Currency.ClaimFreeNodeCurrency, node.Tier, () => ClaimReward(node));
    }

    /// <summary>The button that leads to the next tier.</summary>
    public void OfferIncreaseTier()
    {
        if (maxTierReached || battlePassLocked) return;
        if (debugMode)
        {
            ClaimNextTier();
            return;
        }
        var window = Open(BuyNextTierTemplate, NodesOf(playerCurrentTier + 1).Where(node => RowOf(node).claimRewardsForFree && !IsClaimed(node)).SelectMany(RewardsOf).DistinctBy(reward => reward.rewardName));
        if (tierSkipWithRV) AskForVideo(window, ClaimNextTier, BuyIncreaseTierPressedEvent.Raise);
        else AskForMoney(window, CurrencyAndType.Currency.BuyNextTierCurrency, playerCurrentTier, ClaimNextTier, BuyIncreaseTierPressedEvent.Raise);
        OfferdIncreaseTierEvent.Raise();
    }

    BattlePassOffer Open(Template<BattlePassOffer> template, IEnumerable<Reward> all)
    {
        CloseOffer();
        OfferPanelSFXEvent.Raise();
        offer = template.Make(parent: OffersParent);
        foreach (var reward in all) ShowReward(reward, offer.Rewards)?.Name?.Object.Active = offer.Names == null || all.Count() > 1;
        offer.Names?.Value = string.Join(", ", all.Select(reward => reward.rewardName));
        var words = all.Select(reward => rewards.Find(reward.rewardName)?.description).Where(text => !string.IsNullOrEmpty(text)).Distinct();
        offer.Description?.Value = string.Join("\n", words);
        offer.Description?.Object.Active = words.Any();
        offer.Close.OnClick += CloseOffer;
        return offer;
    }

    void AskForVideo(BattlePassOffer window, Action what, Action pressed)
    {
        watchedFor = what;
        (window.Video.Active, window.Pay.Object.Active) = (true, false);
        if (window.Video.GetBelow<Button>(inactive: true) is not { } button) return;
        button.OnClick += pressed;
        if (debugMode) button.OnClick += RW_Succesful;
    }

    void AskForMoney(BattlePassOffer window, CurrencyAndType.Currency kind, int tier, Action what, Action? pressed = null)
    {
        (window.Video.Active, window.Pay.Object.Active) = (false, true);
        var price = CurrencyAndTypes.First(price => price.currencyType == kind);
        var cost = price.CostAt(tier);
        (window.Price.Value, window.Currency.Sprite) = ($"{cost}", price.currencyIcon);
        window.Pay.OnClick += () =>
        {
            if (paidFor != null) return;                // still being paid for
            pressed?.Invoke();
            paidFor = what;
            if (debugMode) Finish(ref paidFor);
            else RequestCurrencyCheckEvent.Raise(price.currencyName, cost);
        };
    }

    /// <summary>He gets what he has paid for also if he has closed the offer meanwhile.</summary>
    public void Public_CurrencyCheckReturn(bool hasEnough, string currencyName, int currencyAmount)
    {
        if (hasEnough)
        {
            DecreaseCurrencyEvent.Raise(currencyName, -currencyAmount);
            Finish(ref paidFor);
        }
        else
        {
            paidFor = null;
            NotEnoughCurrencyEvent.Raise(currencyName, currencyAmount);
        }
    }

    /// <summary>The video was seen to its end.</summary>
    public void RW_Succesful() => Finish(ref watchedFor);

    void Finish(ref Action? wanted)
    {
        var what = wanted;
        wanted = null;
        CloseOffer();
        what?.Invoke();
    }

    /// <summary>Gives the rewards for which a video was offered last.</summary>
    public void Public_ClaimCachedTier()
    {
        CloseOffer();
        if (cachedClaimNode is { } node) ClaimReward(node);
        cachedClaimNode = null;
    }

    /// <summary>Opens the next tier.</summary>
    public void ClaimNextTier()
    {
        CloseOffer();
        Public_IncreaseTier();
    }

    public void CloseOffer()
    {
        if (offer == null) return;
        offer.Object.Destroy();
        offer = null;
        PanelClosedSFXEvent.Raise();
    }
}
