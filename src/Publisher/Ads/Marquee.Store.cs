namespace QuillmoorGames;

public sealed partial class Marquee
{
    readonly Hoard hoard = QuillmoorGames.Hoard.Preferences("Marquee");
    readonly bool beganAsFirst;

    public Marquee() => beganAsFirst = hoard.Get("FirstSession", true);

    /// <summary>What the module remembers. It is written when the game is paused and when it ends.</summary>
    public static Hoard Hoard => Instance.hoard;

    /// <summary>Whether the game runs for the first time. It ends with the first save.</summary>
    public static bool FirstSession => Hoard.Get("FirstSession", true);

    /// <summary>Whether this run began as the first one, however often was saved since.</summary>
    internal static bool BeganAsFirst => Instance.beganAsFirst;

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
