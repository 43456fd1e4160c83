namespace Brindle;

/// <summary>Where one can walk, as the scene's colliders leave room.</summary>
public static class Paths
{
    /// <summary>The nearest place to stand; null if there is none within that distance.</summary>
    public static Vector3? Nearest(Vector3 point, float within) => Ground.Now.Nearest(point, within);
}
