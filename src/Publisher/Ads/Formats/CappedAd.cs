using System.Globalization;
namespace QuillmoorGames;

/// <summary>Full-screen ads that nobody asks for, with some time between them. It counts on between two runs of the game.</summary>
public abstract class CappedAd(string title, string key) : FullScreenAd(title), IAdCapHandler
{
    public event Action? Capped;

    public bool IsCapped => Cooldown > 0;
    public double Cooldown => (NextShowTime - DateTimeUtility.UtcNow).TotalSeconds;
    public DateTime NextShowTime { get => Marquee.Hoard.Get(key, DateTimeUtility.UtcNow); set => Marquee.Hoard.Set(key, value); }

    /// <summary>Seconds before the first one in a player's first session, and between two.</summary>
    protected abstract (int First, int Next) Caps { get; }

    protected override void Subscribe(IAdFullScreen ad)
    {
        base.Subscribe(ad);
        var longest = Math.Max(Config.RewardedVideoInterstitialCap, Math.Max(Caps.First, Caps.Next));
        if (Cooldown > longest) NextShowTime = DateTimeUtility.UtcNow.AddSeconds(longest);     // saved by a wrong clock
        if (Marquee.BeganAsFirst) NextShowTime = DateTimeUtility.UtcNow.AddSeconds(Caps.First);
        LogNextShowTime();
    }

    public sealed override void Show(string? adTag = null)
    {
        if (!IsUsable()) return;
        if (HasScreen) Logger.Info($"{Title} is already showing");
        else if (IsCapped || !TryShow(adTag)) OnFailedToShow();
    }

    protected override void OnFailedToShow()
    {
        base.OnFailedToShow();
        if (IsCapped)
        {
            LogCap(Cooldown);
            Capped.Raise();
        }
        else if (LoadsAfterClose) Load();
    }

    protected abstract void LogCap(double seconds);

    protected void StartCap()
    {
        if (!LoadsAfterClose) return;
        NextShowTime = DateTimeUtility.UtcNow.AddSeconds(Caps.Next);
        LogNextShowTime();
    }

    void LogNextShowTime() => Logger.Debug($"{key} is {NextShowTime.ToString(CultureInfo.InvariantCulture)}");
}
