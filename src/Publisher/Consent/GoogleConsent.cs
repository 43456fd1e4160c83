namespace QuillmoorGames;

/// <summary>What Google's advertising may do with the player's data, in its own four parts.</summary>
static class GoogleConsent
{
    const int GOOGLE_ADVERSTING_PLATFORM_VENDOR_ID = 755;

    public static UserResponse AdStorage => Ask(1);
    public static UserResponse AdUserData => Ask(1, 7);
    public static UserResponse AdPersonalization => Ask(3, 4);
    public static UserResponse AnalyticsStorage => Ask(9, 10);

    static UserResponse Ask(params int[] purposes) => DataUsageConsentManager.GetConsent(GOOGLE_ADVERSTING_PLATFORM_VENDOR_ID, purposes);
}
