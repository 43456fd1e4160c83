namespace Brindle.Game;

/// <summary>Lets a weapon lag behind the look.</summary>
public sealed class WeaponSway : Component
{
    public float smooth = 8, swayMultiplier = -1.5f;

    /// <summary>The most it turns, in degrees.</summary>
    public float Most = 3;

    Vector2 look;

    public void Sway(Vector2 turned) => look = turned;

    protected override void OnFrame()
    {
        var turn = Vector2.Clamp(look * swayMultiplier, new(-Most), new(Most));
        var target = Angles.Turn(new Vector3(turn.Y, turn.X, 0));
        Object.LocalRotation = Quaternion.Slerp(Object.LocalRotation, target, 1 - MathF.Exp(-smooth * Time.Delta));
        look = default;
    }
}
