namespace Brindle.Toolkit;

/// <summary>Brings one thing after the other to the pointer, which holds it at once.</summary>
public sealed class SpawnerForDrag : Component
{
    public Template<DragPicked>[] Objects;

    /// <summary>How far before the camera, in metres.</summary>
    public float ScreenDepth = 10;

    /// <summary>Away from there, in the world or as another object sees it.</summary>
    public Vector3 worldOffset;
    public SceneObject? worldRelativeTo;

    /// <summary>Waits for <see cref="ActivatedSpawner"/>.</summary>
    public bool Activate;
    public EventList SpawnObject;

    /// <summary>That was the last one, and again for each touch after it.</summary>
    public EventList ObjectFinished;

    readonly List<DragPicked> _CreatedObjects = [];

    public int IndexNumber => _CreatedObjects.Count;
    public DragPicked? _CreatedThisObject => _CreatedObjects.LastOrDefault();

    public void ActivatedSpawner() => Activate = true;

    /// <summary>For <see cref="TouchInput.TouchDownPoint"/>.</summary>
    public void CreateObject(Vector3 touch)
    {
        if (!Activate || !Running || Camera.Main is not { } camera) return;
        if (IndexNumber < Objects.Length)
        {
            var (from, direction) = camera.Ray(new(touch.X, touch.Y));
            var offset = worldRelativeTo != null ? Vector3.Transform(worldOffset, worldRelativeTo.Rotation) : worldOffset;
            var thing = Objects[IndexNumber].Make(from + direction * ScreenDepth + offset);
            _CreatedObjects.Add(thing);
            SpawnObject.Raise();
            thing.ChangePicked(true);
        }
        if (IndexNumber >= Objects.Length) ObjectFinished.Raise();
    }

    /// <summary>The player lets go of it.</summary>
    public void DeselectLastObject() => _CreatedThisObject?.ChangePicked(false);

    /// <summary>Begins with the first one again. What it has made stays.</summary>
    public void ResetSettings() => _CreatedObjects.Clear();
}
