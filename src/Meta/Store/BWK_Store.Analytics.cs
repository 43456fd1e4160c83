/*
 * Reports shop visits, purchases and upgrades. The public methods pick the event and parameter
 * names and pass them to ReportVisit or ReportItem, which send through Reports in one form, both
 * or none, as the switches say. An item event carries the level last given to
 * SetCurrentLevelForAnalytics, so that has to be called before the sale. First visits and first
 * closings are remembered in the preferences, across sessions.
 */
namespace Brindle.Meta;

// What it reports to analytics, as events whose names tell everything, as events with parameters, or both.
public sealed partial class BWK_Store
{
    public bool sendAnalytics = true, sendCustomAnalytics, sendCustomDictionaryAnalytics = true;

    /// <summary>The one there is, if none is named.</summary>
    public BWK_Analytics? analytics;

    // ---- Visits
    public bool sendShopVisitAnalytics = true;
    /// <summary>
    /// The parameter names serve twice: as keys of the dictionary event and as a part of the joined
    /// event name. Changing one changes both forms.
    /// </summary>
    public string shopVisitEventName = "shop_visit", shopVisitOpenedWithParameterName = "opened_with", shopVisitClosedWithParameterName = "closed_with";
    public string shopVisitInLevelValueName = "inlevel", shopVisitMenuValueName = "menu";
    public string uniqueShopVisitEventName = "shop_visit_unique", uniqueShopCloseEventName = "shop_close_unique";

    // ---- Purchases and upgrades
    public bool sendItemPurchaseAnalytics = true;
    public string itemPurchaseEventname = "shop_item_purchase", itemPurchaseClaimRewardedParameterName = "claim_rewarded";
    public string itemPurchaseItemNameParameterName = "item_name", itemPurchaseLevelIndexParameterName = "level_index";
    public bool sendItemUpgradeAnalytics = true;
    public string itemUpgradeEventname = "shop_item_upgrade", itemUpgradeClaimRewardedParameterName = "claim_rewarded";
    public string itemUpgradeItemNameParameterName = "item_name", itemUpgradeLevelIndexParameterName = "level_index";

    /// <summary>
    /// Kept apart from CurrentLevel, which opens products: setting one leaves the other as it was.
    /// Until it is set, item events end in a bare "level_".
    /// </summary>
    string CurrentLevelForAnalytics = "";

    /// <summary>
    /// Looked up at the first report and then kept. While none is found, each report searches
    /// again.
    /// </summary>
    BWK_Analytics? Reports => sendAnalytics ? analytics ??= Scenes.Only<BWK_Analytics>() : null;

    public void SetCurrentLevelForAnalytics(string level) => CurrentLevelForAnalytics = level;

    public void ShopVisitedAnalytics(bool fromMainMenu) =>
        ReportVisit(fromMainMenu, shopVisitOpenedWithParameterName, uniqueShopVisitEventName, "uniqueShopVisitEvent1_sent", "uniqueShopVisitEvent2_sent");

    public void ShopClosedAnalytics(bool fromMainMenu) =>
        ReportVisit(fromMainMenu, shopVisitClosedWithParameterName, uniqueShopCloseEventName, "uniqueShopCloseEvent_sent", "uniqueShopCloseEvent2_sent");

    /// <summary>The player's very first visit to any store is also an event of its own.</summary>
    void ReportVisit(bool fromMainMenu, string parameter, string firstTime, string customFlag, string dictionaryFlag)
    {
        if (!sendShopVisitAnalytics || Reports is not { } reports) return;
        var from = fromMainMenu ? shopVisitMenuValueName : shopVisitInLevelValueName;
        if (sendCustomAnalytics)
        {
            reports.CustomEvent(reports.FormatEventName(shopVisitEventName, storeType, $"{parameter}_{from}"));
            // The flag is used up only when this form is really sent. Each form has its own, so
            // one that is switched on later still reports its first time.
            if (Once(customFlag)) reports.CustomEvent(reports.FormatEventName(firstTime, storeType));
        }
        if (sendCustomDictionaryAnalytics)
        {
            reports.CustomEventDictionary(shopVisitEventName, new() { [parameter] = from });
            if (Once(dictionaryFlag)) reports.CustomEventDictionary(firstTime, new() { ["store_type"] = storeType });
        }
    }

    /// <summary>
    /// Reading also marks: a second call with the same flag returns false. The flags don't contain
    /// storeType, so all stores share them, and renaming one would send its event again.
    /// </summary>
    static bool Once(string flag)
    {
        var first = Preferences.GetInt(flag) == 0;
        Preferences.SetInt(flag, 1);
        return first;
    }

    /// <summary>
    /// The purchase code passes true whenever a video was watched, even if the player paid a part
    /// himself.
    /// </summary>
    public void ItemPurchasedAnalytics(bool claimRewarded, string name)
    {
        if (sendItemPurchaseAnalytics)
            ReportItem(itemPurchaseEventname, name, claimRewarded, itemPurchaseItemNameParameterName, itemPurchaseClaimRewardedParameterName, itemPurchaseLevelIndexParameterName);
    }

    public void ItemUpgradedAnalytics(bool claimRewarded, string name)
    {
        if (sendItemUpgradeAnalytics)
            ReportItem(itemUpgradeEventname, name, claimRewarded, itemUpgradeItemNameParameterName, itemUpgradeClaimRewardedParameterName, itemUpgradeLevelIndexParameterName);
    }

    void ReportItem(string what, string name, bool rewarded, string itemParameter, string rewardedParameter, string levelParameter)
    {
        if (Reports is not { } reports) return;
        // The bool is written here as "True" or "False", so a video purchase on level 3 gives
        // "rv_True" and "level_3", while the dictionary below has "true".
        if (sendCustomAnalytics) reports.CustomEvent(reports.FormatEventName(what, name, $"rv_{rewarded}", "level_" + CurrentLevelForAnalytics));
        if (sendCustomDictionaryAnalytics) reports.CustomEventDictionary(what, new()
        {
            [itemParameter] = name,
            [rewardedParameter] = rewarded ? "true" : "false",
            [levelParameter] = CurrentLevelForAnalytics,
        });
    }
}
