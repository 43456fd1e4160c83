namespace QuillmoorGames.MarqueeModule.Services.Applovin;

/// <summary>What the module is given: one unit, or several that compete where the settings name more than one.</summary>
abstract class BusinessFullScreenAd : ApplovinFullScreenAd, IApplovinAd
{
    readonly ApplovinFullScreenAd current;

    protected BusinessFullScreenAd(ApplovinFullScreenAd current)
    {
        this.current = current;
        Follow(current);
    }

    protected override ApplovinAd? Chosen => current;

    /// <summary>What the log is told when it is initialized, when it loads and when it is shown.</summary>
    protected abstract (string Initialize, string Load, string Show) Words { get; }

    public override void Initialize()
    {
        Trace(Words.Initialize);
        current.Initialize();
    }

    public override void Load()
    {
        if (IsBlocked())
        {
            Trace("Load is blocked, will load once unblocked...");
            return;
        }
        Trace(Words.Load);
        current.Load();
    }

    public override void Show(string? adTag = null)
    {
        Trace(Words.Show);
        current.Show(adTag);
    }

    public override string? ToString() => current.ToString();
}
