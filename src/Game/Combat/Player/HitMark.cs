namespace Brindle.Game;

/// <summary>Shows a mark over the crosshair for each hit, red for the last one.</summary>
public sealed class HitMark : Component
{
    public SceneObject Mark;

    protected override void OnEnabled() => Listen(PlayerManager.HitMarked, Show);

    void Show(bool killed)
    {
        Mark.Active = false;
        if (Mark.Get<Image>() is { } image) image.Color = killed ? Color.Parse("#ff5c4a") : Color.White;
        Mark.Active = true;
    }
}
