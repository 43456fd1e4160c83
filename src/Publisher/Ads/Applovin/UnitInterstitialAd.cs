/*
 * Binds the interstitial kind to one trimmed ID; its early check repeats the base's, so that the
 * second log line appears only when the unit really is initialized.
 */
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

sealed class UnitInterstitialAd(string adUnitId) : UnitFullScreenAd(FullScreenKind.Interstitial), IApplovinAd
{
    public override string AdUnitId { get; } = adUnitId.Trim();
    protected override string Tag => "[UNITINTERAD] ";

    public override void Initialize()
    {
        Logger.Info($"[UNITINTERSTITIALAD] Attempt to initialize ad: {AdUnitId}");
        if (Initialized) return;
        Logger.Info($"[UNITINTERSTITIALAD] Initializing ad: {AdUnitId}");
        base.Initialize();
    }
}
