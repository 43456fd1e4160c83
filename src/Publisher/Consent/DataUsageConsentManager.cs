namespace QuillmoorGames;

/// <summary>Knows what the player allows to be done with data. Without a consent platform there is nothing to ask for.</summary>
public static class DataUsageConsentManager
{
    public static bool IsConsentRequiredInThisLocationFromCmp() => false;
    public static void ShowAdvancedConsentForm() { }
}
