namespace QuillmoorGames;

/// <summary>Full-screen ads between two levels, with some time between them.</summary>
public sealed class InterstitialAd() : FullScreenAd("Interstitial"), IAdCapHandler
{
    public event Action? Capped;

    protected override IAdFullScreen? Ad => Marquee.Service?.Interstitial;

    public bool IsCapped => Cooldown > 0;
    public double Cooldown => (NextShowTime - DateTimeUtility.UtcNow).TotalSeconds;
    public DateTime NextShowTime { get; set; }

    public override void Show(string? adTag = null) => Capped.Raise();
}
