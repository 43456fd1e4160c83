/*
 * Passes calls on to the one registered consent platform, so that callers needn't check whether
 * there is one. Without it the codes are null and the forms don't open. RegisterService has to run
 * before the module starts, because InitializeService chooses the flow by whether a service is
 * there.
 */
namespace QuillmoorGames;

// The consent platform, if there is one. Without it there is nothing to show and nothing to hear.
public sealed partial class DataUsageConsentManager
{
    IDataUsageConsentService? service;

    public static IDataUsageConsentService? Service => Instance.service;

    /// <summary>The first one stays.</summary>
    public static void RegisterService(IDataUsageConsentService service)
    {
        Instance.service ??= service;
        Instance.Logger.Debug($"Registering Service: {Service!.GetType().Name}");
    }

    public static string? CountryCode => Service?.CountryCode;
    public static string? RegionCode => Service?.RegionCode;

    public static event Action BasicConsentFormClosed
    {
        // Without a service there is nowhere to keep the handler and it is dropped, so subscribe
        // after the registration.
        add { if (Service != null) Service.BasicConsentFormClosed += value; }
        remove { if (Service != null) Service.BasicConsentFormClosed -= value; }
    }

    public static event Action AdvancedConsentFormClosed
    {
        add { if (Service != null) Service.AdvancedConsentFormClosed += value; }
        remove { if (Service != null) Service.AdvancedConsentFormClosed -= value; }
    }

    public static void ShowBasicConsentForm() => Service?.ShowBasicConsentForm();
    public static void ShowAdvancedConsentForm() => Service?.ShowAdvancedConsentForm();
}
