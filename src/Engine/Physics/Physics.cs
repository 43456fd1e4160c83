namespace Brindle;

/// <summary>Questions about what stands where. Every change of place, layer, tag or activity counts at once.</summary>
public static class Physics
{
    /// <summary>The layer that rays pass unless it is asked for by name.</summary>
    const int Ignored = 2;

    /// <summary>The nearest collider that a ray meets; triggers and whatever it starts in don't stop it.</summary>
    public static Hit? Ray(Vector3 from, Vector3 direction, float length = float.PositiveInfinity, Layers? layers = null) =>
        direction == default || length <= 0 ? null : Simulation.Now.Ray(from, Vector3.Normalize(direction), length, layers ?? ~Layers.Of(Ignored));

    /// <summary>What stands between two points; null if nothing does.</summary>
    public static Hit? Line(Vector3 from, Vector3 to, Layers? layers = null) => Ray(from, to - from, Vector3.Distance(from, to), layers);

    /// <summary>All colliders that reach into a ball, triggers included, always in the same order.</summary>
    public static List<Collider> Overlap(Vector3 centre, float radius, Layers? layers = null) => Simulation.Now.Overlap(centre, radius, layers ?? Layers.All);

    /// <summary>From now on these two pass through each other.</summary>
    public static void Ignore(Collider one, Collider other) => Simulation.Now.Ignore(one, other);
}
