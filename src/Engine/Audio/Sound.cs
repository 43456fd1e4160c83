namespace Brindle;

/// <summary>A sound effect or a song, made from a recipe.</summary>
public abstract class Sound : Asset
{
    /// <summary>The last part of its path.</summary>
    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    /// <summary>In seconds; songs have no end.</summary>
    public abstract float Length { get; }
}
