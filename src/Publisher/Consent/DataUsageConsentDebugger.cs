/*
 * Fills the debug panel of the consent module. The required rows show the state of consent, the
 * optional ones add details of the platform and buttons that set an answer or open its forms. Most
 * rows read their value when their lambda is called, but the answers per service, vendor and
 * purpose are taken once, when the module is ready.
 */
namespace QuillmoorGames;

public sealed class DataUsageConsentDebugger : ModuleDebugger<DataUsageConsentDebugger, DataUsageConsentManager, DataUsageConsentConfig>
{
    protected override void InitializeRequiredParameters()
    {
        base.InitializeRequiredParameters();
        if (DataUsageConsentManager.Service is { } service) AddRequiredView(service.GetType().Name, () => service.Ready, sortPriority: AfterRequired);
        AddRequiredView("UserConsent", () => $"{DataUsageConsentManager.UserConsent}", sortPriority: AfterRequired + 1);
        AddRequiredView("CurrentArea", () => $"{DataUsageConsentManager.CurrentArea}", sortPriority: AfterRequired + 2);
        AddRequiredView("GeoLocationFetchingFailed", () => DataUsageConsentManager.GeoLocationFetchingFailed, sortPriority: AfterRequired + 3);
        AddRequiredView("IsConsentRequiredInThisLocationFromCmp", () => DataUsageConsentManager.IsConsentRequiredInThisLocationFromCmp, sortPriority: AfterRequired + 4);
        AddRequiredView("ShouldCollectConsentFromCmp", () => DataUsageConsentManager.ShouldCollectConsentFromCmp, sortPriority: AfterRequired + 5);
    }

    protected override void InitializeOptionalParameters()
    {
        // Each lambda captures its own response, so the loop gives one button per answer, such as
        // SetUserConsentToNo. While consent is bypassed, SetUserConsent ignores the press.
        foreach (var response in Enum.GetValues<UserResponse>()) AddOptionalButton($"SetUserConsentTo{response}", () => DataUsageConsentManager.SetUserConsent(response));
        AddOptionalView("GeoLocationDetectionMethod", () => $"{ModuleConfig?.GeoLocationDetectionMethod}", sortPriority: 100);
        if (DataUsageConsentManager.Service is not { } service) return;
        AddOptionalView("CountryCode", () => service.CountryCode, sortPriority: 17);
        AddOptionalView("RegionCode", () => service.RegionCode, sortPriority: 18);
        AddOptionalButton("LogTCFData", service.LogTCFData, 300);
        AddOptionalButton("LogACData", service.LogACData, 301);
        AddOptionalButton("ShowBasicConsentForm", service.ShowBasicConsentForm, 302);
        AddOptionalButton("ShowAdvancedConsentForm", service.ShowAdvancedConsentForm, 303);
        // The maps may be filled only while the module starts, so their rows have to wait for it.
        Module.WhenReady(_ => AddAnswers());
    }

    void AddAnswers()
    {
        // ConsentMap is read from storage, so it can hold answers of an earlier run.
        foreach (var (template, allowed) in DataUsageConsentManager.ConsentMap) AddOptionalView(template, () => allowed, sortPriority: 310);
        // Null means that no TC string has been parsed in this run; the lists below are left out
        // then.
        if (DataUsageConsentManager.TcfMap is not { } map) return;
        AddList("VendorConsents", map.VendorConsents);
        AddList("VendorLegitimateInterests", map.VendorLegitimateInterests);
        AddList("PurposeConsents", map.PurposeConsents);
        AddList("PurposeLegitimateInterests", map.PurposeLegitimateInterests);
        if (DataUsageConsentManager.AtpMap is { } providers) AddList("ATPs", providers);
    }

    void AddList<T>(string name, IEnumerable<T> ids)
    {
        // Joined once, so the row keeps this text: ids 1 and 7 give "1;7;", no ids give an empty
        // text.
        var text = string.Concat(ids.Select(id => $"{id};"));
        AddOptionalView(name, () => text, sortPriority: 400);
    }
}
