namespace QuillmoorGames;

public sealed class SatchelConfig : ModuleConfig
{
    /// <summary>By their ids. What isn't here can't be owned.</summary>
    public Dictionary<string, Item> itemDatabase = [];

    /// <summary>Writes every change at once, instead of when the game is paused or ends.</summary>
    public bool AutoSave = true;

    public override bool InternetRequired => false;
}
