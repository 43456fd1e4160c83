namespace Brindle.Game;

/// <summary>Hides an object that isn't meant for this platform.</summary>
public sealed class PlatformCheck : Component
{
    public SceneObject CheckForThisObject;
    public bool Shown;

    protected override void OnEnabled()
    {
        if (!Shown) CheckForThisObject.Active = false;
    }
}
