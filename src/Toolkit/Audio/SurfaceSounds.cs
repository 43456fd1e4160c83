namespace Brindle.Toolkit;

/// <summary>What is heard when something touches a surface, by the surface's tag.</summary>
public sealed class SurfaceSounds : Asset
{
    public SimpleAudioEvent Other;
    public Dictionary<string, SimpleAudioEvent> ByTag = [];

    public void Play(string surface, SceneObject at) => ByTag.GetValueOrDefault(surface, Other).Play(at);
}
