/*
 * Adds three motions to the ride. Swerve starts the one from side to side unless the vehicle is
 * dying, Bob(int) calls its own opposite stroke as long as moveUpDown is on, and a lean to either
 * side is followed by LeanReset. The running tweens are kept so that they can be killed. Bobbing
 * and leaning both set the model's local rotation.
 */
namespace Brindle.Game;

// It swerves, bobs and leans.
public sealed partial class VehicleMoveController
{
    Tween? leanTween;
    readonly List<Tween> bobTweens = [];

    // ---- From side to side, with the track as the middle

    void Swerve()
    {
        if (!dying) Swerve(vehicleSettings.leftRightMoveDistance, vehicleSettings.leftRightMoveDuration, ShootToOtherSide);
    }

    /// <summary>A single rider on a bike has the player now to his left and now to his right.</summary>
    void ShootToOtherSide()
    {
        if (vehicleSettings.Biker is { } biker) biker._animator.Set("ShotLeft", Side < 0);
    }

    // ---- Up and down

    IEnumerator<Wait> Bob()
    {
        yield return vehicleSettings.UpDownStartDelay;
        // Once a stroke has begun the list stays filled, so a second call can't start another loop
        // beside the first.
        if (vehicleSettings.moveUpDown && bobTweens.Count == 0) Bob(-1);
    }

    void Bob(int way)
    {
        var (model, seconds) = (Model, vehicleSettings.UpDownMoveDuration);
        // Down comes first: with way -1, a distance of .2 and an angle of 5 it goes to height -.2
        // and roll 5, then to .2 and -5.
        var tilt = Angles.Degrees(model.LocalRotation) with { Z = vehicleSettings.RotateUpDown ? -way * vehicleSettings.UpDownRotateAngle : 0 };
        bobTweens.Clear();
        bobTweens.Add(model.TurnLocalTo(Angles.Turn(tilt), seconds).With(Ease.SineInOut));
        bobTweens.Add(model.MoveLocalTo(model.LocalPosition with { Y = way * vehicleSettings.UpDownMoveDistance }, seconds).With(Ease.SineInOut).Then(() =>
        {
            if (vehicleSettings.moveUpDown) Bob(-way);
        }));
    }

    public void StopMoveUpDownLoop()
    {
        // Killed first, or the old stroke would still set the height against the move back to 0.
        foreach (var tween in bobTweens) tween.Kill();
        vehicleSettings.moveUpDown = false;
        Model.MoveLocalTo(Model.LocalPosition with { Y = 0 }, vehicleSettings.UpDownMoveDuration).With(Ease.SineInOut);
    }

    // ---- Into bends

    public void LeanLeft() => LeanTo(vehicleSettings.leanAmount).Then(LeanReset);
    public void LeanRight() => LeanTo(-vehicleSettings.leanAmount).Then(LeanReset);
    /// <summary>
    /// The wait belongs to the tween in leanTween, so a new lean during it kills this reset.
    /// </summary>
    public void LeanReset() => LeanTo(0).After(vehicleSettings.leanResetDelayDuration);

    Tween<Quaternion> LeanTo(float angle)
    {
        leanTween?.Kill();
        var tween = Model.TurnLocalTo(Angles.Turn(new Vector3(0, 0, angle)), vehicleSettings.leanDuration).With(Ease.SineInOut);
        leanTween = tween;
        return tween;
    }
}
