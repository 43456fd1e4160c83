namespace QuillmoorGames;

/// <summary>Full-screen ads when the game is opened.</summary>
public sealed class AppOpenAd() : FullScreenAd("App open"), IAdCapHandler
{
    public event Action? Capped;

    protected override IAdFullScreen? Ad => (Marquee.Service as IAppOpenAdHandler)?.AppOpen;

    public bool IsCapped => Cooldown > 0;
    public double Cooldown => (NextShowTime - DateTimeUtility.UtcNow).TotalSeconds;
    public DateTime NextShowTime { get; set; }

    public override void Show(string? adTag = null) => Capped.Raise();
}
