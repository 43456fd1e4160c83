namespace Brindle.Toolkit;

/// <summary>Brings copies of templates into the scene, at points that designers set. It works while its object is active.</summary>
public abstract class Spawner : Component
{
    public Template? SpawnThisObject;
    public Template[] SpawnRandomFromThisList = [];
    public SceneObject[] SpawnPoint = [];

    /// <summary>Turns the copies as their points are turned.</summary>
    public bool rotation;

    /// <summary>Puts the copies below their points, so that they move with them.</summary>
    public bool ParentSpawnPoint;

    /// <summary>All that came from here since they were last removed.</summary>
    public List<SceneObject> SpawnedObject { get; } = [];
    public SceneObject? TempObj { get; private set; }

    /// <summary>One at each point.</summary>
    public void SpawnIt()
    {
        foreach (var point in SpawnPoint) Spawn(SpawnThisObject, point);
    }

    /// <summary>One of the list at each point.</summary>
    public void SpawnRandomObject()
    {
        if (SpawnRandomFromThisList.Length == 0) return;
        foreach (var point in SpawnPoint) Spawn(Chance.Pick(SpawnRandomFromThisList), point);
    }

    public void SpawnItInRandomPoint()
    {
        if (SpawnPoint.Length > 0 && Spawn(SpawnThisObject, Chance.Pick(SpawnPoint)) is { } copy) copy.Active = true;
    }

    public void RemoveThem()
    {
        foreach (var copy in SpawnedObject)
            if (copy != null) Remove(copy);
        SpawnedObject.Clear();
    }

    SceneObject? Spawn(Template? template, SceneObject point) => Spawn(template, point.Position, rotation ? point.Rotation : null, ParentSpawnPoint ? point : null);

    private protected SceneObject? Spawn(Template? template, Vector3 at, Quaternion? turn, SceneObject? parent = null)
    {
        if (template == null || !Object.ActiveInScene || Make(template, at, turn, parent) is not { } copy) return null;
        SpawnedObject.RemoveAll(earlier => earlier == null || earlier == copy);          // the pool may give the same one again
        SpawnedObject.Add(copy);
        return TempObj = copy;
    }

    /// <summary>Null if there is none to be had.</summary>
    private protected abstract SceneObject? Make(Template template, Vector3 at, Quaternion? turn, SceneObject? parent);
    private protected abstract void Remove(SceneObject copy);
}
