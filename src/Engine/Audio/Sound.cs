using Brindle.Audio;
namespace Brindle;

/// <summary>A sound effect or a song, made from a recipe.</summary>
public abstract class Sound : Asset
{
    /// <summary>The last part of its path.</summary>
    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    /// <summary>In seconds; songs have no end.</summary>
    public abstract float Length { get; }

    /// <summary>Has it worked out in the background, so that it is ready when it is played.</summary>
    public void Prepare()
    {
        if (Desk.Now != null) Make();
    }

    private protected virtual void Make() { }

    /// <summary>What is heard of it, once or again and again.</summary>
    internal virtual Voice? Sing(bool loop, MixerGroup group) => null;
}
