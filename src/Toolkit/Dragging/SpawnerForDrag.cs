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
    public bool Activate = true;
    public EventList SpawnObject;

    /// <summary>That was the last one.</summary>
    public EventList ObjectFinished;

    int IndexNumber;
    DragPicked? last;

    public void ActivatedSpawner() => Activate = true;

    /// <summary>For <see cref="TouchInput.TouchDownPoint"/>.</summary>
    public void CreateObject(Vector3 touch)
    {
        if (!Activate || IndexNumber >= Objects.Length || !Running || Camera.Main is not { } camera) return;
        var (from, direction) = camera.Ray(new(touch.X, touch.Y));
        var offset = worldRelativeTo != null ? Vector3.Transform(worldOffset, worldRelativeTo.Rotation) : worldOffset;
        last = Objects[IndexNumber++].Make(from + direction * ScreenDepth + offset);
        last.ChangePicked(true);
        SpawnObject.Raise();
        if (IndexNumber == Objects.Length) ObjectFinished.Raise();
    }

    /// <summary>The player lets go of it.</summary>
    public void DeselectLastObject() => last?.ChangePicked(false);

    /// <summary>Begins with the first one again.</summary>
    public void ResetSettings() => IndexNumber = 0;
}
