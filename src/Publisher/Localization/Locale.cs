namespace QuillmoorGames;

/// <summary>A language that the game knows.</summary>
public sealed class Locale
{
    /// <summary>Two letters, such as "en".</summary>
    public string Code;
    public string Name, NativeName;

    /// <summary>For languages whose letters the game's own font lacks: a file in content/fonts, without its ending.</summary>
    public string Font = "";

    /// <summary>Only those with all their texts are offered.</summary>
    public bool Active;
}
