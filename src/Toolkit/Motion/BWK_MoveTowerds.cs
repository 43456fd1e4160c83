/*
 * Carries an object one frame's step towards a target with each UpdateThis, then raises Moving
 * and, once it is there, the arrival events. These come once: a flag holds them back until the
 * component is enabled again or MovingNowChangeAsStart is called. A target that moves or is
 * exchanged is still followed, but doesn't clear the flag.
 */
namespace Brindle.Toolkit;

/// <summary>Moves an object straight to another. To be asked in each frame.</summary>
public sealed class BWK_MoveTowerds : Component
{
    public SceneObject MovingObject, TargetPosition;

    /// <summary>Units per second.</summary>
    public float Speed = 1;
    public bool MovingNow = true;

    /// <summary>Brings it to the target's size as well.</summary>
    public bool Scale;

    public EventList StartMoving, Moving, TargetArriva;
    public BWKEventSceneObject ThisTargetArrive;

    bool arrived;

    protected override void OnEnabled() => arrived = false;
    protected override void OnStarted() => StartMoving.Raise();

    public void UpdateThis()
    {
        if (!MovingNow) return;
        var step = Speed * Time.Delta;
        MovingObject.Position = Towards(MovingObject.Position, TargetPosition.Position, step);
        // Speed counts here as units of size per second; only the place decides the arrival.
        if (Scale) MovingObject.LocalScale = Towards(MovingObject.LocalScale, TargetPosition.LocalScale, step);
        Moving.Raise();
        if (arrived || Vector3.Distance(MovingObject.Position, TargetPosition.Position) >= .001f) return;
        arrived = true;
        TargetArriva.Raise();
        ThisTargetArrive.Raise(MovingObject);
    }

    static Vector3 Towards(Vector3 from, Vector3 to, float step)
    {
        var left = Vector3.Distance(from, to);
        // With 10 left, a step of 4 goes 0.4 of the way; with 3 left it lands on the target
        // instead of passing it. The check for 0 avoids a division by zero, and a negative step
        // leads away.
        return left == 0 || step >= 0 && left <= step ? to : from + (to - from) * (step / left);
    }

    public void ChangeMovingObject(SceneObject item) => MovingObject = item;
    public void ChangeTargetObject(SceneObject target) => TargetPosition = target;
    public void ChangeSpeed(float speed) => Speed = speed;
    public void MovingNowChangeAsStop() => MovingNow = false;
    public void MovingNowChangeAsStart() => (MovingNow, arrived) = (true, false);
}
