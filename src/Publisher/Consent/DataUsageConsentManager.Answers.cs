using System.Globalization;
namespace QuillmoorGames;

// What the player allows. Whoever wants to send something asks here, each in the terms that its consent is kept in.
public sealed partial class DataUsageConsentManager
{
    readonly Hoard hoard = Hoard.Preferences("DataUsageConsentManager");
    ConsentString? tcfMap;
    List<ulong>? atpMap;

    /// <summary>Raised after every change of what the player allows.</summary>
    public static EventList ConsentUpdated = new();

    /// <summary>For who has the players' consent by other means: nobody is asked, and everything counts as allowed. Set it before the module starts.</summary>
    public static bool IsConsentStructureBypassed { get => Instance.bypassed; set => Instance.bypassed = value; }
    bool bypassed;

    /// <summary>Whether the player has answered at all.</summary>
    public static UserResponse UserConsent => IsConsentStructureBypassed ? UserResponse.Yes : (UserResponse)Preferences.GetInt("userConsent");

    public static void SetUserConsent(UserResponse response)
    {
        if (IsConsentStructureBypassed) return;
        Preferences.SetInt("userConsent", (int)response);
        Instance.Logger.Info($"Setting user consent as {response}");
    }

    /// <summary>Whether a consent platform says that the law asks for consent where the player is.</summary>
    public static bool IsConsentRequiredInThisLocationFromCmp => Service is { IsConsentRequiredInThisLocation: true };
    public static bool ShouldCollectConsentFromCmp => Service is { ShouldCollectConsent: true };

    // As the platform told them last, in this run or an earlier one
    public static string TcString => Instance.hoard.Get("TcString", "");
    public static string AcString => Instance.hoard.Get("AcString", "");
    public static Dictionary<string, bool> ConsentMap => Instance.hoard.Get<Dictionary<string, bool>>("ConsentMap", []);

    public static ConsentString? TcfMap => Instance.tcfMap;

    /// <summary>The ad technology providers that the player agreed to, by their numbers.</summary>
    public static IReadOnlyList<ulong>? AtpMap => Instance.atpMap;

    /// <summary>A platform that could not start doesn't undo what the player told it earlier.</summary>
    static bool IsConsentRequired => !IsConsentStructureBypassed && (IsConsentRequiredInThisLocationFromCmp || Service is { Ready: false } && ConsentMap.Count > 0);

    /// <summary>By the consent platform's name of a service.</summary>
    public static UserResponse GetConsent(string templateId)
    {
        if (!IsConsentRequired) return NotRequired(templateId);
        var map = Service!.Ready ? Service.ConsentMap : ConsentMap;
        if (map == null) return Unknown("ConsentMap is null. Returning Unknown");
        if (!map.TryGetValue(templateId, out var allowed)) return Unknown($"Consent for {templateId} is not found in ConsentMap. Returning Unknown");
        Instance.Logger.Debug($"Consent for {templateId} is {allowed}");
        return Answer(allowed);
    }

    /// <summary>By the numbers of a vendor and of all purposes that the data is needed for.</summary>
    public static UserResponse GetConsent(int vendorId, params int[] purposeIds)
    {
        var what = $"vendor {vendorId} and purposes {string.Join(", ", purposeIds)}";
        if (!IsConsentRequired) return NotRequired(what);
        if (TcfMap is not { } map) return Unknown($"TcfMap is null. Returning Unknown for {what}");
        var (consents, interested) = (map.VendorConsents.Contains(vendorId), map.VendorLegitimateInterests.Contains(vendorId));
        if (!consents && !interested)
        {
            Instance.Logger.Warn($"Vendor {vendorId} isn't in the vendor consents list or vendor legitimate interests list. Returning No for {what}");
            return UserResponse.No;
        }
        var allowed = purposeIds.Length > 0 && purposeIds.All(IsCovered);
        Instance.Logger.Debug($"Returning {allowed} for {what}");
        return Answer(allowed);

        bool IsCovered(int purpose)
        {
            var why = consents && map.PurposeConsents.Contains(purpose) ? "consent" : interested && map.PurposeLegitimateInterests.Contains(purpose) ? "legitimate interest" : null;
            if (why != null) Instance.Logger.Debug($"Vendor {vendorId} has {why} for purpose id {purpose}");
            else Instance.Logger.Warn($"Vendor {vendorId} doesn't have consent or legitimate interest for purpose id {purpose}");
            return why != null;
        }
    }

    /// <summary>By the number of an ad technology provider.</summary>
    public static UserResponse GetConsent(ulong providerId)
    {
        if (!IsConsentRequired) return NotRequired($"Google ATP ID: {providerId}.");
        if (AtpMap is not { } providers) return Unknown($"AtpMap is null. Returning Unknown for Google ATP {providerId}");
        var answer = Answer(providers.Contains(providerId));
        Instance.Logger.Debug($"Consent for Google ATP ID: {providerId} is {answer}");
        return answer;
    }

    /// <summary>Where no platform asks, the one question of our own counts, if there is anything to ask for.</summary>
    static UserResponse NotRequired(string what)
    {
        if (IsDataSent && UserConsent != UserResponse.Yes)
        {
            Instance.Logger.Warn($"The player hasn't said yes. Returning {UserConsent} for {what}");
            return UserConsent;
        }
        Instance.Logger.Debug($"Consent is {(IsConsentStructureBypassed ? "bypassed in this build" : "not required in this location from CMP")}. Returning Yes for {what}");
        return UserResponse.Yes;
    }

    static UserResponse Unknown(string why)
    {
        Instance.Logger.Warn(why);
        return UserResponse.Unknown;
    }

    static UserResponse Answer(bool allowed) => allowed ? UserResponse.Yes : UserResponse.No;

    // ---- What the platform tells

    void ServiceOnConsentUpdated()
    {
        hoard.Set("TcString", service!.TCString);
        hoard.Set("AcString", service.ACString);
        hoard.Set("ConsentMap", service.ConsentMap ?? []);
        hoard.Save();
        ParseTcString();
        ParseAcString();
        ConsentUpdated.Raise();
    }

    void ParseTcString()
    {
        if (string.IsNullOrEmpty(TcString))
        {
            Logger.Error("TCString is null or empty");
            return;
        }
        try { tcfMap = ConsentString.Parse(TcString); }
        catch (FormatException e) { Logger.Error($"The TC string {TcString} can't be read: {e.Message}"); }
    }

    /// <summary>Such as "2~1.35.41~dv.9.21": the version, who may use data, and who was only told to the player.</summary>
    void ParseAcString()
    {
        if (string.IsNullOrEmpty(AcString))
        {
            Logger.Error("ACString is null or empty");
            return;
        }
        var parts = AcString.Split('~');
        if (parts.Length is not (2 or 3))
        {
            Logger.Error("The AC string is not in the expected format.");
            return;
        }
        string[] consented = parts.Length == 3 ? [.. Ids(parts[1])] : [];
        string[] disclosed = parts[^1] is ['d', 'v', '.', .. var others] ? [.. Ids(others).Except(consented)] : [];
        atpMap = [];
        foreach (var id in consented)
            if (ulong.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out var number)) atpMap.Add(number);
        Logger.Debug($"Specification Version: {parts[0]}");
        Logger.Debug($"User-Consented ATP IDs: {List(consented)}");
        Logger.Debug($"Disclosed ATP IDs: {List(disclosed)}");

        static IEnumerable<string> Ids(string text) => text.Split('.', StringSplitOptions.RemoveEmptyEntries).Distinct();
        static string List(string[] ids) => ids.Length > 0 ? string.Join(", ", ids) : "None";
    }
}
