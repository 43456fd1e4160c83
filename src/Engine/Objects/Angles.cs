namespace Brindle;

/// <summary>Turns in degrees, as people write them.</summary>
public static class Angles
{
    /// <summary>About z first, then x, then y.</summary>
    public static Quaternion Turn(Vector3 degrees)
    {
        var angles = degrees * (MathF.PI / 180);
        return Quaternion.CreateFromYawPitchRoll(angles.Y, angles.X, angles.Z);
    }

    public static Quaternion Turn(float degrees) => Turn(new Vector3(0, degrees, 0));

    /// <summary>The turn that looks in a direction and keeps upright. Without a direction, or straight up or down, it stays what it was.</summary>
    public static Quaternion Look(Vector3 direction, Quaternion otherwise = default)
    {
        if (direction.LengthSquared() < 1e-10f) return otherwise == default ? Quaternion.Identity : otherwise;
        var way = Vector3.Normalize(direction);
        return Quaternion.CreateFromYawPitchRoll(MathF.Atan2(-way.X, -way.Z), MathF.Asin(Math.Clamp(way.Y, -1, 1)), 0);
    }

    /// <summary>The shortest turn from one direction to another.</summary>
    public static Quaternion Turn(Vector3 from, Vector3 to)
    {
        (from, to) = (Vector3.Normalize(from), Vector3.Normalize(to));
        var cosine = Vector3.Dot(from, to);
        if (cosine > -.99999f) return Quaternion.Normalize(new(Vector3.Cross(from, to), 1 + cosine));
        return Quaternion.CreateFromAxisAngle(Vector3.Normalize(Vector3.Cross(from, MathF.Abs(from.Y) < .9f ? Vector3.UnitY : Vector3.UnitX)), MathF.PI);
    }

    /// <summary>Degrees from one direction to another, 0 to 180; 0 if either has no length.</summary>
    public static float Between(Vector3 one, Vector3 other)
    {
        var lengths = MathF.Sqrt(one.LengthSquared() * other.LengthSquared());
        return lengths < 1e-10f ? 0 : float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(one, other) / lengths, -1, 1)));
    }

    /// <summary>Degrees about x, y and z, each from -180 to 180, as <see cref="Turn(Vector3)"/> takes them.</summary>
    public static Vector3 Degrees(Quaternion turn)
    {
        var m = Matrix4x4.CreateFromQuaternion(turn);
        var x = MathF.Asin(Math.Clamp(-m.M32, -1, 1));
        var (y, z) = MathF.Abs(m.M32) < .9999f ? (MathF.Atan2(m.M31, m.M33), MathF.Atan2(m.M12, m.M22)) : (MathF.Atan2(-m.M13, m.M11), 0);
        return new Vector3(x, y, z) * (180 / MathF.PI);
    }
}
