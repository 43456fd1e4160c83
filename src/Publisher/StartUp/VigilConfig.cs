namespace QuillmoorGames;

public sealed class VigilConfig : ModuleConfig
{
    /// <summary>The start isn't over with the first scene after this module's own start: the game tells when it is.</summary>
    public bool CustomStartupTracking;

    public override bool InternetRequired => false;
}
