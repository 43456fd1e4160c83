namespace Brindle.Game;

/// <summary>Lets a camera draw into a picture only while this is switched on.</summary>
public sealed class CameraRenderTextureBugFixer : Component
{
    public Camera Camera;
    public Image Picture;

    protected override void OnEnabled() => (Camera.Into, Camera.Enabled) = (Picture, true);
    protected override void OnDisabled() => (Camera.Into, Camera.Enabled) = (null, false);
}
