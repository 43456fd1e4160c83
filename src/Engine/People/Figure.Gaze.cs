/*
 * Look eases the points that the figure looks and aims at, and their weights, and keeps them in
 * gaze from frame to frame. Reach turns an arm's target into a goal afresh, without easing. Both
 * use inside to bring world places into the space in which the bones are solved.
 */
namespace Brindle;

public sealed partial class Figure
{
    const float Turning = 7;                            // how quickly head and weapon follow

    Gaze gaze;

    internal LookSolver? Looking;
    internal AimSolver? Aiming;
    internal ArmSolver? LeftArm, RightArm;

    /// <summary>The one that a component near it serves: above it, or else below.</summary>
    internal static Figure? Near(Component component) => component.Object.GetAbove<Figure>() ?? component.Object.GetBelow<Figure>(inactive: true);

    void Look(in Matrix4x4 inside)
    {
        // At 60 frames a second this is about .12 of the remaining way; the cap keeps a slow frame
        // from overshooting.
        var part = MathF.Min(1, Time.Delta * Turning);
        // Without an animator the figure still looks, but it does not aim.
        var awake = animator?.Over != true;
        Follow(Looking?.Target, awake ? Looking?.Weight ?? 0 : 0, part, inside, ref gaze.Look, ref gaze.LookWeight);
        Follow(Aiming?.Target, animator?.Aims == true ? Aiming?.Weight ?? 0 : 0, part, inside, ref gaze.Aim, ref gaze.AimWeight);
    }

    static void Follow(SceneObject? target, float wanted, float part, in Matrix4x4 inside, ref Vector3 at, ref float weight)
    {
        // A lost target leaves the last point in place while the weight fades, so the head does
        // not jerk. A new one is taken at once while the weight is below .01, or the gaze would
        // sweep over from an old point.
        if (target == null) wanted = 0;
        else at = weight < .01f ? Vector3.Transform(target.Position, inside) : Vector3.Lerp(at, Vector3.Transform(target.Position, inside), part);
        weight = float.Lerp(weight, wanted, part);
    }

    static Reaching Reach(ArmSolver? arm, in Matrix4x4 inside)
    {
        var reaching = new Reaching { Turn = Quaternion.Identity };
        if (arm == null) return reaching;
        reaching.Swivel = arm.Swivel * arm.PositionWeight;
        // Without a target both weights stay 0, yet the swivel set above still counts.
        if (arm.Target is not { } target || target == null) return reaching;
        var place = target.World * inside;
        (reaching.At, reaching.Turn) = (place.Translation, Quaternion.CreateFromRotationMatrix(place));
        (reaching.AtWeight, reaching.TurnWeight) = (arm.PositionWeight, arm.RotationWeight);
        return reaching;
    }
}
