namespace Brindle.Toolkit;

/// <summary>Ranges, arcs and random places.</summary>
public static class BWK_Math
{
    /// <summary>Where a value of one range stands in another, also beyond its ends.</summary>
    public static float Remap(this float from, float fromMin, float fromMax, float toMin, float toMax) =>
        (from - fromMin) / (fromMax - fromMin) * (toMax - toMin) + toMin;

    /// <summary>A point of a throw that is so high in its middle; beyond its end it goes on falling.</summary>
    public static Vector3 Parabola(Vector3 start, Vector3 end, float height, float t) =>
        Vector3.Lerp(start, end, Math.Clamp(t, 0, 1)) + Vector3.UnitY * Arc(height, t);

    public static Vector2 Parabola(Vector2 start, Vector2 end, float height, float t) =>
        Vector2.Lerp(start, end, Math.Clamp(t, 0, 1)) + Vector2.UnitY * Arc(height, t);

    static float Arc(float height, float t) => height * 4 * t * (1 - t);

    /// <summary>On a circle around an object, between two angles in degrees: 0 is before it, 90 to its right.</summary>
    public static Vector3 RandomPointInCircle(SceneObject transform, float radius, float MinAngle, float MaxAngle) =>
        OnCircle(transform, radius, MinAngle, MaxAngle, transform.Forward);

    /// <summary>The same with 0 behind it.</summary>
    public static Vector3 RandomBackPointInCircle(SceneObject transform, float radius, float MinAngle, float MaxAngle) =>
        OnCircle(transform, radius, MinAngle, MaxAngle, -transform.Forward);

    static Vector3 OnCircle(SceneObject transform, float radius, float low, float high, Vector3 ahead)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Chance.Between(low, high)));
        return transform.Position + (sin * transform.Right + cos * ahead) * radius;
    }

    /// <summary>Around a point at its height.</summary>
    public static Vector3 GetPositionAroundObject(Vector3 center, float radius) =>
        center + Chance.InSphere() * new Vector3(radius, 0, radius);

    public static Vector3 RandomBetweenRadius3D(float minRad, float maxRad)
    {
        Vector3 way;
        do way = Chance.InSphere(); while (way.LengthSquared() < 1e-10f);
        return Vector3.Normalize(way) * Chance.Between(minRad, maxRad);
    }

    public static Vector3 RandomBetweenRadius2D(float minRad, float maxRad)
    {
        var radius = Chance.Between(minRad, maxRad);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Chance.Source.Next(360)));
        return new(radius * sin, radius * cos, 0);
    }

    /// <summary>A place to stand around a point; the middle of the world if there is none.</summary>
    public static Vector3 RandomNavmeshLocation(float radius, Vector3 Center) =>
        Paths.Nearest(Center + Chance.InSphere() * radius, radius) ?? Vector3.Zero;

    /// <summary>The first object of that name, here or below, inactive ones included.</summary>
    public static SceneObject? GetChildSceneObject(SceneObject from, string withName) =>
        from.Name == withName ? from : from.Children.Select(child => GetChildSceneObject(child, withName)).FirstOrDefault(found => found != null);

    public static SceneObject? GetClosestFromList(SceneObject[] Candidates, SceneObject FromThisPosition) =>
        Candidates.MinBy(candidate => Vector3.DistanceSquared(candidate.Position, FromThisPosition.Position));

    public static T[] ShuffleArray<T>(T[] array)
    {
        Chance.Source.Shuffle(array);
        return array;
    }
}
