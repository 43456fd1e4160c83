namespace Brindle.Toolkit;

/// <summary>Tells what the player does with the pointer beside all buttons, and where: in units of the canvas.</summary>
public class TouchInput : Component
{
    public BWKEventVector3 TouchDownPoint, TouchUpPoint;

    /// <summary>In each frame in between.</summary>
    public BWKEventVector3 TouchUpdatePoint;

    /// <summary>Let go soon and in the same place, or far from there.</summary>
    public BWKEventVector3 TouchFingerTabPoint, TouchFingerSwipePoint;

    const float Soon = .3f, Near = 16, Far = 80;

    Vector2 began;
    double since;

    public bool Touching { get; private set; }

    protected override void OnFrame()
    {
        var point = new Vector3(Input.Pointer, 0);
        if (!Touching && Input.Pressed(Key.MouseLeft) && !Input.Captured && !Canvas.UnderPointer)
        {
            (Touching, began, since) = (true, Input.Pointer, Time.Real);
            TouchDownPoint.Raise(point);
        }
        if (!Touching) return;
        TouchUpdatePoint.Raise(point);
        if (!Input.Held(Key.MouseLeft)) End(point);
    }

    void End(Vector3 point)
    {
        Touching = false;
        TouchUpPoint.Raise(point);
        if (Time.Real - since > Soon) return;
        var way = Vector2.Distance(began, Input.Pointer);
        if (way < Near) TouchFingerTabPoint.Raise(point);
        else if (way > Far) TouchFingerSwipePoint.Raise(point);
    }

    protected override void OnDisabled() => Touching = false;
}
