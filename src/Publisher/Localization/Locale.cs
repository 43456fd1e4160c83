namespace QuillmoorGames;

/// <summary>A language that the game knows.</summary>
public sealed class Locale
{
    /// <summary>Two letters, such as "en".</summary>
    public string Code;
    public string Name, NativeName;

    /// <summary>Only those with all their texts are offered.</summary>
    public bool Active;
}
