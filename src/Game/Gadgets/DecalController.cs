namespace Brindle.Game;

/// <summary>Lets a decal on the ground grow when it is switched on, each time turned another way.</summary>
public sealed class DecalController : Component
{
    public Decal projector;
    public float TargetScale = .5f, TransitionTime = .5f;

    Tween? growing;

    protected override void OnEnabled()
    {
        projector.Object.LocalRotation = Angles.Turn(new Vector3(-90, Chance.Source.Next(360), 0));
        growing = projector.Tween(() => projector.Size, size => projector.Size = size, TargetScale, TransitionTime).From(0);
    }

    protected override void OnDisabled()
    {
        growing?.Kill();
        projector.Size = 0;
    }
}
