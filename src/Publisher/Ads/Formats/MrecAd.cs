namespace QuillmoorGames;

/// <summary>The medium rectangle.</summary>
public sealed class MrecAd() : PartialScreenAd("Mrec")
{
    protected override IAdPartialScreen? Ad => (Marquee.Service as IMrecAdHandler)?.Mrec;
}
