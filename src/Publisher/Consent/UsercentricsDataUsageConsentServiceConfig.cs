/*
 * Keeps the ids and options that Usercentrics.Initialize gets; iOS reads its own pair of ids, and
 * any other system gets the Android pair.
 */
namespace QuillmoorGames;

/// <summary>How the consent platform knows this game.</summary>
public sealed class UsercentricsDataUsageConsentServiceConfig : Asset
{
    public string settingsIdIos = "", settingsIdAndroid = "", rulesetIdIos = "", rulesetIdAndroid = "";
    public UsercentricsOptions Options = new();

    public string RulesetID => OperatingSystem.IsIOS() ? rulesetIdIos : rulesetIdAndroid;
    public string SettingsID => OperatingSystem.IsIOS() ? settingsIdIos : settingsIdAndroid;
}
