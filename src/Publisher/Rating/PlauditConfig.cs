namespace QuillmoorGames;

public sealed class PlauditConfig : ModuleConfig
{
    /// <summary>Where the game's store takes reviews. Without one, players are asked nothing.</summary>
    public string ReviewPage = "";

    /// <summary>Asks in the game first, and sends only those to the store who like it.</summary>
    public bool UseBiasedRequest;
    public Template<RatingPromptBase>? promptTemplate;
    public int MinimumStarsRequired = 4;

    public override bool InternetRequired => false;
}
