namespace Brindle.Game;

/// <summary>Confirms each hit with a mark over the crosshair and a sound, and the last one with others.</summary>
public sealed class HitMark : Component
{
    public SceneObject Mark;
    public SimpleAudioEvent? HitSound, LastHitSound;

    protected override void OnEnabled() => Listen(PlayerManager.HitMarked, Show);

    void Show(bool killed)
    {
        Mark.Active = false;
        if (Mark.Get<Image>() is { } image) image.Color = killed ? Color.Parse("#ff5c4a") : Color.White;
        Mark.Active = true;
        (killed ? LastHitSound : HitSound)?.Play();
    }
}
