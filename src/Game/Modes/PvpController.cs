namespace Brindle.Game;

/// <summary>The screen that looks for an opponent.</summary>
public sealed partial class PvpController : Component
{
    public SceneObject newPersonalBestGO;
}
