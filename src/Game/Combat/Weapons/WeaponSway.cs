namespace Brindle.Game;

/// <summary>Lets a weapon lag behind the look.</summary>
public sealed class WeaponSway : Component
{
    /// <summary>How quickly it follows.</summary>
    public float smooth = 9;

    /// <summary>Degrees that it stays behind for each degree turned in a sixtieth of a second, and the most.</summary>
    public float swayMultiplier = -1.5f, Most = 3;

    Vector2 turned;

    /// <summary>Told by the look, in degrees: yaw to the left and pitch upwards.</summary>
    public void Sway(Vector2 turned) => this.turned += turned;

    protected override void OnFrame()
    {
        if (Time.RealDelta == 0) return;
        var behind = Vector2.Clamp(turned / (60 * Time.RealDelta) * swayMultiplier, new(-Most), new(Most));
        turned = default;
        Object.LocalRotation = Quaternion.Slerp(Object.LocalRotation, Angles.Turn(new Vector3(behind.Y, behind.X, 0)), 1 - MathF.Exp(-smooth * Time.RealDelta));
    }
}
