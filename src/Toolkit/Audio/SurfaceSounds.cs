namespace Brindle.Toolkit;

/// <summary>What is heard when something touches a surface: by its tag, or else by what it is made of.</summary>
public sealed class SurfaceSounds : Asset
{
    public SimpleAudioEvent Other;
    public Dictionary<string, SimpleAudioEvent> ByTag = [];

    public void Play(SceneObject? surface, SceneObject at)
    {
        var sound = surface is null ? null : ByTag.GetValueOrDefault(surface.Tag) ?? ByTag.GetValueOrDefault($"{Matter.Of(surface)}");
        (sound ?? Other).Play(at);
    }
}
