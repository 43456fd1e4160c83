namespace Brindle.Game;

/// <summary>Shows on the HUD where its object is: with a mark above it while it is in sight, with an arrow at the edge while it isn't.</summary>
[Order(2000)]                                           // once the camera has come to stand
public sealed class IndicatorTarget : Component
{
    const float Margin = 64, Rim = ScopeView.Lens - 13;
    const float Above = .5f;                            // metres: a scope makes faces large, and hats

    /// <summary>Has children "Mark" and "Arrow"; the arrow points up.</summary>
    public Template Look;
    public bool Box = true, Arrow;

    Place? look;

    protected override void OnEnabled()
    {
        look = Look.Make(parent: GManager.instance._uiManager.IndicatorRoot).Get<Place>();
        look?.Object.Active = false;                    // until it has its place: this frame may be drawn before
    }

    protected override void OnDisabled() => look?.Object.Destroy();

    protected override void OnFollow()
    {
        if (look == null || Camera.Main is not { } camera) return;
        var seen = camera.ToCanvas(Position + Vector3.UnitY * Above);
        var edge = Canvas.Size / 2 - new Vector2(Margin);
        var at = seen.Z > 0 ? new Vector2(seen.X, seen.Y) : new(seen.X, -MathF.Abs(seen.Y));
        var beyond = ScopeView.Near > 0 ? at.Length() / Rim : MathF.Max(MathF.Abs(at.X) / edge.X, MathF.Abs(at.Y) / edge.Y);
        var inSight = seen.Z > 0 && beyond <= 1;
        if (!inSight) at /= MathF.Max(beyond, 1e-4f);
        look.At = at;
        look.Object.Active = true;
        look.Object.Find("Mark")!.Active = Box && inSight;
        var arrow = look.Object.Find("Arrow")!;
        arrow.Active = Arrow && !inSight;
        arrow.LocalRotation = Angles.Turn(new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(-at.X, at.Y))));
    }
}
