namespace QuillmoorGames.MarqueeModule.Services.Applovin;

/// <summary>An ad whose loads can be held back until others have come. One that was asked for meanwhile then begins.</summary>
interface IApplovinAd
{
    void BlockLoad();
    void UnblockLoad();
}
