namespace QuillmoorGames;

static class MaxSdkUtils
{
    /// <summary>Units of the canvas in one of the units that ads are measured in. With two, the screen is as large as a phone's.</summary>
    public static float GetScreenDensity() => 2;
    public static float GetAdaptiveBannerHeight(float width) => width < 728 ? 50 : 90;
}
