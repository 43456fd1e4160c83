namespace Brindle;

/// <summary>A sound effect or a song, made from a recipe.</summary>
public abstract class Sound : Asset
{
    /// <summary>In seconds; songs have no end.</summary>
    public abstract float Length { get; }
}
