namespace Brindle.Toolkit;

/// <summary>Reads a handle: where it stands between two ends becomes a value from -1 to 1 on each axis. To be asked in each frame.</summary>
public sealed class BWK_InputController : Component
{
    /// <summary>Which of the events are raised.</summary>
    public bool X, Y, Z, XYZ;

    /// <summary>The local places that count as -1 and as 1.</summary>
    public Vector2 MaxMinX, MaxMinY, MaxMinZ;
    public BWKEventFloat XInput, YInput, ZInput;
    public BWKEventVector3 XYZInput;

    public void UpdateThis()
    {
        var place = Object.LocalPosition;
        var value = new Vector3(Value(place.X, MaxMinX), Value(place.Y, MaxMinY), Value(place.Z, MaxMinZ));
        if (X) XInput.Raise(value.X);
        if (Y) YInput.Raise(value.Y);
        if (Z) ZInput.Raise(value.Z);
        if (XYZ) XYZInput.Raise(value);
    }

    static float Value(float place, Vector2 ends) => ends.X == ends.Y ? 0 : Math.Clamp(place.Remap(ends.X, ends.Y, -1, 1), -1, 1);
}
