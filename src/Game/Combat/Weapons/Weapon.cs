namespace Brindle.Game;

/// <summary>A weapon as others see it in the marksman's hands.</summary>
public sealed class Weapon : Component
{
    /// <summary>Where bullets leave it; enemies aim there.</summary>
    public SceneObject muzzle;

    /// <summary>What the marksman's arm holds.</summary>
    public SceneObject grip;

    protected override void OnCreated()
    {
        if (Get<InHand>() is not { Weapon: var look }) return;
        muzzle.LocalPosition = look.Muzzle;
        if (look.Right is [var hold, ..]) (grip.LocalPosition, grip.LocalRotation) = (hold.At, hold.Turn);
    }
}
