namespace Brindle.Game;

/// <summary>A weapon as others see it in the marksman's hands.</summary>
public sealed class Weapon : Component
{
    public SceneObject muzzle;
    public SceneObject? grip;
}
