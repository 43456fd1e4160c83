namespace Brindle.Game;

/// <summary>Places where vehicles end, each for one of them: colliders with the tag "CrashPoint".</summary>
static class CrashPoints
{
    public const string Free = "CrashPoint";
    const string Taken = "Untagged";

    /// <summary>Takes the first one that is near the radar and not too near the vehicle.</summary>
    public static SceneObject? Take(SceneObject radar, float radius, Layers layers, Vector3 vehicle, float nearest)
    {
        foreach (var collider in Physics.Overlap(radar.Position, radius, layers))
        {
            if (collider.Object.Tag != Free || Vector3.Distance(collider.Position, vehicle) < nearest) continue;
            collider.Object.Tag = Taken;
            return collider.Object;
        }
        return null;
    }
}
