namespace QuillmoorGames.MarqueeModule.Services.Applovin;

/// <summary>There is one unit of this kind, so it takes all that is told as its own.</summary>
sealed class AppOpenAd() : UnitFullScreenAd(FullScreenKind.AppOpen)
{
    public override string AdUnitId => Config.AppOpenID ?? "";
    protected override bool Hears(string unit) => true;
}
