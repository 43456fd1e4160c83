namespace QuillmoorGames;

public sealed partial class Marquee
{
    readonly Hoard hoard = QuillmoorGames.Hoard.Preferences("Marquee");

    /// <summary>What the module remembers. It is written when the game is paused and when it ends.</summary>
    public static Hoard Hoard => Instance.hoard;

    /// <summary>Whether the game runs for the first time. It ends with the first save.</summary>
    public static bool FirstSession => Hoard.Get("FirstSession", true);

    /// <summary>Dollars.</summary>
    public static double CumulativeRevenue { get => Hoard.Get("CumulativeRevenue", 0.0); set => Hoard.Set("CumulativeRevenue", value); }

    public static int BannerImpressionCount { get => Hoard.Get("BannerImpressionCount", 0); set => Hoard.Set("BannerImpressionCount", value); }
    public static int InterstitialImpressionCount { get => Hoard.Get("InterstitialImpressionCount", 0); set => Hoard.Set("InterstitialImpressionCount", value); }
    public static int RewardedImpressionCount { get => Hoard.Get("RewardedImpressionCount", 0); set => Hoard.Set("RewardedImpressionCount", value); }

    static void SaveHoard()
    {
        Hoard.Set("FirstSession", false);
        Hoard.Save();
    }
}
