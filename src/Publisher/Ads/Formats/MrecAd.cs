namespace QuillmoorGames;

/// <summary>The medium rectangle. Not every mediation service has it.</summary>
public sealed class MrecAd() : PartialScreenAd("Mrec")
{
    protected override IAdPartialScreen? Ad => (Marquee.Service as IMrecAdHandler)?.Mrec;
    protected override RevenueEvents Events => Config.MrecEvents;
}
